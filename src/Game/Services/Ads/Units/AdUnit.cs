/*
 * Runs the request cycle of one ad unit and leaves the download itself to subclasses. Activation,
 * the plugin's start, retries, the end of an ad and a return to the window all lead to TryRequest,
 * whose guard turns away a try that is not needed. Request is answered through OnRequestFinished,
 * which starts a repeated readiness check after a success and a timed retry after a failure with a
 * reason. The fields _shouldBeReady, _isDownloading and IsShowingAd hold the phase, and _requestID
 * names the request and then its ad.
 */
using Orvane.Engine;

namespace Orvane.Services;

public interface IAdUnit
{
    bool IsReady();
    AdNotReadyReason? GetAdNotReadyReason();
    void SetShouldBeReady(bool shouldBeReady);
    void ClearAdAndTryRequestNew();
    void TryRequestAfterMaximize();
    AdType GetAdType();
    AdsSessionContext GetAdsSessionContext();
    string? GetRequestId();
}

/// <summary>What all ad units work with.</summary>
public sealed record AdUnitServices(
    IAdsEventsHandler EventsHandler, IAdsPlugin Plugin, IAdsStatusEventSender StatusEventSender, IAdsShowEventSender ShowEventSender,
    IAdDownloadersFactory DownloadersFactory);

/// <summary>Keeps one ad loaded ahead of need while it is told to: requests, retries, and replaces an ad that has expired.</summary>
/// <remarks>
/// Its phases: not wanted, waiting for the next try, requesting, loaded (<see cref="IsReady"/>), and showing, which the subclass
/// tells by <see cref="IsShowingAd"/>. When an ad has been shown or has expired, it requests the next.
/// </remarks>
public abstract class AdUnit : OrvaneObject, IAdUnit
{
    private const int MIN_SECONDS_BETWEEN_CHECKED_AD_READINESS_STATE = 5;
    private const int MAX_SECONDS_BETWEEN_CHECKED_AD_READINESS_STATE = 10;
    private const int FramesBeforeRequest = 3;

    private string? _requestID;
    private bool _shouldBeReady;
    private bool _isDownloading;
    private bool _shouldTryRequestAfterMaximize;
    private AdNotReadyReason? _notReadyReason;
    private CancellationTokenSource _adReadinessCheckerCt = new();
    private bool hasHeardOfPlugin;
    private CancellationTokenSource retry = new();

    protected AdUnit(AdPlacement placement, AdUnitServices services)
    {
        (Placement, Services) = (placement, services);
        // Log calls GetProviderName and GetAdType before the subclass constructor body has run, so
        // overrides must not rely on fields set there. It also reads Placement, which is therefore
        // assigned first.
        Log("Init");
        services.Plugin.OnPluginInitialized += CreateHandler(OnOrvaneAdsAdapterInitialized);
    }

    protected AdPlacement Placement { get; }
    protected AdUnitServices Services { get; }
    protected bool IsShowingAd { get; set; }

    public abstract AdType GetAdType();

    public abstract bool IsReady();

    public AdsSessionContext GetAdsSessionContext() => Placement.SessionContext;

    public string? GetRequestId() => _requestID;

    public AdNotReadyReason? GetAdNotReadyReason() =>
        !_shouldBeReady ? AdNotReadyReason.PlacementInactive : _isDownloading ? AdNotReadyReason.StillDownloading : _notReadyReason;

    public void SetShouldBeReady(bool shouldBeReady)
    {
        if (shouldBeReady == _shouldBeReady) return;

        Log($"ShouldBeReadyHasChanged: {shouldBeReady}");
        _shouldBeReady = shouldBeReady;
        if (shouldBeReady)
        {
            TryRequest("Set Should be ready");
            return;
        }

        Async.CancelAll();
        TryClearDownloadedAdAndCancelDownloading();
        _shouldTryRequestAfterMaximize = false;
        _notReadyReason = null;
    }

    public void ClearAdAndTryRequestNew()
    {
        TryClearDownloadedAdAndCancelDownloading();
        if (_shouldBeReady) TryRequestAfterFrames();
    }

    public void TryRequestAfterMaximize()
    {
        if (!_shouldBeReady || !_shouldTryRequestAfterMaximize || IsReady()) return;

        Log("RequestAfterMaximize");
        // Three tries, after 3 frames, 2 seconds and 5 seconds, give the connection time to come
        // back. TryRequest turns the later ones away if an earlier one is still downloading or has
        // loaded an ad.
        TryRequestAfterFrames();
        TryRequestAfterTime(2);
        TryRequestAfterTime(5);
    }

    /// <summary>
    /// Loads an ad and answers exactly once through <see cref="OnRequestFinished"/>, be it within this call. Only a cancelled request stays silent.
    /// </summary>
    protected abstract void Request();

    protected abstract void ClearDownloadedAd();

    protected abstract string GetProviderName();

    protected void Log(string message) => OVL.Debug($"AdUnit. {GetProviderName()}. {GetAdType()}. {Placement.SessionContext}. {message}");

    /// <summary>An answer that comes after the unit was cleared is thrown away, and its ad with it.</summary>
    protected void OnRequestFinished(bool success, AdNotReadyReason? reason = null, string? customErrorMessage = null)
    {
        if (!_isDownloading)
        {
            ClearDownloadedAd();
            return;
        }

        Log($"OnRequestFinished. PlacementID: {Placement.AdUnitID} Success: {success}  {(reason is null ? "" : $"Reason: {reason}")}");
        // As long as this were true, the readiness check would end at its first look and a retry
        // would be refused.
        _isDownloading = false;
        _notReadyReason = reason;
        if (success)
        {
            Async.Run(CheckAdReadinessState, allowMultipleInvocations: true);
            Services.EventsHandler.OnAdDownloaded(_requestID!, GetAdType(), Placement);
            return;
        }

        // A failure needs a reason to be retried; without one it is logged and no new try is
        // scheduled here.
        if (reason is { } known)
        {
            Services.EventsHandler.OnAdDownloadError(_requestID!, GetAdType(), Placement, known, customErrorMessage!);
            Retry(known);
        }
        else
        {
            OVL.Error("AdUnit. OnRequestFinished. request finished with error but reason has no value");
        }

        // Erased last because the error event still sends it. After a success it stays, for the
        // click and watch events.
        _requestID = null;
    }

    protected void StopAdReadinessChecker()
    {
        // The new source is in place before the old one is cancelled, so code that reacts to the
        // cancellation already finds a usable token.
        var running = _adReadinessCheckerCt;
        _adReadinessCheckerCt = new CancellationTokenSource();
        running.Cancel();
    }

    protected override void OnDispose()
    {
        _adReadinessCheckerCt.Cancel();
        ClearDownloadedAd();
        base.OnDispose();
    }

    private void OnOrvaneAdsAdapterInitialized()
    {
        // Just the first event counts. It brings forward the try of a unit that was already
        // wanted, which otherwise waits 2 seconds after a PluginNotInitialized answer.
        if (hasHeardOfPlugin) return;

        hasHeardOfPlugin = true;
        Log("OnOrvaneAdsAdapterInitialized");
        TryRequest("OnAdapterInitialized");
    }

    private void TryRequest(string cause)
    {
        OVL.Info($"Bidding Waterfall. {cause}. TryRequest");
        if (!_shouldBeReady || IsReady() || _isDownloading || IsShowingAd) return;

        Log($"Requesting. PlacementID: {Placement.AdUnitID}");
        StopAdReadinessChecker();
        _notReadyReason = null;
        // The flag and the id are set before Request, which may answer within the call:
        // OnRequestFinished throws away an answer that finds _isDownloading false, and the retry
        // would be lost.
        _isDownloading = true;
        _requestID = Guid.NewGuid().ToString();
        Request();
    }

    private void TryRequestAfterFrames() => Async.RunAfterFrame(() => TryRequest("TryRequestAfterFramesCor"), FramesBeforeRequest);

    private void TryRequestAfterTime(float seconds) => Async.RunAfterTime(() => TryRequest("TryRequestAfterTimeCor"), seconds);

    private void Retry(AdNotReadyReason reason)
    {
        // A missing initialization can pass soon, so it waits 2 seconds. NoFill or TechError, for
        // example, falls to the last case and waits 60.
        var (seconds, outcome) = reason switch
        {
            // A window may keep the focus for hours.
            AdNotReadyReason.NoConnection => (60, "with NoConnection - should retry after Maximize"),
            AdNotReadyReason.PlacementInactive or AdNotReadyReason.PluginNotInitialized or AdNotReadyReason.ProviderNotInitialized => (2, $"with {reason}"),
            _ => (60, $"with: {reason}, retry should start after 1 minute"),
        };
        OVL.Info($"{GetType().Name}. Request Finished {outcome}");
        // An earlier NoConnection is kept in mind: if the next failure is NoFill, a return to the
        // window still triggers new tries.
        _shouldTryRequestAfterMaximize |= reason == AdNotReadyReason.NoConnection;

        // Each failure begins the wait anew: else every return to the window would add one more try a minute.
        retry.Cancel();
        retry = new CancellationTokenSource();
        Async.RunAfterTime(() => TryRequest("Retry"), seconds, retry.Token);
    }

    private void TryClearDownloadedAdAndCancelDownloading()
    {
        StopAdReadinessChecker();
        // An ad on the screen keeps its state until it closes; AdFullScreenUnit then resets
        // IsShowingAd and clears again.
        if (IsShowingAd) return;

        _requestID = null;
        _isDownloading = false;
        Log("ClearDownloadedAd");
        ClearDownloadedAd();
    }

    private async Task CheckAdReadinessState()
    {
        // Taken once at the start, so that this check stays bound to the source that
        // StopAdReadinessChecker cancels, even after a newer check has got its own.
        var token = _adReadinessCheckerCt.Token;
        var loaded = GameTime.UtcNow;
        do
        {
            var seconds = Chance.Shared.Range(MIN_SECONDS_BETWEEN_CHECKED_AD_READINESS_STATE, MAX_SECONDS_BETWEEN_CHECKED_AD_READINESS_STATE + 1);
            await Async.Delay(seconds, token);
            if (!_shouldBeReady || _isDownloading || IsShowingAd) return;
        }
        while (IsReady());

        Services.StatusEventSender.OnAdHasExpired(GetProviderName(), GetAdType(), (float)(GameTime.UtcNow - loaded).TotalSeconds);
        OVL.Info("Bidding Waterfall : requesting no ready ad refresh");
        ClearAdAndTryRequestNew();
    }
}
