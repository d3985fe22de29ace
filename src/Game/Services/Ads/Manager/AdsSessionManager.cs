/*
 * Counts the interstitials and rewarded videos started in the session and derives from each count
 * whether the next ad is the first. Counts live in Preferences and go up when an ad starts, while
 * the contexts are refreshed when it ends or when the session changes. App start and maximising
 * bring the session changes, and the ad units are told of each changed context and each new
 * session.
 */
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Knows for each ad type whether its next ad is the first of the session, and tells the units when that changes.</summary>
public sealed class AdsSessionManager : OrvaneObject
{
    private const int Priority = 50;
    private const float PauseAfterAd = 2;
    private static readonly AdType[] AllAdTypes = [AdType.Interstitial, AdType.RewardedVideo, AdType.Banner];

    /// <summary>
    /// Null until the first refresh; RefreshSessionContext indexes it directly, so each type it
    /// handles needs an entry made from AllAdTypes.
    /// </summary>
    private readonly Dictionary<AdType, AdsSessionContext?> contexts = AllAdTypes.ToDictionary(type => type, _ => (AdsSessionContext?)null);
    private readonly ISessionActions sessionActions;
    private readonly IAdsStateChange stateChange;
    private readonly AdUnitsManager units;
    private readonly IAdsManager adsManager;

    public AdsSessionManager(ISessionActions sessionActions, IAdsStateChange stateChange, AdUnitsManager units, IAdsManager adsManager)
    {
        this.sessionActions = sessionActions;
        this.stateChange = stateChange;
        this.units = units;
        this.adsManager = adsManager;
        units.SetAdsSessionContexts(contexts);
        sessionActions.OnAppStartAdd(OnAppStart, Priority);
        sessionActions.OnAppMaximizedAdd(OnAppMaximized, Priority);
        adsManager.OnInterstitialStarted += CreateHandler(() => Count(AdType.Interstitial));
        adsManager.OnInterstitialEnded += CreateHandler(() => RefreshSessionContext(AdType.Interstitial, false, false));
        adsManager.OnRewardedVideoStarted += CreateHandler(() => Count(AdType.RewardedVideo));
        adsManager.OnRewardedVideoEnded += CreateHandler<bool>(_ => RefreshSessionContext(AdType.RewardedVideo, false, false));
    }

    public static int GetAdsWatchedInSession(AdType adType) => Preferences.GetInt(KeyOf(adType));

    /// <summary>
    /// During the first ad the count is already 1, but the kept context stays FirstImpression until
    /// the ad ends, so events logged meanwhile still describe it as the first.
    /// </summary>
    public AdsSessionContext GetAdsSessionContext(AdType adType) => contexts.GetValueOrDefault(adType) ?? CalculateAdsSessionContext(adType);

    public void OnAppStart(bool sessionChanged) => RefreshAll(sessionChanged, isAppStart: true);

    protected override void OnDispose()
    {
        sessionActions.OnAppStartRemove(OnAppStart);
        sessionActions.OnAppMaximizedRemove(OnAppMaximized);
        base.OnDispose();
    }

    private static string KeyOf(AdType adType) => $"AdsWatchedInSession_{adType}";

    private static void Count(AdType adType) => Preferences.SetInt(KeyOf(adType), GetAdsWatchedInSession(adType) + 1);

    private AdsSessionContext CalculateAdsSessionContext(AdType adType)
    {
        if (adType is AdType.Interstitial or AdType.RewardedVideo)
            return GetAdsWatchedInSession(adType) == 0 ? AdsSessionContext.FirstImpression : AdsSessionContext.NonFirstImpression;

        if (adType != AdType.Banner) OVL.Error("Not supported AdType");
        return AdsSessionContext.Generic;
    }

    private void OnAppMaximized(bool sessionChanged)
    {
        if (!sessionChanged) return;

        // With an ad on screen the reset waits until it has ended, so the counts and contexts do
        // not change under it.
        if (adsManager.IsShowingAd) Async.Run(RefreshAfterAd);
        else RefreshAll(sessionChanged: true, isAppStart: false);
    }

    private async Task RefreshAfterAd()
    {
        await Async.WaitFor(stateChange.OnAnyAdEnded);
        await Async.Delay(PauseAfterAd);
        RefreshAll(sessionChanged: true, isAppStart: false);
    }

    private void RefreshAll(bool sessionChanged, bool isAppStart)
    {
        // Counts are cleared before any context is calculated: after 3 videos the count becomes 0
        // and the context FirstImpression again.
        if (sessionChanged)
            foreach (var adType in AllAdTypes) Preferences.SetInt(KeyOf(adType), 0);

        foreach (var adType in AllAdTypes) RefreshSessionContext(adType, sessionChanged, isAppStart);
        if (isAppStart) units.OnAllRefreshedAfterAppStart();
    }

    private void RefreshSessionContext(AdType adType, bool sessionChanged, bool isAppStart)
    {
        var (previous, current) = (contexts[adType], CalculateAdsSessionContext(adType));
        contexts[adType] = current;
        // After the first ad of a session the count is 1 and the context turns to
        // NonFirstImpression, so the units are told; after the second nothing differs and they are
        // not. A new session is passed on even with an equal context.
        if (previous != current || sessionChanged)
            units.OnSessionOrContextChanged(adType, current, previous, sessionChanged, isAppStart, contextChanged: previous != current);
    }
}
