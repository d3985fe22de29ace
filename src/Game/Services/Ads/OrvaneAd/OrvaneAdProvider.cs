/*
 * Answers the mediation's requests for placements without a network behind it. A rewarded
 * placement gets its own client, but the clients share one screen and one settings object; an
 * interstitial placement gets a downloader that has nothing to offer. The provider also takes the
 * store clicks from the shared screen and opens the store with the configured referrer.
 */
namespace Orvane.Services;

/// <summary>Serves every rewarded video from one film of our own, on devices that the mediation would be too much for.</summary>
public sealed class OrvaneAdProvider(ILifetimeScopeProvider scopes, OrvaneAdConfig config) : OrvaneObject, IProvider
{
    [Inject] private readonly IOrvaneAds screen = null!;
    [Inject] private readonly IAppOpener appOpener = null!;
    private readonly OrvaneAdsConfig settings = new(new OrvaneAdsResultProvider());
    /// <summary>
    /// The clients pass on the event source of the one shared screen. Joining it for a second
    /// placement would open the store twice on one click, so the first placement does it for them
    /// all.
    /// </summary>
    private bool listensToStoreButton;

    /// <summary>
    /// There is nothing to set up, so the provider counts as ready from the start and Initialize is
    /// empty.
    /// </summary>
    public bool IsInitialized => true;
    public bool IsInitializing => false;

    public void Initialize(string appId, List<ISubProviderConfig> subProviderConfigs, string userId, bool isAndroid, bool shouldEnableSubproviders) { }

    public void SetConsent(bool isConsentGiven) { }

    public IAdPlacement GetRewarded(IAdPlacementInfo info)
    {
        var client = new RewardedOrvaneClient(screen, settings);
        if (!listensToStoreButton) client.OnAppStoreButtonClicked.Join(CreateHandler<GameplaySkuType>(OpenStore));
        listensToStoreButton = true;
        // The placement and its downloader are created within the session scope, whichever scope
        // the caller is in.
        using (scopes.EnterScope(LifetimeScope.Session)) return new Placement(new OrvaneRewardedDownloader(client, info, config));
    }

    public IAdPlacement GetInterstitial(IAdPlacementInfo info)
    {
        using (scopes.EnterScope(LifetimeScope.Session)) return new Placement(new OrvaneInterstitialDownloader());
    }

    private void OpenStore(GameplaySkuType gameplay) => appOpener.OpenStore(gameplay, config.ReferrerSource);
}

/// <summary>Has the numbers of <see cref="AdNotReadyReason"/>.</summary>
public enum OrvaneAdNotReadyReason
{
    /// <summary>
    /// LoadAd casts these values by number, so a number changed here would report another reason to
    /// the mediation.
    /// </summary>
    UnsupportedError = 0,
    NoConnection = 1,
    NoFill = 2,
    WaterfallEmpty = 3,
    TechError = 4,
    Disabled = 5,
    PlacementInactive = 6,
    StillDownloading = 7,
    PluginNotInitialized = 8,
}

public interface IOrvaneAdsResultProvider
{
    bool GetSuccess();
    OrvaneAdNotReadyReason GetAdNotReadyReason();
    string GetErrorMessage(OrvaneAdNotReadyReason reason);
}

public sealed class OrvaneAdsResultProvider : IOrvaneAdsResultProvider
{
    public bool GetSuccess() => true;

    /// <summary>
    /// As GetSuccess is true, LoadAd asks for this reason when the video is not on the device and
    /// could not be fetched.
    /// </summary>
    public OrvaneAdNotReadyReason GetAdNotReadyReason() => OrvaneAdNotReadyReason.PlacementInactive;

    public string GetErrorMessage(OrvaneAdNotReadyReason reason) => "[OrvaneAds] - Placement Inactive";
}

public interface IOrvaneAdsConfig
{
    IOrvaneAdsResultProvider GetOrvaneAdsResultProvider();
}

public sealed class OrvaneAdsConfig(IOrvaneAdsResultProvider resultProvider) : IOrvaneAdsConfig
{
    public IOrvaneAdsResultProvider GetOrvaneAdsResultProvider() => resultProvider;
}
