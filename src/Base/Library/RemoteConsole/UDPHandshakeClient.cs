namespace Orvane.Library;

/// <summary>Looks for a console host on the local network.</summary>
public class UDPHandshakeClient(RemoteConsoleSettings settings) : OrvaneObject
{
    internal const string Request = "RemoteConsoleRequest";
    internal const string Accepted = "RemoteConsoleAccepted";

    /// <summary>The address of the first host that answers, or none when nobody does in time.</summary>
    public async Task<string?> FindServer(float timeout)
    {
        using var client = new UDPClient();
        using var server = new UDPServer(settings.ListenAddress, settings.AnswerPort);
        var found = new AsyncTrigger<string?>();
        server.OnMessageReceived += CreateHandler<string, string>((message, sender) =>
        {
            if (message == Accepted) found.Invoke(sender);
        });
        server.Start();

        Async.RunAfterTime(() => found.Invoke(null), timeout);
        client.BroadcastData(settings.BroadcastAddress, settings.RequestPort, Request);
        return await Async.WaitFor(found);
    }
}
