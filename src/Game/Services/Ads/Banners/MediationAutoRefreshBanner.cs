/*
 * Turns banner requests into calls on the mediation SDK and the SDK's results into provider
 * events. LoadBanner creates the ad unit and a MediationBannerDisplayer, whose callbacks lead to
 * LoadSuccess or LoadFailure. _bannerDisplayer and _currentBanner together hold the state: both
 * are set while a banner is in use, only the displayer after a failed load, and neither after
 * DestroyBanner. Show and hide calls depend on the banner, new loads on the displayer.
 */
using Orvane.Engine.Drawing;

namespace Orvane.Services;

/// <summary>A source of banners.</summary>
public interface IBannerProvider : IDisposable
{
    OrvaneEventSource<BannerLoadingSuccess> OnBannerLoaded { get; set; }
    OrvaneEventSource<BannerLoadingError> OnBannerLoadingFailed { get; set; }
    OrvaneEventSource<Banner> OnBannerShow { get; set; }
    OrvaneEventSource<Banner> OnBannerHide { get; set; }

    void LoadBanner(BannerRequest request);
    void DestroyBanner();
    void ShowBanner();
    void HideBanner();
}

/// <summary>The SDK's banner, which refreshes itself. After a failed load it takes no request until it has been destroyed.</summary>
public sealed class MediationAutoRefreshBanner : OrvaneObject, IBannerProvider
{
    private readonly IBannerAds sdk = IMediationSdk.Find().Banner;
    private readonly IProvidersEventsSender _providersEventsSender;
    private IBannerDisplayer? _bannerDisplayer;
    private BannerRequest _bannerRequest = BannerRequest.Empty;
    private Banner? _currentBanner;

    private MediationAutoRefreshBanner(IProvidersEventsSender eventsSender) => _providersEventsSender = eventsSender;

    public OrvaneEventSource<BannerLoadingSuccess> OnBannerLoaded { get; set; } = new();
    public OrvaneEventSource<BannerLoadingError> OnBannerLoadingFailed { get; set; } = new();
    public OrvaneEventSource<Banner> OnBannerShow { get; set; } = new();
    public OrvaneEventSource<Banner> OnBannerHide { get; set; } = new();

    /// <summary>Starts the SDK first, so that nothing is left half made when that fails.</summary>
    public static MediationAutoRefreshBanner Create(IProviderManager providerManager, IProvidersEventsSender eventsSender)
    {
        // The constructor looks the SDK up in a field initializer, so it must not run before this
        // call has succeeded.
        providerManager.InitializeProvider(AdProviderType.Max);
        return new MediationAutoRefreshBanner(eventsSender);
    }

    public void LoadBanner(BannerRequest request)
    {
        // A displayer, even one whose load failed, blocks the request until DestroyBanner clears
        // it.
        if (_bannerDisplayer is not null) return;

        _bannerRequest = request;
        // Needs at least one placement; the later ones are not loaded here.
        var adUnitId = request.WaterfallPlacements[0];
        _currentBanner = new Banner(request.Position);
        OVL.Info($"Using the standard banner of the mediation SDK for {adUnitId}");
        sdk.Create(adUnitId, request.Position);
        sdk.SetBackgroundColor(adUnitId, Color.White);
        sdk.StartAutoRefresh(adUnitId);

        var displayer = UsingObjectScope(() => new MediationBannerDisplayer(sdk, adUnitId, request, _providersEventsSender));
        _currentBanner.Size = displayer.GetSize();
        displayer.OnAdLoaded += LoadSuccess;
        displayer.OnAdOpening += Banners.AdClicked.LogEvent;
        displayer.OnAdFailedToLoad += LoadFailure;
        _bannerDisplayer = displayer;
    }

    public void ShowBanner()
    {
        if (_currentBanner is null) return;

        _bannerDisplayer?.Show();
        OnBannerShow.Invoke(_currentBanner);
    }

    public void HideBanner()
    {
        if (_currentBanner is null) return;

        _bannerDisplayer?.Hide();
        OnBannerHide.Invoke(_currentBanner);
    }

    public void DestroyBanner()
    {
        DestroyDisplayer();
        _bannerDisplayer = null;
        // After a failed load the banner is already null and its hide has been reported, so it is
        // not reported twice.
        if (_currentBanner is not null) OnBannerHide.Invoke(_currentBanner);
        _currentBanner = null;
    }

    protected override void OnDispose()
    {
        DestroyDisplayer();
        base.OnDispose();
    }

    private void DestroyDisplayer()
    {
        // Dispose comes first to take the displayer off the SDK's events, so that it no longer
        // listens when the ad unit is destroyed.
        _bannerDisplayer?.Dispose();
        _bannerDisplayer?.Destroy();
    }

    private void LoadSuccess(IBannerDisplayer displayer, double revenue)
    {
        if (_currentBanner is not { } banner)
        {
            OVL.Fatal("Current banner is null, but it should be initialized.");
            return;
        }

        // Loaded has to come before Show: BannerManager sets CurrentBanner in the first, and its
        // listeners may read it in the second.
        OnBannerLoaded.Invoke(new BannerLoadingSuccess(displayer.CurrentBannerRequest, banner, displayer.IssuedPlacement));
        OnBannerShow.Invoke(banner);
    }

    private void LoadFailure(object sender, string? message)
    {
        if (string.IsNullOrEmpty(message)) message = "Failed to Load Banner";
        // Without a displayer there is no ad unit id to name, so the request's PlacementName takes
        // its place.
        if (_bannerDisplayer is not { } displayer)
        {
            OnBannerLoadingFailed.Invoke(new BannerLoadingError(_bannerRequest, message, _bannerRequest.PlacementName));
            return;
        }

        OnBannerLoadingFailed.Invoke(new BannerLoadingError(displayer.CurrentBannerRequest, message, displayer.IssuedPlacement));
        // Has to run while _currentBanner is still set, or OnBannerHide would not be raised and
        // the room would stay taken.
        HideBanner();
        _currentBanner = null;
        DestroyDisplayer();
    }
}
