using Orvane.Engine;
using Reason = Orvane.Services.ExitInfos.Reason;

namespace Orvane.Services.Tests;

public sealed class ReporterTests : IDisposable
{
    private readonly AnalyticsWorld world = new();

    public ReporterTests()
    {
        Orl.AddInterface<ILegacyPersistence>(new DevicePrefsLegacyPersistence());
        world.Connect();
        world.Sink.Events.Clear();
    }

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(1, "0.025@24 0.025@72 0.025 0.05@24 0.05@72 0.05")]
    [InlineData(30, "0.025@72 0.025 0.05@72 0.05")]
    [InlineData(72, "0.025 0.05")]
    public void Each_threshold_of_revenue_is_told_once_and_in_time_only_early_on(int hoursSinceInstall, string expected)
    {
        LibraryWorld.Get<IInstallTimeSetter>().SetInstallTime(world.Host.UtcNow.AddHours(-hoursSinceInstall));
        List<string> told = [];
        List<float> cents = [];
        foreach (var ecpm in new[] { 4, 4, 4, 40, 4 })
        {
            // Each impression in a run of its own.
            using var logger = new RevenueLogger(LibraryWorld.Get<IClock>(), LibraryWorld.Get<IInstallTimeProvider>(), new([0.025f, 0.05f, 0.08f], 0.1f));
            logger.OnTimeLimitedThresholdExceeded += logger.CreateHandler<float, int>((sum, hours) => told.Add(FormattableString.Invariant($"{sum}@{hours}")));
            logger.OnThresholdExceeded += logger.CreateHandler<float>(sum => told.Add(FormattableString.Invariant($"{sum}")));
            logger.OnRevenueWithPrecisionIncreased += logger.CreateHandler<float, bool>((income, _) => cents.Add(income));
            logger.OnImpression(ecpm, wasPersonalized: false);
        }

        Assert.Equal(expected, string.Join(' ', told));
        Assert.Equal([0.01f, 0.04f], cents);
    }

    [Fact]
    public void A_player_who_comes_back_tells_of_the_last_session_and_of_each_day_between()
    {
        Preferences.SetText("TotalTimeInApp_KEY", "damaged");
        using (new TimeCounterAndRetentionReporter()) world.Host.Seconds(12.5);
        world.Host.UtcNow += TimeSpan.FromDays(3);

        using (new TimeCounterAndRetentionReporter()) world.Host.Seconds(2.5);

        Assert.Equal(
            ["12", "0:12", "1:0", "2:0"],
            world.Sink.Events.Select(one => one.TryGetValue("value", out var session) ? $"{session}" : $"{one["day"]}:{one["secondsSpentInDay"]}"));
        Assert.Equal("00:00:14", Preferences.GetText("TotalTimeInApp_KEY"));
    }

    [Fact]
    public void Active_days_grow_by_one_for_any_absence_and_not_when_the_clock_is_set_back()
    {
        var counts = new[] { 0, 0, 5, -3, 4 }.Select(days =>
        {
            world.Host.UtcNow += TimeSpan.FromDays(days);
            using var tracker = new ActiveDaysTracker();
            return tracker.ActiveDays;
        });

        Assert.Equal([1, 1, 2, 2, 3], counts.ToList());
    }

    [Fact]
    public void A_game_that_is_never_closed_has_an_active_day_whenever_its_player_comes_back()
    {
        using var tracker = new ActiveDaysTracker();
        world.Host.UtcNow += TimeSpan.FromDays(1);
        world.Host.Loop.NotifyFocus(false);
        world.Host.Loop.NotifyFocus(true);
        world.Host.Frames(2);
        Assert.Equal(2, tracker.ActiveDays);
    }

    [Fact]
    public void An_exit_is_reported_once_however_often_the_phone_lists_it()
    {
        var time = new DateTime(2026, 5, 4, 21, 7, 13);
        Services.ExitInfos.HistoricalExitInfo[] exits =
            [new(Reason.Crash, time), new(Reason.Crash, time.AddSeconds(0.3)), new(Reason.ANR, time.AddSeconds(0.5))];

        new HistoricalExitInfosLogger(() => exits).Log();
        new HistoricalExitInfosLogger(() => exits).Log();

        Assert.Equal(
            """{"2026-05-04T21:07:13.0000000":"Crash","2026-05-04T21:07:13.5000000":"ANR"}""",
            $"{Assert.Single(world.Sink.Events)["historicalExitInfo"]}");
    }
}
