using Orvane.Engine;
using Orvane.Platform;

namespace Orvane.Services.Tests;

public sealed class EventQueueTests : IDisposable
{
    private readonly AnalyticsWorld world = new();
    private readonly KeptPacks uploader = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(5, "", "5")]
    [InlineData(6, "6", "6")]
    [InlineData(16, "15", "15 1")]
    [InlineData(501, "", "")]
    public void Packs_leave_when_enough_events_wait_or_a_minute_has_passed(int count, string atOnce, string later)
    {
        Open(count);

        world.Host.Frames(3);
        Assert.Equal(atOnce, Sizes());
        world.Host.Seconds(61);
        Assert.Equal(later, Sizes());

        string Sizes() => string.Join(' ', uploader.Packs.Select(kept => kept.Pack["eventPack"]["events"].Count));
    }

    [Fact]
    public void Events_outlast_a_restart_whatever_their_texts_and_their_neighbours_are()
    {
        var first = Open(0);
        first.LogEvent(new Dictionary<string, object> { ["n"] = "a|;;|b|==|c", ["yes"] = true, ["income"] = 0.0004f, ["type"] = AdType.Banner });
        first.Dispose();
        Preferences.SetText(StoredEvents.EVENTS_PREFS_KEY, """g|==|{"n":"cut|;;|""" + Preferences.GetText(StoredEvents.EVENTS_PREFS_KEY));
        Preferences.SetText(StoredEvents.DEPRECATED_EVENTS_PREFS_KEY, """g1={"n":"old"}""");

        Open(0).BeforeQuit();

        Assert.Equal(["""{"n":"old"}""", """{"n":"a|;;|b|==|c","yes":"true","income":"0.000","type":"Banner"}"""], uploader.Events.Select(one => one.ToString()));
        Assert.Equal(("True", false), (uploader.Packs[0].Pack["SentInBG"].Value, uploader.Packs[0].SendToServer));
        Assert.False(Preferences.Has(StoredEvents.DEPRECATED_EVENTS_PREFS_KEY));
    }

    [Fact]
    public void Events_that_the_uploader_could_not_keep_are_handed_over_again()
    {
        uploader.IsDiskFull = true;
        Open(6);
        world.Host.Frames(2);
        uploader.IsDiskFull = false;

        world.Host.Seconds(31);

        Assert.Equal(6, uploader.Events.Count());
    }

    [Fact]
    public void The_uploader_keeps_packs_through_nonsense_and_a_restart_and_sends_them_in_order()
    {
        var network = world.Host.Network;
        var phone = new PackUploader();
        phone.Init("http://127.0.0.1/packs", "user", "http://127.0.0.1/corrupted", "http://127.0.0.1/recovered");
        phone.CachePackForUpload("""{"n":1}""", sendToServer: false);
        phone.CachePackForUpload("{cut off", sendToServer: false);
        phone.CachePackForUpload("""{"n":2}""", sendToServer: false);
        world.Host.Seconds(1);
        Assert.Empty(network.Requests);

        network.Answer("127.0.0.1", "<html>");
        new PackUploader().Init("http://127.0.0.1/packs", "user", "http://127.0.0.1/corrupted", "http://127.0.0.1/recovered");
        world.Host.Seconds(1);
        network.Answer("127.0.0.1", "OK");
        world.Host.Seconds(90);

        Assert.Equal(
            ["""{"n":1}""", """{"n":1}""", "recovered", """{"n":2}""", "corrupted"],
            network.Requests.Select(request => request.Address.EndsWith("packs") ? request.Text : request.Address.Split('/')[^1]));
    }

    private MicroAnalytics Open(int events)
    {
        var queue = new MicroAnalytics(uploader);
        queue.SetUserID("user");
        for (var i = 0; i < events; i++) queue.LogEvent(new Dictionary<string, object> { ["n"] = i });
        return queue;
    }
}
