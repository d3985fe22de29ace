/*
 * Tests how an AdUnit repeats requests that fail. FailingUnit is never ready and ends each request
 * at once with a fixed reason, so the number of calls to Request shows the pace of the base class.
 * Time passes only through the host of TestGame, which therefore has to exist before the unit.
 */
namespace Orvane.Services.Tests;

public class AdUnitTests
{
    // Seconds are those since the unit was told to have an ad ready.
    [Theory]
    [InlineData(AdNotReadyReason.WaterfallEmpty, 59, 1)]
    [InlineData(AdNotReadyReason.WaterfallEmpty, 61, 2)]
    [InlineData(AdNotReadyReason.ProviderNotInitialized, 3, 2)]
    [InlineData(AdNotReadyReason.NoConnection, 61, 2)]
    public void A_request_that_failed_is_repeated_in_its_own_time(AdNotReadyReason reason, int seconds, int requests)
    {
        using var game = new TestGame();
        using var unit = new FailingUnit(reason);
        unit.SetShouldBeReady(true);
        // An empty waterfall is tried again after about a minute: one request by second 59, two by
        // second 61. A provider that is not initialized gets its second request within 3 seconds.
        game.Host.Seconds(seconds);
        Assert.Equal(requests, unit.Requests);
    }

    [Fact]
    public void Without_a_connection_an_ad_is_asked_for_when_the_player_comes_back()
    {
        using var game = new TestGame();
        using var unit = new FailingUnit(AdNotReadyReason.NoConnection);
        unit.SetShouldBeReady(true);
        // Coming back brings the second request within a second, where the normal wait would be
        // about a minute.
        unit.TryRequestAfterMaximize();
        game.Host.Seconds(1);
        Assert.Equal(2, unit.Requests);
    }

    [Fact]
    public void However_often_the_player_comes_back_one_try_a_minute_remains()
    {
        using var game = new TestGame();
        using var unit = new FailingUnit(AdNotReadyReason.NoConnection);
        unit.SetShouldBeReady(true);
        for (var times = 0; times < 10; times++)
        {
            unit.TryRequestAfterMaximize();
            game.Host.Seconds(6);
        }

        // Requests made during the ten returns are left out. If each return had started a retry
        // loop of its own, the next 300 seconds would bring far more than the 4 or 5 that one loop
        // makes.
        var before = unit.Requests;
        game.Host.Seconds(300);
        Assert.InRange(unit.Requests - before, 4, 5);
    }

    private sealed class FailingUnit(AdNotReadyReason reason) : AdUnit(
        new(AdsSessionContext.Generic, "unit"), new(new AdsAnalytics(null!), new Plugin(), null!, null!, null!))
    {
        public int Requests { get; private set; }

        public override AdType GetAdType() => AdType.RewardedVideo;

        public override bool IsReady() => false;

        protected override string GetProviderName() => "Test";

        protected override void ClearDownloadedAd() { }

        protected override void Request()
        {
            Requests++;
            // The failure is reported before Request returns, so the base class must cope with a
            // result that arrives inside its own call.
            OnRequestFinished(false, reason);
        }
    }

    private sealed class Plugin : IAdsPlugin
    {
        public bool IsInitialized => true;
        public OrvaneEventSource OnPluginInitialized { get; set; } = new();

        public void SetConsent(bool isConsentGiven) { }
    }
}
