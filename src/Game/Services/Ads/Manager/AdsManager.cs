/*
 * Decides whether a full-screen ad may come now, shows it and turns its start, end and revenue
 * into events and analytics. The AdsManager constructor builds the parts and wires them to each
 * other, and AdsManagerService creates the manager. An interstitial goes through
 * OrvaneInterstitialShow, whose events are passed on here, while a rewarded video goes straight to
 * the SDK object with two callbacks. Both share IsShowingAd, which refuses a second ad, and the
 * end times kept here feed the pacing of interstitials. The debug calls take the same paths but
 * skip the settings and the pacing.
 */
using Orvane.Configuration;
using Orvane.Engine;
using Opportunities = Orvane.Services.AdsPlugin.WastedOpportunities;

namespace Orvane.Services;

/// <summary>Shows and hides the banner of an art.</summary>
public interface IBannersDisplay
{
    void ShowBanner();
    void HideBanner();
}

/// <summary>When full-screen ads come and go.</summary>
public interface IAdsStateChange
{
    OrvaneEventSource OnAnyAdStarted { get; set; }
    OrvaneEventSource OnAnyAdEnded { get; set; }
    OrvaneEventSource OnInterstitialEnded { get; set; }
    OrvaneEventSource<bool> OnRewardedVideoEnded { get; set; }
}

public interface IInterstitialDisplay
{
    bool IsInterstitialReady();

    /// <summary>Ends when the ad is closed, and tells whether one was shown.</summary>
    Task<bool> ShowInterstitialAsync(InterstitialAppContext appContext, float waitingTimeForAd);
}

/// <summary>Reports the chances for an ad that were used or missed.</summary>
public interface IAdNotDisplayedInfo
{
    void TryLogEventAboutNotDisplayedAd<TAppContext>(TAppContext appContext, AdType adType, float waitingTimeForAd) where TAppContext : struct, Enum;
    void LogEventAboutRewardedVideoIsReady(RewardedVideoAppContext appContext, float waitingTimeForAd);
    void TryLogEventAboutRewardedVideoIsNotReady(RewardedVideoAppContext appContext, float waitingTimeForAd);
}

/// <summary>Shows ads for the developer console, whatever pacing and settings say.</summary>
public interface IAdAdapterDebug
{
    bool Debug_IsRewardedVideoReady();
    void Debug_ShowRewardedVideo(Action<bool> onClosedCustomCallback);
    bool Debug_IsInterstitialReady();
    void Debug_ShowInterstitial(Action<bool> onClosedCustomCallback);
}

/// <summary>The one front for full-screen ads. It grants nothing: a caller gives its reward when it hears that the video was watched.</summary>
public sealed class AdsManager
    : OrvaneObject, IAdAdapterDebug, IAdsManager, IAdsStateChange, IRewardedVideoDisplay, IInterstitialDisplay, IBannersDisplay, IAdNotDisplayedInfo
{
    /// <summary>
    /// The moment is kept in Preferences, so the interval between interstitials goes on across a
    /// restart.
    /// </summary>
    private const string LastInterstitialKey = "LastTimeInterstitialShowed_KEY";
    private const string InterstitialActiveKey = "Is_Interstitial_Active";
    private const string RewardedVideoActiveKey = "Is_Rewarded_Video_Active";

    [Inject] private readonly IDateProvider dateProvider = null!;
    private readonly AdsSessionManager sessions;
    private readonly IAdsSDK sdk;
    private readonly IIsTimeForInterstitial pacing;
    private readonly IDisposable[] parts;
    /// <summary>
    /// Kept in memory only and set when a rewarded video closes; it starts at OldDate, so a new run
    /// knows no earlier video.
    /// </summary>
    private DateTime lastRewardedVideoEnd = DateTimeMethods.OldDate;
    /// <summary>
    /// True from the accepted request until the whole show has ended, house screen included,
    /// whereas for an interstitial IsShowingAd covers just the mediation's ad within it.
    /// </summary>
    private bool isInterstitialOpen;

    public AdsManager()
    {
        // Its flags come back to this manager and read sdk, which is set near the end of the
        // constructor, so they must not be evaluated before that unless a switch already says no.
        var allowedInfo = new AdsAllowedInfo(this);
        AdsAllowedInfo = allowedInfo;
        var sessionActions = new SessionActionProxy(SessionActions.Instance!);
        var statusEvents = GetDependency<IAdsStatusEventSender>();
        var units = new AdUnitsManager(sessionActions, allowedInfo, new AdsAllowedInfoWatcher(allowedInfo));
        // The manager passes itself in twice, as the source of state changes and as the ad front,
        // and its events are subscribed to at once.
        sessions = new AdsSessionManager(sessionActions, this, units, this);
        AdsAnalytic = new AdsAnalytics(statusEvents);

        var providers = GetDependency<IProviderManager>();
        var mediationEvents = new AdsMediationAnalyticsManager(GetDependency<IAdsMediationEventsSender>());
        var config = GetDependency<IMediationConfigProvider>();
        var downloaders = new DownloadersFactory(config, mediationEvents, providers.ProviderSupplier, GetDependency<IAdsWaterfallEventsSender>());
        var plugin = new OrvaneAdsPlugin(providers, config, mediationEvents);
        AdsPlugin = plugin;
        pacing = CreateUseCase<IIsTimeForInterstitial>();
        var reloadBlocker = new BlockReloadingMainSceneByAds(this);

        var build = DBs.BuildSettingsDB.AdAdapterSettings;
        var unitServices = new AdUnitServices(AdsAnalytic, plugin, statusEvents, GetDependency<IAdsShowEventSender>(), downloaders);
        sdk = new AdsSDK(sessions, units, unitServices, build.InterstitialsEnabled, build.RewardedVideosEnabled);
        // OnDispose goes through this list in the order given, so a new part that holds resources
        // or subscriptions has to be added here.
        parts = [sessions, units, reloadBlocker, sdk, pacing, downloaders, plugin, allowedInfo];

        // Whoever asks early for the session makes it begin before this manager exists.
        if (SessionActions.Instance!.HasAppStartChangedSession is { } sessionChanged) sessions.OnAppStart(sessionChanged);
    }

    /// <summary>
    /// The event sources are made by initialisers, which run before the constructor body, because
    /// AdsSessionManager and BlockReloadingMainSceneByAds subscribe while that body is still
    /// running.
    /// </summary>
    public OrvaneEventSource OnAnyAdStarted { get; set; } = new();
    public OrvaneEventSource OnAnyAdEnded { get; set; } = new();
    public OrvaneEventSource OnInterstitialStarted { get; set; } = new();
    public OrvaneEventSource OnInterstitialEnded { get; set; } = new();
    public OrvaneEventSource OnRewardedVideoStarted { get; set; } = new();
    public OrvaneEventSource<bool> OnRewardedVideoEnded { get; set; } = new();
    public OrvaneEventSource<float> OnImpression { get; set; } = new();
    public IAdsEventsHandler AdsAnalytic { get; }
    public IAdsPlugin AdsPlugin { get; }
    public IAdsAllowedInfo AdsAllowedInfo { get; }
    public bool IsShowingAd { get; private set; }

    public void SetConsent(bool isConsentGiven) => sdk.SetConsent(isConsentGiven);

    public AdNotReadyReason? GetRewardedVideoNotReadyReason() => sdk.RewardedVideos.GetAdNotReadyReason();

    public AdNotReadyReason? GetInterstitialNotReadyReason() => sdk.Interstitials.GetAdNotReadyReason();

    /// <summary>
    /// Tells whether an interstitial may come now, not whether one is loaded. Debug mode skips the
    /// settings and the pacing but still refuses while another ad is open.
    /// </summary>
    public bool ShouldInterstitialBeReady(bool debugMode)
    {
        // A house screen counts too: a break that came above it would wait for it, and leave the player no button.
        if (IsShowingAd || isInterstitialOpen) return false;
        if (debugMode) return true;
        if (!AdsAllowedInfo.AreInterstitialsAllowed) return false;

        var isTime = pacing.IsTimeToShowInterstitial(DateTimeMethods.GetDateWithOldDateAsDefault(LastInterstitialKey), lastRewardedVideoEnd);
        if (!isTime.Value && isTime.HasReason) OVL.Debug($"Interstitial is not ready. Reason: {isTime.Reason}");
        return isTime.Value;
    }

    /// <summary>
    /// The loaded ad is not checked here, because OrvaneInterstitialShow asks for it after the
    /// house screen, which can be shown without one.
    /// </summary>
    public bool IsInterstitialReady() => ShouldInterstitialBeReady(debugMode: false);

    public Task<bool> ShowInterstitialAsync(InterstitialAppContext appContext, float waitingTimeForAd) =>
        ShowInterstitial(appContext, waitingTimeForAd, debugMode: false);

    public bool IsRewardedVideoReady() => IsRewardedVideoReady(debugMode: false);

    public void ShowRewardedVideo(RewardedVideoAppContext appContext, float waitingTimeForAd, Action<bool> onAdClosedCustomCallback) =>
        ShowRewardedVideo(appContext, waitingTimeForAd, onAdClosedCustomCallback, debugMode: false);

    public Task<bool> ShowRewardedVideoAsync(RewardedVideoAppContext appContext, float waitingTimeForAd)
    {
        var closed = new AsyncTrigger<bool>();
        // When no video is ready, the trigger is invoked with false before the wait below begins,
        // so the wait relies on the trigger keeping that result.
        ShowRewardedVideo(appContext, waitingTimeForAd, closed.Invoke);
        return Async.WaitFor(closed);
    }

    public void ShowBanner()
    {
        if (sdk.Banners.IsReady()) sdk.Banners.Show();
    }

    public void HideBanner() => sdk.Banners.Hide();

    public void TryLogEventAboutNotDisplayedAd<TAppContext>(TAppContext appContext, AdType adType, float waitingTimeForAd)
        where TAppContext : struct, Enum
    {
        if (WhyMissed(adType) is { } reason)
            Opportunities.NotDisplayed.LogEvent(adType, appContext, sessions.GetAdsSessionContext(adType), GetRequestId(adType), reason, waitingTimeForAd);
    }

    /// <summary>
    /// Logs without checking, so the caller must have found the video ready.
    /// </summary>
    public void LogEventAboutRewardedVideoIsReady(RewardedVideoAppContext appContext, float waitingTimeForAd) =>
        Opportunities.RewardedVideoIsReady.LogEvent(
            appContext, sessions.GetAdsSessionContext(AdType.RewardedVideo), GetRequestId(AdType.RewardedVideo), waitingTimeForAd);

    public void TryLogEventAboutRewardedVideoIsNotReady(RewardedVideoAppContext appContext, float waitingTimeForAd)
    {
        if (WhyMissed(AdType.RewardedVideo) is not { } reason) return;

        Opportunities.RewardedVideoIsNotReady.LogEvent(
            appContext, sessions.GetAdsSessionContext(AdType.RewardedVideo), GetRequestId(AdType.RewardedVideo), reason, waitingTimeForAd);
    }

    public bool Debug_IsRewardedVideoReady() => IsRewardedVideoReady(debugMode: true);

    public void Debug_ShowRewardedVideo(Action<bool> onClosedCustomCallback) =>
        ShowRewardedVideo(RewardedVideoAppContext.Debug, 0, onClosedCustomCallback, debugMode: true);

    public bool Debug_IsInterstitialReady() => ShouldInterstitialBeReady(debugMode: true);

    public void Debug_ShowInterstitial(Action<bool> onClosedCustomCallback) =>
        Async.Run(async () => onClosedCustomCallback(await ShowInterstitial(InterstitialAppContext.Debug, 0, debugMode: true)));

    protected override void OnDispose()
    {
        foreach (var part in parts) part.Dispose();
        base.OnDispose();
    }

    /// <summary>
    /// Rewarded videos have no pacing, since the player asks for them; this tells that one may be
    /// shown, and IsRewardedVideoReady adds whether one is loaded.
    /// </summary>
    private bool ShouldBeRewardedVideoReady(bool debugMode) => (debugMode || AdsAllowedInfo.AreRewardedVideosAllowed) && !IsShowingAd;

    private bool IsRewardedVideoReady(bool debugMode) => ShouldBeRewardedVideoReady(debugMode) && sdk.RewardedVideos.IsReady();

    private async Task<bool> ShowInterstitial(InterstitialAppContext appContext, float waitingTimeForAd, bool debugMode)
    {
        // Checked again for callers that did not ask first. No await lies between this check and
        // the flag set below, so a second call made while the first is open is refused.
        if (!ShouldInterstitialBeReady(debugMode))
        {
            OVL.Error("AdsManager. ShowInterstitial. Not Ready!");
            return false;
        }

        using var show = UsingObjectScope(() => new OrvaneInterstitialShow(sdk.Interstitials));
        show.OnImpression += show.CreateHandler<float>(revenue => OnImpression.Invoke(revenue));
        show.OnInterstitialStarted += show.CreateHandler(InvokeOnInterstitialStarted);
        show.OnInterstitialEnded += show.CreateHandler<bool>(_ => InvokeOnInterstitialEnded());
        show.OnAdDisplayed += show.CreateHandler<InterstitialAppContext, float>(
            (context, waited) => LogEventAboutDisplayedAd(context, AdType.Interstitial, waited));
        // Written under the key that ShouldInterstitialBeReady reads, so this moment starts the
        // next interval; it is also written when only the house screen was shown.
        show.OnLastTimeInterstitialShowed += show.CreateHandler<DateTime>(time => Preferences.SetText(LastInterstitialKey, time.IndependentFormat()));
        isInterstitialOpen = true;
        try
        {
            // Awaited here rather than returned as a task, so that the show is disposed and the
            // flag cleared only after the ad has closed.
            return await Async.WaitFor(show.ShowInterstitialAsync(appContext, waitingTimeForAd));
        }
        finally
        {
            // Cleared on failure too, or every later interstitial would be refused until the next
            // start of the app.
            isInterstitialOpen = false;
        }
    }

    private void InvokeOnInterstitialStarted()
    {
        IsShowingAd = true;
        OnAnyAdStarted.Invoke();
        OnInterstitialStarted.Invoke();
        OVL.SetLogCustomKey(InterstitialActiveKey, IsShowingAd.ToString());
        Transaction.Interstitial.LogEvent();
    }

    private void InvokeOnInterstitialEnded()
    {
        // Cleared before the events, so listeners find no ad on screen, though isInterstitialOpen
        // still refuses another interstitial until the show's task ends.
        IsShowingAd = false;
        OnAnyAdEnded.Invoke();
        OnInterstitialEnded.Invoke();
        OVL.SetLogCustomKey(InterstitialActiveKey, IsShowingAd.ToString());
    }

    private void ShowRewardedVideo(RewardedVideoAppContext appContext, float waitingTimeForAd, Action<bool>? onClosed, bool debugMode)
    {
        // A missing callback is only reported; the video is still shown, and the result reaches
        // just the listeners of the events.
        if (onClosed is null) OVL.Error("Empty callback in RewardedVideo");
        if (!IsRewardedVideoReady(debugMode))
        {
            OVL.Error("AdsManager. ShowRewardedVideo. Not Ready!");
            onClosed?.Invoke(false);
            return;
        }

        // The start events come before Show, so IsShowingAd is true before the SDK can call back.
        // It stays true until the closing callback arrives.
        InvokeOnRewardedVideoStarted();
        // A debug show gets no Displayed event, but it is counted for the session through
        // OnRewardedVideoStarted.
        if (appContext != RewardedVideoAppContext.Debug) LogEventAboutDisplayedAd(appContext, AdType.RewardedVideo, waitingTimeForAd);
        sdk.RewardedVideos.Show(
            wasWatched =>
            {
                InvokeOnRewardedVideoEnded(wasWatched);
                // Called last, when IsShowingAd is false again, so the callback may ask for
                // another video.
                onClosed?.Invoke(wasWatched);
            },
            revenue => OnImpression.Invoke(revenue));
    }

    private void InvokeOnRewardedVideoStarted()
    {
        IsShowingAd = true;
        OnAnyAdStarted.Invoke();
        OnRewardedVideoStarted.Invoke();
        OVL.SetLogCustomKey(RewardedVideoActiveKey, IsShowingAd.ToString());
    }

    private void InvokeOnRewardedVideoEnded(bool wasWatched)
    {
        OnAnyAdEnded.Invoke();
        OnRewardedVideoEnded.Invoke(wasWatched);
        // Set whether or not the video was watched to its end, so a video closed early delays the
        // next interstitial as well.
        lastRewardedVideoEnd = dateProvider.UtcNow;
        IsShowingAd = false;
        OVL.SetLogCustomKey(RewardedVideoActiveKey, IsShowingAd.ToString());
        if (wasWatched) Transaction.RewardedVideo.LogEvent();
    }

    private void LogEventAboutDisplayedAd<TAppContext>(TAppContext appContext, AdType adType, float waitingTimeForAd) where TAppContext : struct, Enum =>
        Opportunities.Displayed.LogEvent(adType, appContext, sessions.GetAdsSessionContext(adType), GetRequestId(adType), waitingTimeForAd);

    /// <summary>None unless an ad should have been there: what the switches or the pacing refuse is no missed opportunity.</summary>
    private string? WhyMissed(AdType adType)
    {
        var isInterstitial = adType == AdType.Interstitial;
        if (!(isInterstitial ? ShouldInterstitialBeReady(debugMode: false) : ShouldBeRewardedVideoReady(debugMode: false))) return null;

        var reason = isInterstitial ? GetInterstitialNotReadyReason() : GetRewardedVideoNotReadyReason();
        // No reason, NoConnection, NoFill and StillDownloading give a text to log; any other, such
        // as Disabled, gives null and the chance is not counted.
        return reason is null or AdNotReadyReason.NoConnection or AdNotReadyReason.NoFill or AdNotReadyReason.StillDownloading
            ? StringMethods.GetReadableString(reason)
            : null;
    }

    private string GetRequestId(AdType adType)
    {
        IAdsFront? front = adType switch { AdType.RewardedVideo => sdk.RewardedVideos, AdType.Interstitial => sdk.Interstitials, _ => null };
        if (front is null) OVL.Error($"AdsManager. GetRequestId. Unsupported AdType: {adType}");
        // The brackets matter: with them GetReadableString is called even when front is null, so
        // an unsupported type such as Banner still gets its result after the error is logged.
        return (front?.GetRequestId()).GetReadableString();
    }
}

/// <summary>Starts by itself, so that the first film is loaded before anybody asks for it.</summary>
public sealed class AdsManagerService : OrvaneService<AdsManager>
{
    public override Type[] Interfaces { get; } =
    [
        typeof(IAdAdapterDebug), typeof(IAdsManager), typeof(IAdsStateChange), typeof(IRewardedVideoDisplay), typeof(IInterstitialDisplay),
        typeof(IBannersDisplay), typeof(IAdNotDisplayedInfo),
    ];

    public override bool ShouldAutoStart { get; set; } = true;

    protected override void OnStart() => Service = new AdsManager();
}
