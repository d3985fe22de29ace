using System.Net;
using System.Net.Sockets;

namespace Orvane.Game.Tests.Library;

public class RemoteConsoleTests
{
    private static RemoteConsoleSettings LocalSettings() => new()
    {
        Passphrase = "sixteen letters!", BroadcastAddress = "127.0.0.1", RequestPort = FreePort(), AnswerPort = FreePort(),
    };

    private static int FreePort()
    {
        using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return ((IPEndPoint)socket.LocalEndPoint!).Port;
    }

    private static LogDTO Log(string message) => new("Ads", message, null, LogSeverity.Info, "Show", "Ads.cs", 7, true);

    // Game time stands nearly still, or the search would be over before the real network has answered.
    private static void AwaitBatches(TestGame game, int count)
    {
        for (var i = 0; game.Host.Network.Requests.Count < count; i++)
        {
            Assert.True(i < 300_000, "The batch did not arrive.");
            game.Host.Frame(0.00001);
            Thread.Sleep(1);
        }
    }

    [Fact]
    public void Records_survive_the_journey()
    {
        var serializer = new LogSerializer("sixteen letters!");
        var log = new LogDTO("", "a \"b\"", new Dictionary<string, object?> { ["count"] = 1.5f }, LogSeverity.Fatal,
            "Show", "src/Ads.cs", 7, false, new DateTime(2026, 3, 1, 12, 0, 5, DateTimeKind.Utc));

        var batch = serializer.ToJson([log, Log("second")]);
        Assert.NotEqual(batch, serializer.ToJson([log, Log("second")]));
        var back = serializer.FromJson(batch);
        Assert.Equal(["a \"b\"", "second"], back.Select(record => record.RawMessage));
        Assert.Equal((LogSeverity.Fatal, "Show", "src/Ads.cs", 7, false, true, log.UTCDateSnapshot),
            (back[0].LogSeverity, back[0].MemberName, back[0].SourceFilePath, back[0].SourceLineNumber, back[0].HasStyleEnabled, back[0].IsRemote, back[0].UTCDateSnapshot));
        Assert.Equal("1.5", back[0].Parameters!["count"]);
        Assert.False(back[1].HasParameters);
    }

    [Fact]
    public void Records_of_the_search_arrive_as_one_batch()
    {
        using var game = new TestGame();
        var settings = LocalSettings();
        game.Host.Network.Answer($"POST http://127.0.0.1:{settings.BatchPort}/", "");
        using var console = new UDPHandshakeServer(settings);
        console.Start();

        using var client = new OrvaneRemoteLoggerClient(settings);
        client.OnLogs([Log("1"), Log("2")]);
        client.OnLog(Log("3"));
        AwaitBatches(game, 1);
        client.OnLog(Log("4"));
        AwaitBatches(game, 2);

        var batches = game.Host.Network.Requests.Select(request => new LogSerializer(settings.Passphrase).FromJson(request.Text!));
        Assert.Equal([["1", "2", "3"], ["4"]], batches.Select(batch => batch.Select(log => log.RawMessage)));
    }

    [Fact]
    public void Without_a_host_the_client_falls_silent()
    {
        using var game = new TestGame();
        using var client = new OrvaneRemoteLoggerClient(LocalSettings());
        client.OnLog(Log("1"));
        game.Host.Seconds(5.2);
        client.OnLog(Log("2"));
        game.Host.Seconds(1);
        Assert.Empty(game.Host.Network.Requests);
    }

    [Fact]
    public void A_receiver_can_be_closed_by_its_own_message()
    {
        using var game = new TestGame();
        var port = FreePort();
        var server = new UDPServer(System.Net.IPAddress.Loopback, port);
        List<string> messages = [];
        server.OnMessageReceived += new EventSink<string, string>((message, _) =>
        {
            messages.Add(message);
            // A second datagram waits meanwhile.
            using (var client = new UDPClient()) client.SendData("127.0.0.1", port, "late");
            Thread.Sleep(20);
            server.Dispose();
        });
        server.Start();
        using (var client = new UDPClient()) client.SendData("127.0.0.1", port, "first");

        game.Host.Until(() => messages.Count > 0);
        game.Host.Frames(3);
        Assert.Equal(["first"], messages);
    }
}
