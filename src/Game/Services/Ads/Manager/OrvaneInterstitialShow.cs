/*
 * Runs one interstitial from the house screen to the mediation's ad and reports its steps through
 * events that AdsManager forwards. The result of the house screen decides whether an ad follows,
 * and the time is reported after a house screen that was shown or an ad that was started.
 */
namespace Orvane.Services;

/// <summary>One interstitial: first the game's own screen, then the mediation's ad when that screen says so.</summary>
public sealed class OrvaneInterstitialShow(IAdsInterstitials interstitials) : OrvaneObject
{
    [Inject] private readonly IDateProvider dateProvider = null!;
    [Inject] private readonly IOrvaneInterstitials house = null!;
    [Inject] private readonly IBannerVisibilityManager banner = null!;

    public OrvaneEventSource<float> OnImpression { get; set; } = new();
    public OrvaneEventSource OnInterstitialStarted { get; set; } = new();
    public OrvaneEventSource<bool> OnInterstitialEnded { get; set; } = new();
    public OrvaneEventSource<InterstitialAppContext, float> OnAdDisplayed { get; set; } = new();
    public OrvaneEventSource<DateTime> OnLastTimeInterstitialShowed { get; set; } = new();

    public async Task<bool> ShowInterstitialAsync(InterstitialAppContext appContext, float waitingTimeForAd)
    {
        var result = await ShowHouseScreen(appContext);
        // Without a loaded ad, ShownFollowByAd goes on to return true because the house screen was
        // seen, while NotShownFollowByAd returns false and leaves the last time untouched.
        if (result is InterstitialResult.ShownFollowByAd or InterstitialResult.NotShownFollowByAd && interstitials.IsReady())
            return await ShowAd(appContext, waitingTimeForAd);
        if (result is InterstitialResult.NotShown or InterstitialResult.NotShownFollowByAd) return false;

        OnLastTimeInterstitialShowed.Invoke(dateProvider.UtcNow);
        return true;
    }

    private async Task<InterstitialResult> ShowHouseScreen(InterstitialAppContext appContext)
    {
        banner.AddHideReason(HideBannerReason.OrvaneInterstitial);
        try
        {
            return await Async.WaitFor(house.TryShowInterstitial(appContext));
        }
        finally
        {
            // Removed even when the house screen fails, or the banner would stay hidden for this
            // reason.
            banner.RemoveHideReason(HideBannerReason.OrvaneInterstitial);
        }
    }

    private async Task<bool> ShowAd(InterstitialAppContext appContext, float waitingTimeForAd)
    {
        OnInterstitialStarted.Invoke();
        if (appContext != InterstitialAppContext.Debug) OnAdDisplayed.Invoke(appContext, waitingTimeForAd);

        var closed = new AsyncTrigger<bool>();
        interstitials.Show(closed.Invoke, revenue => OnImpression.Invoke(revenue));
        // The ended event waits for the closing callback, so the time reported below is when the
        // ad closed, and the interval to the next interstitial runs from there.
        var wasShown = await Async.WaitFor(closed);
        OnInterstitialEnded.Invoke(wasShown);
        OnLastTimeInterstitialShowed.Invoke(dateProvider.UtcNow);
        house.RecordAdShown();
        return wasShown;
    }
}
