using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The mediation SDK as a provider.</summary>
public sealed class MediationProvider(IMediationSdk sdk, IProvidersEventsSender eventsSender, ILifetimeScopeProvider scopes, IClock clock)
    : OrvaneObject, IProvider
{
    private const int EcpmMultiplier = 1000;
    private const float LongestSilence = 10;

    [Inject] private readonly AdsSdkConfig sdkConfig;
    [Inject] private readonly IGdprStatusUpdater gdprStatus = null!;
    [AutoDispose] private IGDPRConsentInfoUseCase? consentInfo;
    private readonly PrefsValue<ConsentFlowUserGeography> storedGeography = new("MaxConsentFlowUserGeography", ConsentFlowUserGeography.Unknown);
    private DateTime startTime;

    public bool IsInitialized { get; private set; }
    public bool IsInitializing { get; private set; }

    public void Initialize(string appId, List<ISubProviderConfig> subProviderConfigs, string userId, bool isAndroid, bool shouldEnableSubproviders)
    {
        IsInitializing = true;
        startTime = clock.UtcTime;
        sdk.Initialized += OnSdkInitialized;
        using (scopes.EnterScope(LifetimeScope.Session)) consentInfo = CreateUseCase<IGDPRConsentInfoUseCase>();
        consentInfo.LogGDPRTryingToDisplay();
        sdk.SetKey(appId);
        sdk.SetUserId(userId);
        sdk.Initialize(sdkConfig);
        Async.RunAfterTime(StopWaitingForConsent, LongestSilence);
    }

    public void SetConsent(bool isConsentGiven) => sdk.SetUserConsent(isConsentGiven);

    public IAdPlacement GetRewarded(IAdPlacementInfo info)
    {
        using (scopes.EnterScope(LifetimeScope.Session))
            return new Placement(new MediationRewardedDownloader(sdk.Rewarded, info, eventsSender, EcpmMultiplier));
    }

    public IAdPlacement GetInterstitial(IAdPlacementInfo info)
    {
        using (scopes.EnterScope(LifetimeScope.Session))
            return new Placement(new MediationInterstitialDownloader(sdk.Interstitial, info, eventsSender, EcpmMultiplier));
    }

    protected override void OnDispose()
    {
        IsInitializing = false;
        sdk.Initialized -= OnSdkInitialized;
        base.OnDispose();
    }

    /// <summary>The first art and the menu's popups wait for consent: for a player who reads, but not for an SDK that says nothing.</summary>
    private void StopWaitingForConsent()
    {
        if (IsInitialized) return;

        if (sdk.IsConsentFormOpen) Async.RunAfterTime(StopWaitingForConsent, LongestSilence);
        else gdprStatus.ChangeGdprStatus(true);
    }

    private void OnSdkInitialized(ConsentFlowUserGeography geography) => MainThread.Run(() =>
    {
        if (!IsInitializing) return;

        sdk.Initialized -= OnSdkInitialized;
        OVL.Info($"Mediation SDK initialization completed. Geography: {geography}");
        storedGeography.Value = geography;
        (IsInitialized, IsInitializing) = (true, false);
        consentInfo!.OnConsentDialogDismissed("GoogleCMPAccepted");
        eventsSender.OnProviderInitialized(AdProviderType.Max, (clock.UtcTime - startTime).TotalSeconds);
        consentInfo.LogConsentFlowUserGeography(geography.ToString());
        if (geography == ConsentFlowUserGeography.Gdpr) consentInfo.TryLogInitInfoGDPRData();
    });
}
