/*
 * Takes log batches that devices post over HTTP and prints their entries to the given writer.
 * Start brings up the web server and then the UDP handshake; Stop ends both, and disposal goes
 * through Stop. Each post runs Receive, which has the serializer read the body, formats each entry
 * with Describe and hands it to Write, whose lock keeps lines whole.
 */
using System.Text;
using Orvane.Library;

namespace Orvane.LogConsole;

/// <summary>Lets devices on the local network find this machine, and shows the log that they send.</summary>
public sealed class RemoteConsole(RemoteConsoleSettings settings, TextWriter output) : OrvaneObject, IOrvaneRemoteConsole
{
    private readonly LogSerializer serializer = new(settings.Passphrase);
    private readonly Lock gate = new();
    private UDPHandshakeServer? handshake;
    private WebApplication? web;

    public bool IsRunning => web is not null;

    public void Start()
    {
        if (IsRunning) return;

        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        web = builder.Build();
        web.Urls.Add($"http://{settings.ListenAddress}:{settings.BatchPort}");
        web.MapPost("/", Receive);
        // Blocks until the server listens; only then does the handshake start, so a device that
        // finds this machine can post at once.
        web.StartAsync().GetAwaiter().GetResult();

        handshake = new UDPHandshakeServer(settings);
        handshake.OnRespondedToClient += CreateHandler<string>(address => Write($"--- {address} connected ---"));
        handshake.Start();
    }

    public void Stop()
    {
        handshake?.Dispose();
        web?.StopAsync().GetAwaiter().GetResult();
        (handshake, web) = (null, null);
    }

    protected override void OnDispose()
    {
        Stop();
        base.OnDispose();
    }

    private async Task<IResult> Receive(HttpRequest request)
    {
        using var reader = new StreamReader(request.Body, Encoding.UTF8);
        var batch = await reader.ReadToEndAsync();
        try
        {
            // Entries printed before a failure stay on the screen, though the sender then gets a
            // 400 for the whole batch.
            foreach (var log in serializer.FromJson(batch)) Write(Describe(log));
            return Results.Ok();
        }
        catch (Exception error)
        {
            Write($"A batch could not be read: {error.Message} Do both sides have the same passphrase?");
            return Results.BadRequest();
        }
    }

    private static string Describe(LogDTO log)
    {
        var place = $"{Path.GetFileName(log.SourceFilePath.Replace('\\', '/'))}:{log.SourceLineNumber} {log.MemberName}";
        var parameters = string.Concat((log.Parameters ?? new Dictionary<string, object?>()).Select(pair => $"\n    {pair.Key}: {pair.Value}"));
        return $"{log.UTCDateSnapshot:HH:mm:ss} {log.LogSeverity,-7} {log.Message}  ({place}){parameters}";
    }

    // Batches of several devices arrive on threads of their own.
    private void Write(string line)
    {
        lock (gate) output.WriteLine(line);
    }
}
