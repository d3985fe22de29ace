namespace Orvane.Library;

/// <summary>The host's side: tells every device that asks where it is.</summary>
public class UDPHandshakeServer(RemoteConsoleSettings settings) : OrvaneObject
{
    private UDPServer? server;

    /// <summary>The address of the device.</summary>
    public OrvaneEventSource<string> OnRespondedToClient { get; set; } = new();

    public void Start()
    {
        Stop();
        server = new UDPServer(settings.ListenAddress, settings.RequestPort);
        server.OnMessageReceived += CreateHandler<string, string>(Answer);
        server.Start();
    }

    public void Stop()
    {
        server?.Dispose();
        server = null;
    }

    protected override void OnDispose()
    {
        Stop();
        base.OnDispose();
    }

    private void Answer(string message, string sender)
    {
        if (message != UDPHandshakeClient.Request) return;

        using (var client = new UDPClient()) client.SendData(sender, settings.AnswerPort, UDPHandshakeClient.Accepted);
        OnRespondedToClient.Invoke(sender);
    }
}
