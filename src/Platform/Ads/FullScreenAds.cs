/*
 * Loads and shows full-screen films for one format, with or without a reward, and reports each
 * step through the SDK. Load adds the unit to a set after the wait, and Show takes it out again,
 * so each showing needs a new load. When the film's view is destroyed, its callback frees the
 * screen, reports an earned reward and then the hiding. For rewarded films, closing the program is
 * held up briefly so that the reward can be stored.
 */
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Platform.Ads;

/// <summary>The ad units of one format.</summary>
internal sealed class FullScreenAds : IFullScreenAds
{
    private const int AlreadyShowing = -23;
    private const int NotReady = -24;

    /// <summary>What the application may take after a film until its reward is in the player's stored record.</summary>
    private const float SecondsToPay = 1.5f;

    private readonly LocalMediationSdk sdk;
    private readonly bool isRewarded;
    private readonly HashSet<string> loaded = [];
    private FilmView? film;
    /// <summary>
    /// Until a reward is earned, the rest computed at closing is negative, so there is no wait.
    /// </summary>
    private double lastReward = double.NegativeInfinity;

    public FullScreenAds(LocalMediationSdk sdk, bool isRewarded)
    {
        (this.sdk, this.isRewarded) = (sdk, isRewarded);
        if (isRewarded) SystemEvents.Closing += PayBeforeTheEnd;
    }

    public event Action<SdkAdEvent>? Happened;

    public bool IsReady(string adUnitId) => loaded.Contains(adUnitId);

    public void Load(string adUnitId)
    {
        if (sdk.Listens) _ = LoadLater(adUnitId);
    }

    public void Show(string adUnitId)
    {
        if (!sdk.Listens) return;
        // The order matters: while another film is showing, the unit stays loaded. Otherwise it is
        // used up, even if the display then fails with the set error code.
        if ((sdk.IsShowing ? AlreadyShowing : !loaded.Remove(adUnitId) ? NotReady : sdk.Settings.DisplayErrorCode) is { } error)
        {
            sdk.Tell(Happened, SdkAdEventKind.DisplayFailed, adUnitId, error);
            return;
        }

        film = PlatformViews.Open<FilmView>("Prefabs/Ads/Film");
        film.ClosesByItself = sdk.Settings.ClosesFilms;
        film.Play(sdk.NextFilm(), isRewarded, () => sdk.Tell(Happened, SdkAdEventKind.Clicked, adUnitId), wasWatched =>
        {
            sdk.IsShowing = false;
            if (isRewarded && wasWatched)
            {
                lastReward = GameTime.UnscaledNow;
                sdk.Tell(Happened, SdkAdEventKind.ReceivedReward, adUnitId);
            }

            sdk.Tell(Happened, SdkAdEventKind.Hidden, adUnitId);
        });
        // Held in the SDK, so a film of one format also blocks the other.
        sdk.IsShowing = true;
        sdk.Tell(Happened, SdkAdEventKind.Displayed, adUnitId);
        sdk.Tell(Happened, SdkAdEventKind.RevenuePaid, adUnitId);
    }

    /// <summary>Who closes the window in place of a film that was seen to its end has earned its reward, too.</summary>
    private async Task PayBeforeTheEnd()
    {
        // Must come before the rest is computed: destroying the film runs its callback, which sets
        // lastReward.
        if (film != null && film.IsOver) EngineObject.DestroyNow(film.Node);
        // With a reward at 100.0 and closing at 100.4, 1.1 seconds are left to wait.
        var rest = lastReward + SecondsToPay - GameTime.UnscaledNow;
        if (rest > 0) await Waits.UnscaledSeconds((float)rest);
    }

    private async Task LoadLater(string adUnitId)
    {
        var error = await sdk.Fetch();
        // Loading a unit twice still allows one showing, as the set holds it once.
        if (error is null) loaded.Add(adUnitId);
        sdk.Tell(Happened, error is null ? SdkAdEventKind.Loaded : SdkAdEventKind.LoadFailed, adUnitId, error);
    }
}
