using System.Globalization;

namespace Orvane.Services;

/// <summary>Chooses a house screen by how long the player has been with us, and says whether an ad may follow it.</summary>
[AutoRegister(AutoStart.Enable)]
public sealed class OrvaneInterstitials : OrvaneObject, IOrvaneInterstitials
{
    [Inject] private readonly IActiveDaysTracker activeDaysTracker = null!;
    [Inject] private readonly IClock clock = null!;
    [Inject] private readonly OrvaneInterstitialConfig config = null!;
    [Inject] private readonly IOrvaneInterstitialProvider provider = null!;
    [Inject] private readonly IIsNewUserProvider newUser = null!;
    private readonly PrefsValue<int> sequenceIndex = new("OrvaneInterstitial_SequenceIndex", 0);
    private readonly PrefsValue<int> adsShownToday = new("OrvaneInterstitial_AdsShownToday", 0);
    private readonly PrefsValue<string> lastAdDate = new("OrvaneInterstitial_LastAdDate", "");
    private readonly PrefsValue<bool> alwaysShowAds = new("OrvaneInterstitial_AlwaysShowAds", false);
    private readonly PrefsValue<bool> isFirstRun = new("OrvaneInterstitial_FirstRun", true);
    private int activeDays;

    // With the session: by the first interstitial nobody is new any more.
    public OrvaneInterstitials()
    {
        if (!isFirstRun.Value) return;

        alwaysShowAds.Value = config.ShowAdsToExistingUsers && !newUser.IsNewUser;
        isFirstRun.Value = false;
    }

    [LogEvent("OrvaneInterstitials", "TryShow", "Attempted", ["context", "activeDays"])]
    public OrvaneEventSource<string, int> OnInterstitialAttempted { get; set; } = new();

    [LogEvent("OrvaneInterstitials", "NotShown", "UserAction", ["reason", "context", "definition", "activeDays"])]
    public OrvaneEventSource<string, string, string, int> OnInterstitialNotShown { get; set; } = new();

    [LogEvent("OrvaneInterstitials", "Shown", "UserAction", ["reason", "context", "definition", "activeDays"])]
    public OrvaneEventSource<string, string, string, int> OnInterstitialShown { get; set; } = new();

    [LogEvent("OrvaneInterstitials", "ShownFollowByAd", "UserAction", ["reason", "context", "definition", "activeDays"])]
    public OrvaneEventSource<string, string, string, int> OnInterstitialShownFollowByAd { get; set; } = new();

    [LogEvent("OrvaneInterstitials", "NotShownFollowByAd", "UserAction", ["reason", "context", "definition", "activeDays"])]
    public OrvaneEventSource<string, string, string, int> OnInterstitialNotShownFollowByAd { get; set; } = new();

    private bool AlwaysGetsAds => config.ShowAdsToExistingUsers && alwaysShowAds.Value;

    public async Task<InterstitialResult> TryShowInterstitial(InterstitialAppContext appContext)
    {
        activeDays = activeDaysTracker.ActiveDays;
        OnInterstitialAttempted.Invoke(appContext.ToString(), activeDays);
        if (!config.IsOrvaneInterstitialsEnabled) return Report(InterstitialResult.NotShown, "AdsDisabled", appContext);
        if (!config.AreOrvaneAdsEnabled) return Report(WithoutScreen(AlwaysGetsAds), "AdsDisabled", appContext);

        if (config.Segments.FirstOrDefault(Fits) is not { } segment)
        {
            OVL.Fatal($"OrvaneInterstitials: No matching segment for user with active days: {activeDays}");
            return Report(InterstitialResult.NotShown, "NoSegment", appContext);
        }

        ResetCountOfAnEarlierDay();
        if (SelectContent(segment) is not var (variant, isFromSequence)) return Report(WithoutScreen(ShouldShowAd(segment)), "NoContent", appContext);

        using var screen = UsingObjectScope(() => provider.Create(config.InterstitialContentData[variant]));
        var reason = await Async.WaitFor(screen.Controller.Run());
        if (isFromSequence) sequenceIndex.Value++;
        return Report(ShouldShowAd(segment) ? InterstitialResult.ShownFollowByAd : InterstitialResult.Shown, reason.ToString(), appContext, variant);
    }

    public void RecordAdShown()
    {
        adsShownToday.Value++;
        lastAdDate.Value = clock.LocalTime.Date.ToString(CultureInfo.InvariantCulture);
    }

    private static InterstitialResult WithoutScreen(bool withAd) => withAd ? InterstitialResult.NotShownFollowByAd : InterstitialResult.NotShown;

    private bool Fits(SegmentConfig segment) => segment.MinActiveDays <= activeDays && activeDays <= (segment.MaxActiveDays ?? int.MaxValue);

    private bool ShouldShowAd(SegmentConfig segment) =>
        AlwaysGetsAds || segment.ShowInterstitialAd && (segment.AdIntensityCap is not { } cap || adsShownToday.Value < cap);

    private void ResetCountOfAnEarlierDay()
    {
        if (!DateTime.TryParse(lastAdDate.Value, CultureInfo.InvariantCulture, out var day) || day.Date < clock.LocalTime.Date) adsShownToday.Value = 0;
    }

    private (string Variant, bool IsFromSequence)? SelectContent(SegmentConfig segment)
    {
        var known = config.InterstitialContentData;
        if (config.OnboardingSequence.ElementAtOrDefault(sequenceIndex.Value) is { } next && known.ContainsKey(next)) return (next, true);

        return segment.ContentPool.Count > 0 && segment.ContentPool.RandomElement() is var drawn && known.ContainsKey(drawn) ? (drawn, false) : null;
    }

    private InterstitialResult Report(InterstitialResult result, string reason, InterstitialAppContext appContext, string definition = "")
    {
        var happened = result switch
        {
            InterstitialResult.Shown => OnInterstitialShown,
            InterstitialResult.ShownFollowByAd => OnInterstitialShownFollowByAd,
            InterstitialResult.NotShownFollowByAd => OnInterstitialNotShownFollowByAd,
            _ => OnInterstitialNotShown,
        };
        happened.Invoke(reason, appContext.ToString(), definition, activeDays);
        return result;
    }
}
