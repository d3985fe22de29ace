/*
 * Chooses how a banner is kept on the screen, by the refresh mode of its request. The factory just
 * creates the display: the caller then starts it with Display and ends it by disposing it, which
 * destroys the banner.
 */
namespace Orvane.Services;

/// <summary>Keeps a banner on the screen until it is disposed.</summary>
public interface IBannerDisplay : IDisposable
{
    void Display(BannerRequest request);
}

public sealed class BannerDisplayFactory(IBannerManager manager)
{
    public IBannerDisplay Create(BannerRequest request) =>
        ShouldRefreshBannerAfterTime(request.BannerRefreshMode) ? new RefreshableBannerDisplay(manager) : new BasicBannerDisplay(manager);

    /// <summary>
    /// Manual means that the game does the refreshing. Auto and Default get the display that asks
    /// once.
    /// </summary>
    private static bool ShouldRefreshBannerAfterTime(BannerRefreshMode mode) => mode == BannerRefreshMode.Manual;
}

/// <summary>Asks once, and leaves the refreshing to the provider.</summary>
public sealed class BasicBannerDisplay(IBannerManager manager) : OrvaneObject, IBannerDisplay
{
    public void Display(BannerRequest request) => manager.LoadBanner(request);

    protected override void OnDispose()
    {
        manager.DestroyBanner();
        base.OnDispose();
    }
}

/// <summary>Asks again whenever the request's refresh time has passed.</summary>
public sealed class RefreshableBannerDisplay(IBannerManager manager) : OrvaneObject, IBannerDisplay
{
    /// <summary>
    /// Starts the loop in the background and returns without waiting for it.
    /// </summary>
    public void Display(BannerRequest request) => Async.Run(() => DisplayBannersWithRefresh(request));

    protected override void OnDispose()
    {
        manager.HideBanner();
        manager.DestroyBanner();
        base.OnDispose();
    }

    private async Task DisplayBannersWithRefresh(BannerRequest request)
    {
        // Without a positive time the loop would ask again without a pause, so no banner is
        // requested at all.
        if (request.AdRefreshTime <= 0) return;

        var token = Async.CancellationToken;
        while (!token.IsCancellationRequested)
        {
            // Asks first and waits afterwards: with a time of 30, requests go out at 0, 30 and 60.
            manager.LoadOrRefreshBanner(request);
            await Async.Delay(request.AdRefreshTime);
        }
    }
}
