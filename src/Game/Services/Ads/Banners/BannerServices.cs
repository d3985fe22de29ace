/*
 * Creates the banner manager and initializer and starts them once two conditions hold: the main
 * scene has loaded, and the ads plugin has reported in, timed out or been overruled by the scene's
 * exit. Each of these signals sets its flag and calls TryInitBanners, so they may come in any
 * order. The start registers the providers, checks the configured one and then gives the
 * initializer its request builder.
 */
namespace Orvane.Services;

/// <summary>Starts the banners once the menu is there and the ads have had their time to start.</summary>
public sealed class BannerServices : OrvaneObject, IBannerService
{
    private const int ADS_CONFIG_INITIALIZE_TIMEOUT_SECONDS = 5;

    [Inject] private readonly IAdsManager adsManager = null!;
    [Inject] private readonly IBannerVisibilityManager visibility = null!;
    [Inject] private readonly AdsBannerConfig _adsBannerConfig;
    private bool _adsConfigInitialized;
    private bool _mainSceneFullyLoaded;
    private bool _initialized;

    public BannerServices()
    {
        var safeMode = new SafeModeStatePersistentContainer();
        // The lambda reads OnImpression at each call, so a source assigned later is the one that
        // gets the eCPM.
        BannerManager = new BannerManager(safeMode, ecpm => OnImpression.Invoke(ecpm));
        BannerInitializer = new BannerInitializer(safeMode);
        if (!_adsBannerConfig.AreBannersEnabled) visibility.AddHideReason(HideBannerReason.SkuDisabled);

        adsManager.AdsPlugin.OnPluginInitialized += CreateHandler(OnAdsConfigInitialized);
        Async.RunAfterTime(ForceIgnoringAdsInitialization, ADS_CONFIG_INITIALIZE_TIMEOUT_SECONDS);
    }

    public OrvaneEventSource<float> OnImpression { get; set; } = new();
    public BannerManager BannerManager { get; }
    public BannerInitializer BannerInitializer { get; }
    public bool BannersDisabled { get; set; }

    public void SetBannersDisabled(bool disabled)
    {
        // The flag is kept beside the hide reason because GameplayBannersController resets the
        // visibility manager and then adds the reason again from it.
        BannersDisabled = disabled;
        if (disabled) visibility.AddHideReason(HideBannerReason.DebugDisabled);
        else visibility.RemoveHideReason(HideBannerReason.DebugDisabled);
    }

    public void OnMainSceneFullyLoaded()
    {
        _mainSceneFullyLoaded = true;
        TryInitBanners();
    }

    public void OnMainSceneExiting() => ForceIgnoringAdsInitialization();

    protected override void OnDispose()
    {
        BannerManager.Dispose();
        base.OnDispose();
    }

    private void ForceIgnoringAdsInitialization() => OnAdsConfigInitialized();

    private void OnAdsConfigInitialized()
    {
        _adsConfigInitialized = true;
        TryInitBanners();
    }

    private void TryInitBanners()
    {
        // With the scene loaded after 3 seconds and the plugin ready after 7, the timeout starts
        // the banners at 5 and the later signal stops here.
        if (!_adsConfigInitialized || !_mainSceneFullyLoaded || _initialized) return;

        // Set before the attempt, so a start that fails is not tried again by a later signal.
        _initialized = true;
        try
        {
            BannerManager.RegisterProviders();
        }
        catch (AppIdException missing)
        {
            // The menu is waiting for this call to end before it takes the loading screen away.
            OVL.Warning($"Banners stay off. {missing.Message}");
            return;
        }

        var provider = _adsBannerConfig.BannerProviderType;
        if (BannerManager.ValidateProviders([provider]))
        {
            BannerInitializer.Initialize(new BannerRequestBuilder(_adsBannerConfig));
            return;
        }

        var message = $"Banners are not initialized, provider {provider} are not registered";
        if (provider == BannerProviderType.AdMob) OVL.Warning(message);
        else OVL.Fatal(message);
    }
}
