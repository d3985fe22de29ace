/*
 * Blocks reloading of the main scene while a full-screen ad runs, by pairing the manager's start
 * and end events under one source name.
 */
using Orvane.Bootstrap;

namespace Orvane.Services;

/// <summary>The menu is not reloaded under an ad.</summary>
public sealed class BlockReloadingMainSceneByAds : OrvaneObject
{
    private const string Source = "ADS";

    [Inject] private readonly IMainSceneReloaderBlocker blocker = null!;

    public BlockReloadingMainSceneByAds(IAdsStateChange ads)
    {
        ads.OnAnyAdStarted += CreateHandler(() => blocker.BlockReloading(Source));
        ads.OnAnyAdEnded += CreateHandler(() => blocker.UnblockReloading(Source));
    }
}
