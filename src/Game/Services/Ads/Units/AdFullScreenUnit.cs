/*
 * Downloads, shows and closes ads that cover the screen, on top of the request cycle in AdUnit.
 * Request starts Download, which stores a successful ad and reports through OnRequestFinished.
 * Show uses that ad up: it marks the unit as showing, displays the ad, and leads a close, an
 * exception or a missing ad alike into OnAdClosedCallback. From there the caller is told and the
 * next request is prepared in later frames. The two sealed classes add the ad type and the event
 * for a watched ad.
 */
namespace Orvane.Services;

public interface IAdFullScreenUnit : IAdUnit, IDisposable
{
    void Show(Action<bool> onAdClosed, Action<float> onImpression);
}

public interface IAdsInterstitialUnit : IAdFullScreenUnit;

public interface IAdsRewardedVideoUnit : IAdFullScreenUnit;

/// <summary>A unit whose ad covers the screen.</summary>
public abstract class AdFullScreenUnit : AdUnit
{
    // Apart from the unit's own work: a unit may be deactivated while its ad closes, and the caller must hear of the end all the same.
    private readonly OrvaneAsync closing;
    private Action<bool>? _onAdClosedAction;
    private ISafeAdDownloaded? _adDownloaded;
    private float _eCpm;
    /// <summary>
    /// Set by Show and reset by a successful download, so an ad that was used once is not offered
    /// again.
    /// </summary>
    private bool _wasDisplayerUsed;
    private bool _adIsBeingDisplayed;

    protected AdFullScreenUnit(AdPlacement placement, AdUnitServices services) : base(placement, services) => closing = new OrvaneAsync(this);

    private bool IsPluginInitialized => Services.Plugin.IsInitialized;

    public override bool IsReady() => IsPluginInitialized && _adDownloaded?.IsReady() == true && !_wasDisplayerUsed;

    /// <param name="onAdClosed">Is called exactly once, also when nothing could be shown.</param>
    public void Show(Action<bool> onAdClosed, Action<float> onImpression)
    {
        Log("Show");
        _onAdClosedAction = onAdClosed;
        OnBeforeAdShowing(onImpression);
        // Has to be set before the paths below can fail: OnAdClosedCallback returns at once while
        // it is false, and the caller would hear nothing. The first close resets it, so a second
        // one is ignored.
        _adIsBeingDisplayed = true;

        // Worked out before _wasDisplayerUsed is set, or the first Show of an ad would refuse
        // itself.
        var obstacle = _wasDisplayerUsed ? "Showing when displayer was already used" : _adDownloaded is null ? "Showing when displayer is null" : null;
        _wasDisplayerUsed = true;
        if (obstacle is not null)
        {
            Services.ShowEventSender.OnOldAdsAdapters(GetAdType(), obstacle);
            OnAdClosedCallback(false);
            return;
        }

        try
        {
            _adDownloaded!.Display((shown, provider) =>
            {
                OnAdClosedCallback(shown);
                if (shown) OnFullyWatched(provider);
            });
        }
        catch (Exception failure)
        {
            // Does nothing if the ad had already reported its close before Display threw.
            OnAdClosedCallback(false);
            Services.ShowEventSender.OnOldAdsAdapters(GetAdType(), $"Exception: {failure}");
        }
    }

    protected abstract void OnFullyWatched(AdProviderType providerType);

    protected override string GetProviderName() => "OrvaneAdsAdapter";

    protected override void Request()
    {
        OVL.Debug($"{GetAdType()} Request");
        // Without the plugin the answer comes within this call, so the base class must have marked
        // the request as running before it calls Request.
        if (IsPluginInitialized) Async.Run(Download);
        else OnRequestFinished(false, AdNotReadyReason.PluginNotInitialized);
    }

    protected override void ClearDownloadedAd()
    {
        _adDownloaded?.Dispose();
        _adDownloaded = null;
    }

    protected override void OnDispose()
    {
        closing.CancelAll();
        base.OnDispose();
    }

    private async Task Download()
    {
        ISafeAdDownloaded ad;
        try
        {
            using var downloader = Services.DownloadersFactory.Generate(GetAdType(), Placement.AdUnitID, GetRequestId()!);
            ad = await Async.WaitFor(downloader.DownloadAsync());
        }
        catch (OperationCanceledException)
        {
            OVL.Debug($"Cancelling waterfall download of {GetAdType()} Request");
            return;
        }
        catch (Exception failure)
        {
            OVL.Error(failure);
            OnRequestFinished(false, AdNotReadyReason.TechError, failure.Message);
            return;
        }

        OVL.Info($"{GetAdType()} request {(ad.IsSuccess ? "success" : "failure")}");
        if (ad.IsSuccess)
        {
            // Disposes an ad still held from before, which would lose its owner when the field is
            // overwritten.
            ClearDownloadedAd();
            _adDownloaded = ad;
            ad.OnAdClickedEvent += CreateHandler(OnAdClicked);
            _wasDisplayerUsed = false;
            _eCpm = ad.ECPM;
            // Comes last because it starts the readiness check and tells the events handler, and
            // both may ask for the state set above.
            OnRequestFinished(true);
        }
        else
        {
            OnRequestFinished(false, ad.AdNotReadyReason, ad.FullAdNotReadyReasonMessage);
            ad.Dispose();
        }

        OVL.Info($"{GetAdType()} request finished");
    }

    private void OnBeforeAdShowing(Action<float> onImpression)
    {
        Log("OnAdShowed");
        StopAdReadinessChecker();
        onImpression(_eCpm);
        IsShowingAd = true;
    }

    private void OnAdClicked()
    {
        Log("OnAdClicked");
        Services.EventsHandler.OnAdClicked(GetRequestId()!, GetAdType(), Placement);
    }

    private void OnAdClosedCallback(bool shown)
    {
        if (!_adIsBeingDisplayed) return;

        _adIsBeingDisplayed = false;
        ClearDownloadedAd();
        Log("OnAdClosed");
        closing.RunAfterFrame(() =>
        {
            // The order matters: the report needs the request id, which ClearAdAndTryRequestNew
            // erases, and that method clears nothing and gets no request through while IsShowingAd
            // is true.
            InvokeOnAdClosedCallback(shown);
            IsShowingAd = false;
            ClearAdAndTryRequestNew();
        });
    }

    private void InvokeOnAdClosedCallback(bool shown)
    {
        // Taken out of the field before the delay, so that a Show in between can store its own
        // callback without replacing this one.
        var onAdClosed = _onAdClosedAction;
        _onAdClosedAction = null;
        closing.RunAfterFrame(() => onAdClosed?.Invoke(shown));
        Services.EventsHandler.OnAdWatched(GetRequestId()!, GetAdType(), Placement, shown);
    }
}

public sealed class AdsInterstitialUnit(AdPlacement placement, AdUnitServices services) : AdFullScreenUnit(placement, services), IAdsInterstitialUnit
{
    public override AdType GetAdType() => AdType.Interstitial;

    protected override void OnFullyWatched(AdProviderType providerType) => Services.ShowEventSender.OnInterstitialWatched(providerType);
}

public sealed class AdsRewardedVideoUnit(AdPlacement placement, AdUnitServices services) : AdFullScreenUnit(placement, services), IAdsRewardedVideoUnit
{
    public override AdType GetAdType() => AdType.RewardedVideo;

    protected override void OnFullyWatched(AdProviderType providerType) => Services.ShowEventSender.OnRewardedVideoWatched(providerType);
}
