/*
 * Tests the rules that decide when an interstitial, a house screen or an ad break may come. World
 * plays the clock, the configuration, the player's history and the source of ad events in one
 * object and registers itself in Orl, so each test builds it before the class it tries out. The
 * tests then move time, by setting UtcTime or through Pass, raise events by hand and compare what
 * the rules answer. Of the two ways to move time, only Pass also runs frames.
 */
using Orvane.Toolkit;

namespace Orvane.Services.Tests;

/// <summary>When an interruption may come: pacing, house screens and the timer of the breaks.</summary>
public class AdRulesTests
{
    [Theory]
    [InlineData(119.5, 500, 500, "app install")]
    [InlineData(120, 120, 2, null)]
    [InlineData(500, 119, 1, "last interstitial")]
    [InlineData(500, -1, 500, "last interstitial")]
    [InlineData(500, 500, 1.9, "last rewarded video")]
    public void An_interstitial_keeps_its_distances(double sinceInstall, double sinceInterstitial, double sinceVideo, string? reason)
    {
        // The limits are inclusive: 120 seconds from the install, 120 from the last interstitial
        // and 2 from the last video are enough, while 119.5, 119 and 1.9 are not. A last
        // interstitial one second in the future gives -1, which is refused as too recent.
        using var world = new World(new AdsManagerConfig(120, 2, true));
        world.InstallTimeUtc = world.UtcTime.AddSeconds(-sinceInstall);
        var blocker = new DailyInterstitialsBlocker();
        Orl.AddInterface<IDailyInterstitialsBlockerInfo>(blocker);
        var pacing = new IsTimeForInterstitialProvider();

        var answer = pacing.IsTimeToShowInterstitial(world.UtcTime.AddSeconds(-sinceInterstitial), world.UtcTime.AddSeconds(-sinceVideo));

        Assert.Equal(reason is null, answer.Value);
        // Without an expected reason this looks for an empty string and passes with any answer, so
        // the assertion before it carries that case.
        Assert.Contains(reason ?? "", answer.Reason ?? "");
        blocker.BlockInterstitialsForToday();
        // The default date is the year 1, so neither ad can be too recent. In the first case the
        // install is still only 119.5 seconds old, so the block for the day must win over the age
        // of the install.
        Assert.Contains("end of the day", pacing.IsTimeToShowInterstitial(default, default).Reason);
    }

    // Each attempt is followed by the ad that it asks for; "|" is a night.
    [Theory]
    [InlineData(2, false, "Shown:first Shown:pool")]
    [InlineData(3, false, "ShownFollowByAd:first Shown:pool | ShownFollowByAd:pool")]
    [InlineData(500, false, "ShownFollowByAd:first NotShownFollowByAd: NotShownFollowByAd:")]
    [InlineData(2, true, "ShownFollowByAd:first ShownFollowByAd:pool")]
    [InlineData(-1, false, "NotShown:")]
    public void House_screens_follow_sequence_segment_and_cap(int activeDays, bool isOldPlayer, string course)
    {
        var screens = new[] { "first", "pool" }.ToDictionary(name => name, name => new InterstitialContentConfig(name, "", "", "", "", new()));
        // With 2 active days no ad follows a new player's screens. With 3, the cap of 1 lets one
        // ad follow per day. With 500, the empty pool leaves nothing to show after the sequence. A
        // count of -1 lies in no segment, so even "first" stays hidden. An old player with 2
        // active days gets ads where a new one gets none.
        SegmentConfig[] segments = [new("early", 0, 2, false, 0, ["pool"]), new("late", 3, 5, true, 1, ["pool"]), new("all", 6, null, true, null, [])];
        using var world = new World(new OrvaneInterstitialConfig(true, true, true, screens, ["first"], segments, []));
        (world.ActiveDays, world.IsNewUser) = (activeDays, !isOldPlayer);
        var house = new OrvaneInterstitials();

        // The expected text is also the script. Join pulls the steps one by one from the left,
        // which matters because each attempt depends on the screens and ads of the steps before
        // it.
        Assert.Equal(course, string.Join(' ', course.Split(' ').Select(step => step == "|" ? Sleep() : Attempt())));

        string Sleep()
        {
            // ActiveDays stays as it is, so a night renews the daily cap but leaves the player in
            // the same segment.
            world.UtcTime += TimeSpan.FromDays(1);
            return "|";
        }

        string Attempt()
        {
            // Cleared so that an attempt that opens nothing reports an empty name and not the
            // screen of the attempt before.
            world.Screen = "";
            var result = house.TryShowInterstitial(InterstitialAppContext.ArtOpening).GetAwaiter().GetResult();
            // The comparison uses the numeric order of InterstitialResult, so reordering that enum
            // changes which results count as an ad. With 3 active days the ad recorded here uses
            // up the cap, and the next attempt gives Shown.
            if (result >= InterstitialResult.ShownFollowByAd) house.RecordAdShown();
            return $"{result}:{world.Screen}";
        }
    }

    // Numbers are seconds that pass. The interval is 300.
    [Theory]
    [InlineData(0, "200 open 40 close", 100)]
    [InlineData(0, "299 open 500 close", 2)]
    [InlineData(0, "100 close", 200)]
    [InlineData(0, "200 interstitial", 300)]
    [InlineData(0, "270 video", 300)]
    [InlineData(60, "270 video", 90)]
    [InlineData(60, "20 video", 300)]
    public void The_break_is_put_off_by_settings_and_other_ads(int secondsForVideo, string course, int secondsLeft)
    {
        // Open settings stop the count: 200 seconds, then 40 with the settings open, leave 100. If
        // only 1 second was left on opening, the break comes 2 seconds after closing. An
        // interstitial starts the 300 anew, and so does a video when the added time is 0.
        // Otherwise a video adds its seconds up to the full interval: 30 + 60 = 90, but 280 + 60
        // stays at 300.
        using var world = new World(new AdBreakConfig { TimeToNextBreakInSeconds = 300, TimeToAddToTimerAfterRewardedVideoInSeconds = secondsForVideo });
        var timer = new AdBreakTimer();
        timer.Setup(world);
        var due = timer.StartTimer();

        foreach (var step in course.Split(' '))
        {
            // A word that is neither a number nor one of the two ads sets the visibility, and
            // anything but "open" means closed, so a misspelt step passes silently as "close".
            if (int.TryParse(step, out var seconds)) world.Pass(seconds);
            else if (step == "interstitial") world.OnInterstitialEnded.Invoke();
            else if (step == "video") world.OnRewardedVideoEnded.Invoke(false);
            else world.OnVisibilityChanged.Invoke(step == "open");
        }

        // Checking one second before the end and then at the end fixes the due moment from both
        // sides.
        world.Pass(secondsLeft - 1);
        Assert.False(due.IsCompleted);
        world.Pass(1);
        Assert.True(due.IsCompletedSuccessfully);
    }

    [Fact]
    public void The_limit_of_breaks_holds_for_one_day_and_the_grace_to_its_last_tick()
    {
        using var world = new World(new AdBreakConfig { TimeFreeFromInstallWithoutAdBreakInHours = 24 });
        // Left unset, the install time would be the year 1 and the 24 hours would be long over.
        world.InstallTimeUtc = world.UtcTime;
        var (limit, grace, ends) = (new AdBreakLimitProvider(world, true, 2), new AdBreakGracePeriod(), 0);
        grace.EventAboutEndGracePeriodSent += grace.CreateHandler(() => ends++);

        limit.AddNextAddToday();
        Assert.False(limit.IsAdBreakLimitReachedToday());
        limit.AddNextAddToday();
        Assert.True(limit.IsAdBreakLimitReachedToday());

        world.Pass(24 * 3600);
        // The clock starts at noon, so 24 hours later it is the next day and the count is back at
        // 0, while the grace period still holds at exactly 24 hours.
        Assert.Equal((false, 0, true), (limit.IsAdBreakLimitReachedToday(), limit.AdBreaksToday, grace.IsGracePeriodActive()));
        world.Pass(1);
        // The items are evaluated from left to right, so ends is read after both questions and
        // shows that asking twice announces the end only once.
        Assert.Equal((false, false, 1), (grace.IsGracePeriodActive(), grace.IsGracePeriodActive(), ends));
    }

    /// <summary>A clock, one configuration, and a player who dismisses every house screen at once.</summary>
    private sealed class World : IClock, IConfigurationProvider, IInstallTimeProvider, IAppStartedTimeProvider, IActiveDaysTracker, IIsNewUserProvider,
        IOrvaneInterstitialProvider, IAdsStateChange, ISettings, IDisposable
    {
        private readonly TestGame game = new();
        private readonly IConfig config;

        public World(IConfig config)
        {
            this.config = config;
            Orl.AddInterface<IPersistence>(new DevicePrefsPersistence());
            Orl.AddInterface<IClock>(this);
            Orl.AddInterface<IConfigurationProvider>(this);
            Orl.AddInterface<IInstallTimeProvider>(this);
            Orl.AddInterface<IAppStartedTimeProvider>(this);
            Orl.AddInterface<IActiveDaysTracker>(this);
            Orl.AddInterface<IIsNewUserProvider>(this);
            Orl.AddInterface<IOrvaneInterstitialProvider>(this);
            Orl.AddInterface<IAdsStateChange>(this);
        }

        public DateTime UtcTime { get; set; } = new(2026, 3, 2, 12, 0, 0, DateTimeKind.Utc);
        /// <summary>
        /// Local time equals UTC here, so days change at midnight UTC whatever the zone of the
        /// machine.
        /// </summary>
        public DateTime LocalTime => UtcTime;
        public bool HasInstallTime => true;
        public DateTime InstallTimeUtc { get; set; }
        public DateTime AppStartedTimeUtc => InstallTimeUtc;
        public int ActiveDays { get; set; }
        public bool IsNewUser { get; set; }
        public bool IsVisible { get; set; }
        public string Screen { get; set; } = "";
        public OrvaneEventSource<int, bool> OnTrackerInitialized { get; set; } = new();
        public OrvaneEventSource<int> OnActiveDaysIncremented { get; set; } = new();
        public OrvaneEventSource<bool> OnVisibilityChanged { get; set; } = new();
        public OrvaneEventSource OnAnyAdStarted { get; set; } = new();
        public OrvaneEventSource OnAnyAdEnded { get; set; } = new();
        public OrvaneEventSource OnInterstitialEnded { get; set; } = new();
        public OrvaneEventSource<bool> OnRewardedVideoEnded { get; set; } = new();

        /// <summary>
        /// The clock jumps in one step before the frames run, so code that looks at the time in a
        /// frame already sees the whole jump.
        /// </summary>
        public void Pass(int seconds)
        {
            UtcTime += TimeSpan.FromSeconds(seconds);
            game.Host.Frames(3);
        }

        public IOrvaneInterstitialComponent Create(InterstitialContentConfig content)
        {
            Screen = content.ScreenId;
            return new DismissedScreen();
        }

        /// <summary>
        /// The cast fails if the tested class asks for another type of configuration than the one
        /// its test passed in.
        /// </summary>
        public T CreateConfig<T>() where T : IConfig => (T)config;
        public IConfig CreateConfig(Type type) => config;
        public int GetDaysSinceInstall(DateTime utcTime) => throw new NotSupportedException();
        public CancellationTokenSource CallAfterTime(Action callback, TimeSpan span) => throw new NotSupportedException();
        public CancellationTokenSource CallAfterFrame(Action callback) => throw new NotSupportedException();
        public void Initialize(string userId) { }
        public void OnShowSettingsButton() { }
        public void OnCloseButton() { }
        public void Dispose() => game.Dispose();
    }

    private sealed class DismissedScreen : IOrvaneInterstitialComponent, IOrvaneInterstitialController
    {
        public IOrvaneInterstitialController Controller => this;

        /// <summary>
        /// The task is already complete, so the blocking GetResult in Attempt does not wait for a
        /// player.
        /// </summary>
        public Task<InterstitialDismissReason> Run() => Task.FromResult(InterstitialDismissReason.Dismissed);

        public void Dispose() { }
    }
}
