/*
 * Keeps one banner view for each ad unit and turns its loads and clicks into events of the SDK.
 * Create opens a view, which stays hidden until Show, and starts its first load; StartAutoRefresh
 * lets the view ask for more. Each load waits in Fetch and then changes the view or reports the
 * error.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Services;

namespace Orvane.Platform.Ads;

/// <summary>The banners, each an invitation to a sister game.</summary>
internal sealed class BannerAds(LocalMediationSdk sdk) : IBannerAds
{
    private readonly Dictionary<string, BannerView> banners = [];

    public event Action<SdkAdEvent>? Happened;

    public float ScreenDensity => Screen.Density;

    public float GetAdaptiveHeight(float width) => BannerView.Height / ScreenDensity;

    public void Create(string adUnitId, BannerPosition position)
    {
        if (!sdk.Listens || banners.ContainsKey(adUnitId)) return;

        var banner = banners[adUnitId] = PlatformViews.Open<BannerView>("Prefabs/Ads/Banner");
        banner.Place(position, onClicked: () => sdk.Tell(Happened, SdkAdEventKind.Clicked, adUnitId));
        _ = Load(adUnitId, banner);
    }

    public void SetBackgroundColor(string adUnitId, Color color) => Find(adUnitId)?.SetBackground(color);

    public void StartAutoRefresh(string adUnitId)
    {
        // Until this is set the view's timer runs without effect. Each refresh is a full load with
        // its own events, so it reports revenue again.
        if (Find(adUnitId) is { } banner) banner.OnRefreshDue = () => _ = Load(adUnitId, banner);
    }

    public void Show(string adUnitId) => Find(adUnitId)?.SetShown(true);

    public void Hide(string adUnitId) => Find(adUnitId)?.SetShown(false);

    public void Destroy(string adUnitId)
    {
        Find(adUnitId)?.Node.SafeDestroy();
        banners.Remove(adUnitId);
    }

    /// <summary>
    /// A view whose node is already destroyed counts as absent, so callers need not check for it.
    /// </summary>
    private BannerView? Find(string adUnitId) => banners.GetValueOrDefault(adUnitId) is { IsDestroyed: false } banner ? banner : null;

    private async Task Load(string adUnitId, BannerView banner)
    {
        var error = await sdk.Fetch();
        // The banner may have been destroyed or replaced during the wait; such a load ends without
        // an event.
        if (Find(adUnitId) != banner) return;
        if (error is not null)
        {
            sdk.Tell(Happened, SdkAdEventKind.LoadFailed, adUnitId, error);
            return;
        }

        banner.InviteToNextGame();
        sdk.Tell(Happened, SdkAdEventKind.Loaded, adUnitId);
        sdk.Tell(Happened, SdkAdEventKind.RevenuePaid, adUnitId);
    }
}
