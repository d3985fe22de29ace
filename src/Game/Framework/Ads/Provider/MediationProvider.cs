using Orvane.Engine;

namespace Orvane.Framework;

/// <summary>The mediation SDK as a provider.</summary>
public sealed class MediationProvider(IMediationSdk sdk, IProvidersEventsSender eventsSender, ILifetimeScopeProvider scopes, IClock clock) : IProvider
{
    private const int EcpmMultiplier = 1000;

    private readonly PrefsValue<ConsentFlowUserGeography> storedGeography = new("MaxConsentFlowUserGeography", ConsentFlowUserGeography.Unknown);
    private IGDPRConsentInfoUseCase? consentInfo;
    private DateTime startTime;

    public bool IsInitialized { get; private set; }
    public bool IsInitializing { get; private set; }

    public void Initialize(string appId, List<ISubProviderConfig> subProviderConfigs, string userId, bool isAndroid, bool shouldEnableSubproviders)
    {
        IsInitializing = true;
        startTime = clock.UtcTime;
        sdk.Initialized += OnInitialized;
        var useCases = Orl.Get<IUseCaseProvider>()!;
        using (scopes.EnterScope(LifetimeScope.Session))
            if (useCases.IsRegistered(typeof(IGDPRConsentInfoUseCase))) consentInfo = useCases.CreateInstance<IGDPRConsentInfoUseCase>();

        consentInfo?.LogGDPRTryingToDisplay();
        sdk.SetKey(appId);
        sdk.SetUserId(userId);
        sdk.Initialize();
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

    public void Dispose()
    {
        sdk.Initialized -= OnInitialized;
        consentInfo?.Dispose();
    }

    private void OnInitialized(ConsentFlowUserGeography geography)
    {
        sdk.Initialized -= OnInitialized;
        OVL.Info($"Mediation SDK initialization completed. Geography: {geography}");
        storedGeography.Value = geography;
        IsInitialized = true;
        IsInitializing = false;
        consentInfo?.OnConsentDialogDismissed("GoogleCMPAccepted");
        eventsSender.OnProviderInitialized(AdProviderType.Max, (clock.UtcTime - startTime).TotalSeconds);
        consentInfo?.LogConsentFlowUserGeography(geography.ToString());
        if (geography == ConsentFlowUserGeography.Gdpr) consentInfo?.TryLogInitInfoGDPRData();
    }
}
