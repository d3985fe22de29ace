/*
 * Picks the provider for a request and passes load, show, hide and destroy calls on to it, while
 * IsBannerVisible and CurrentBanner follow what the provider's events report. RegisterProviders
 * has to run first, since it fills the provider table and attaches the handlers. A load then comes
 * back through OnLoaded, which asks the visibility manager whether the banner may show, and
 * OnShown and OnHidden tell the listeners of the outcome. At other times the visibility manager's
 * own events call HideBanner and ShowBanner.
 */
namespace Orvane.Services;

/// <summary>The one banner there can be.</summary>
public interface IBannerManager
{
    OrvaneEventSource<Banner> OnBannerShow { get; set; }
    OrvaneEventSource<Banner> OnBannerHide { get; set; }
    bool IsBannerVisible { get; }
    Banner? CurrentBanner { get; }

    void LoadBanner(BannerRequest request);
    void LoadOrRefreshBanner(BannerRequest request);
    void DestroyBanner();
    void HideBanner();
}

/// <summary>Has a provider load the banner, and shows it while no reason stands against that.</summary>
public sealed class BannerManager : OrvaneObject, IBannerManager
{
    [Inject] private readonly IBannerVisibilityManager visibility = null!;
    [Inject] private readonly IProvidersEventsSender eventsSender = null!;
    [Inject] private readonly ILifetimeScopeProvider scopes = null!;
    private readonly Dictionary<BannerProviderType, IBannerProvider> _bannerProviders = [];
    private readonly ISafeModeStateProvider safeMode;
    private readonly Action<float> _onImpression;
    private IBannerProvider? _currentProvider;
    /// <summary>
    /// Once LoadOrRefreshBanner has set this, OnHidden no longer raises OnBannerHide, so listeners
    /// such as UIBannerMover keep the room they made.
    /// </summary>
    private bool _reloadBanner;

    public BannerManager(ISafeModeStateProvider safeMode, Action<float> onImpression)
    {
        (this.safeMode, _onImpression) = (safeMode, onImpression);
        // The injected fields are used here already, so the base constructor has to have filled
        // them.
        visibility.OnHide += CreateHandler(HideBanner);
        visibility.OnShow += CreateHandler<bool>(ShowBanner);
    }

    public OrvaneEventSource<Banner> OnBannerShow { get; set; } = new();
    public OrvaneEventSource<Banner> OnBannerHide { get; set; } = new();
    public bool IsBannerVisible { get; private set; }
    public Banner? CurrentBanner { get; private set; }

    /// <summary>
    /// Gives the enum's zero value when no provider is current, because FirstOrDefault then returns
    /// an empty pair.
    /// </summary>
    private BannerProviderType CurrentProviderType => _bannerProviders.FirstOrDefault(known => known.Value == _currentProvider).Key;

    /// <exception cref="AppIdException">The SDK has no key to start with.</exception>
    public void RegisterProviders()
    {
        if (safeMode.IsSafeMode) return;

        using (scopes.EnterScope(LifetimeScope.Session))
            _bannerProviders[BannerProviderType.Max] = MediationAutoRefreshBanner.Create(GetDependency<IProviderManager>(), eventsSender);

        foreach (var provider in _bannerProviders.Values)
        {
            provider.OnBannerLoaded += CreateHandler<BannerLoadingSuccess>(OnLoaded);
            provider.OnBannerLoadingFailed += CreateHandler<BannerLoadingError>(OnLoadingFailed);
            provider.OnBannerShow += CreateHandler<Banner>(OnShown);
            provider.OnBannerHide += CreateHandler<Banner>(OnHidden);
        }
    }

    /// <summary>
    /// In safe mode this is true although nothing has been registered. Otherwise All stops at the
    /// first missing type, so only that one is logged.
    /// </summary>
    public bool ValidateProviders(IEnumerable<BannerProviderType> types) => safeMode.IsSafeMode || types.All(IsRegistered);

    public void LoadBanner(BannerRequest request)
    {
        // Throws KeyNotFoundException for a type that RegisterProviders has not put in the table.
        _currentProvider = _bannerProviders[request.ProviderType];
        _currentProvider.LoadBanner(request);
    }

    public void LoadOrRefreshBanner(BannerRequest request)
    {
        _reloadBanner = true;
        LoadBanner(request);
    }

    public void ShowBanner(bool forceShow)
    {
        if (CurrentBanner is null) HideBanner();
        else if (!IsBannerVisible || forceShow) _currentProvider?.ShowBanner();
    }

    public void HideBanner()
    {
        if (IsBannerVisible) _currentProvider?.HideBanner();
    }

    public void DestroyBanner()
    {
        // The provider goes first: it raises OnBannerHide from inside this call, so listeners are
        // told while CurrentBanner is still set.
        _currentProvider?.DestroyBanner();
        (CurrentBanner, _currentProvider) = (null, null);
    }

    protected override void OnDispose()
    {
        foreach (var provider in _bannerProviders.Values) provider.Dispose();
        base.OnDispose();
    }

    private bool IsRegistered(BannerProviderType type)
    {
        if (_bannerProviders.ContainsKey(type)) return true;

        var message = $"Banner provider {type} is not registered";
        if (type == BannerProviderType.AdMob) OVL.Warning(message);
        else OVL.Error(message);
        return false;
    }

    private void OnLoaded(BannerLoadingSuccess success)
    {
        if (success.Banner is not { } banner) return;

        Banners.AdLoaded.LogEvent(success.IssuedPlacement, success.BannerRequest, CurrentProviderType);
        (CurrentBanner, IsBannerVisible) = (banner, true);
        OVL.Debug($"Loaded banner with size: {banner.Size.Width}x{banner.Size.Height}");
        // IsBannerVisible is true by now, so without forceShow ShowBanner would skip the provider.
        if (visibility.BannerCanBeVisible()) ShowBanner(forceShow: true);
        else OnHidden(banner);
        // The placement must be a key of ECPMs. Both request builders make the keys from the same
        // list whose first entry becomes IssuedPlacement.
        _onImpression(success.BannerRequest.ECPMs[success.IssuedPlacement]);
    }

    private void OnLoadingFailed(BannerLoadingError error)
    {
        IsBannerVisible = false;
        OVL.Warning($"Could not load banner. Error: {error.Message}");
        Banners.AdLoadingFailed.LogEvent(error.IssuedPlacement, error.BannerRequest, CurrentProviderType, error.Message);
    }

    private void OnShown(Banner banner)
    {
        // The provider says so after every load, also of a banner that nobody can see.
        if (!visibility.BannerCanBeVisible()) return;

        IsBannerVisible = true;
        OnBannerShow.Invoke(banner);
    }

    private void OnHidden(Banner banner)
    {
        IsBannerVisible = false;
        if (!_reloadBanner) OnBannerHide.Invoke(banner);
    }
}
