using Orvane.Engine;
using Orvane.Platform;
using Orvane.Platform.Plugins;

namespace Orvane.Services.Tests;

public class PushTests
{
    private const string Route = "register_token";

    [Fact]
    public void A_token_is_sent_again_every_five_minutes_until_it_is_taken_and_then_no_more()
    {
        using var world = new LinksWorld();
        var service = Start(world, status: 503);
        service.Give("first-token");
        world.Host.Seconds(200);
        Assert.Equal(2, world.Host.Network.Requests.Count);

        world.Host.Network.Answer(Route, "");
        world.Host.Seconds(500);
        service.Give("first-token");

        Assert.Equal(3, world.Host.Network.Requests.Count);
        using (new TokenSaver())
        {
            // The backend may have lost its database since the last run.
            world.Host.Seconds(1);
            Assert.Equal(4, world.Host.Network.Requests.Count);
        }

        Assert.Contains(new("player-id", "p1"), world.Host.Network.Requests[^1].Headers);
        Assert.Equal("first-token", Preferences.GetText("FirebaseMessaging_LastSentToken", ""));
        Assert.DoesNotContain("first-token", LinksWorld.Log);
    }

    [Fact]
    public void A_newer_token_takes_the_retries_over()
    {
        using var world = new LinksWorld();
        var service = Start(world, status: 503);
        service.Give("old");
        world.Host.Seconds(10);
        service.Give("new");
        world.Host.Seconds(10);
        world.Host.Network.Requests.Clear();

        world.Host.Network.Answer(Route, "");
        world.Host.Seconds(700);

        Assert.Equal("""{"messaging_token":"new"}""", Assert.Single(world.Host.Network.Requests).Text);
    }

    [Fact]
    public void The_token_follows_whoever_plays_and_a_new_one_is_tried_as_long_as_the_first()
    {
        using var world = new LinksWorld();
        var service = Start(world, status: 200);
        service.Give("token");
        world.Host.Seconds(1);
        world.Account.PlayerId = new("p2", "other");
        world.Account.OnPlayerAccountChanged.Invoke();
        world.Host.Seconds(1);
        Assert.Equal(["p1", "p2"], Players());

        world.Host.Network.Answer(Route, "", 503);
        service.Give("new-token");
        world.Host.Seconds(400);
        Assert.Equal(["p1", "p2", "p2", "p2", "p2"], Players());

        IEnumerable<string> Players() => world.Host.Network.Requests.Select(request => request.Headers.First(header => header.Key == "player-id").Value);
    }

    [Fact]
    public void A_notification_that_has_started_the_game_waits_until_somebody_listens()
    {
        using var world = new LinksWorld();
        Activity.Current.Deliver(new() { ["google.message_id"] = "007", ["count"] = "1,234", ["flag"] = " True", ["word"] = "NaN" });
        ChangedConfiguration.Set<AnalyticsServiceSdkConfig>(usual => usual with { ShouldCallApi = false, IsPushMessagingEnabled = true });
        LibraryWorld.Get<IIntentProvider>();
        world.Host.Seconds(1);

        var messages = LibraryWorld.Get<IMessagingInfo>();
        world.Host.Until(() => messages.GetLastMessage.HasValue);

        var message = messages.GetLastMessage.GetValueOrDefault();
        Assert.Equal(("007", "", true), (message.Id, message.From, message.IsNotificationOpened));
        Assert.Equal(["007", "1,234", "true", "NaN"], message.Data.Values);
    }

    [Fact]
    public void Only_the_game_in_front_asks_for_messages()
    {
        using var world = new LinksWorld();
        ChangedConfiguration.Set<AnalyticsServiceSdkConfig>(_ => new(true, true, "game", "android", "http://push/api/v1", "key", true));
        world.Host.Network.Answer("http://push", "[]");
        using var service = new LocalPushService { TokenRegistrationOnInitEnabled = true };
        Assert.Equal((3, 0, 3), (AskedIn(35), AskedIn(35, hasFocus: false), AskedIn(35, hasFocus: true)));

        int AskedIn(double seconds, bool? hasFocus = null)
        {
            if (hasFocus is { } known) world.Host.Loop.NotifyFocus(known);
            world.Host.Network.Requests.Clear();
            world.Host.Seconds(seconds);
            return world.Host.Network.Requests.Count(request => request.Address.EndsWith("take_messages"));
        }
    }

    private static Service Start(LinksWorld world, int status)
    {
        var service = new Service();
        Orl.AddInterface<IPushServiceSdk>(service);
        Orl.AddInterface<IAnalyticsServiceSdkInitialization>(service);
        ChangedConfiguration.Set<AnalyticsServiceSdkConfig>(_ => new(true, true, "game", "android", "http://push/api/v1", "key", true));
        world.Host.Network.Answer(Route, "", status);
        LibraryWorld.Get<ITokenSaver>();
        return service;
    }

    private sealed class Service : IPushServiceSdk, IAnalyticsServiceSdkInitialization
    {
        public event Action<string>? TokenReceived;
        public event Action<MessageDto>? MessageReceived { add { } remove { } }

        public bool TokenRegistrationOnInitEnabled { get; set; }
        public bool IsReadyToUse => true;
        public OrvaneEventSource OnInitialized { get; set; } = new();

        public Task<string> GetToken() => new TaskCompletionSource<string>().Task;

        public void Give(string token) => TokenReceived!(token);
    }
}
