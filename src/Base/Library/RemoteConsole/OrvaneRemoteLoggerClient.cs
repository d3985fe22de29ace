using System.Net.Sockets;
using Orvane.Engine;

namespace Orvane.Library;

/// <summary>
/// Sends the log to a console host on the local network, if one answers within five seconds; else it stays silent for
/// good. Nothing is sent twice: it is an aid for developers, and the game never waits for it.
/// </summary>
public class OrvaneRemoteLoggerClient : OrvaneObject
{
    private const float SearchTime = 5;
    private const float SendTimeout = 3;

    private readonly RemoteConsoleSettings _settings;
    private readonly LogSerializer _logSerializer;
    private readonly Queue<LogDTO> _logBuffer = [];
    private string? _serverIP;
    private bool _isActive;

    public OrvaneRemoteLoggerClient() : this(CachedResourceDatabase<DeveloperToolsDB>.Get()?.RemoteConsole ?? new RemoteConsoleSettings())
    {
    }

    internal OrvaneRemoteLoggerClient(RemoteConsoleSettings settings)
    {
        _settings = settings;
        _logSerializer = new LogSerializer(settings.Passphrase);
        Async.Run(Run);
    }

    /// <summary>Keeps the record for the next batch.</summary>
    public void OnLog(LogDTO log)
    {
        if (_isActive) _logBuffer.Enqueue(log);
    }

    public void OnLogs(List<LogDTO> logs) => logs.ForEach(OnLog);

    /// <summary>Sends one batch. When that fails, the batch is lost.</summary>
    public async Task SendLog(List<LogDTO> logs) => await Async.WaitFor(
        new WebRequest($"http://{_serverIP}:{_settings.BatchPort}/", "POST")
        {
            Text = _logSerializer.ToJson(logs), Timeout = SendTimeout,
        }.Send());

    private async Task Run()
    {
        _isActive = true;
        try
        {
            _serverIP = await FindServer();
            while (_serverIP is not null)
            {
                if (_logBuffer.Count == 0)
                {
                    await Async.DelayFrame();
                    continue;
                }

                List<LogDTO> batch = [.. _logBuffer];
                _logBuffer.Clear();
                await SendLog(batch);
            }
        }
        finally
        {
            // Whatever ended the run: nobody would empty the buffer any more.
            _isActive = false;
            _logBuffer.Clear();
        }
    }

    private async Task<string?> FindServer()
    {
        using var client = new UDPHandshakeClient(_settings);
        try
        {
            return await Async.WaitFor(client.FindServer(SearchTime));
        }
        catch (SocketException)
        {
            // No network, or a second game on this machine: as if no host had answered.
            return null;
        }
    }
}
