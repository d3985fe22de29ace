/*
 * Builds the downloader for one ad request from the current mediation config. The config names the
 * waterfall and bidding placements, and each becomes a provider's placement object before the
 * downloader gets both lists.
 */
namespace Orvane.Services;

public interface IAdDownloadersFactory
{
    /// <summary>For one request; the caller disposes it.</summary>
    IAdDownloader Generate(AdType adType, string placementID, string requestID);
}

public sealed class DownloadersFactory(
    IMediationConfigProvider configProvider, IOrvaneAdsMediationEventsHandler eventsHandler, IProviderSupplier providers,
    IAdsWaterfallEventsSender waterfallEventsSender) : OrvaneObject, IAdDownloadersFactory
{
    [Inject] private readonly ILifetimeScopeProvider scopes = null!;

    public IAdDownloader Generate(AdType adType, string placementID, string requestID)
    {
        var config = configProvider.GetCurrentConfig();
        var waterfall = config.GetAdPlacements(adType, placementID);
        using (scopes.EnterScope(LifetimeScope.Session))
        {
            // The lists are filled right here, so the providers are called while the session scope
            // is still open.
            var placements = GeneratePlacements(adType, waterfall.WaterfallPlacements);
            var bidding = GeneratePlacements(adType, waterfall.BiddingPlacements);
            // Bidding goes before the waterfall, and both lists have the same type, so the
            // compiler would not notice a swap.
            return new WaterfallDownloader(
                requestID, placementID, adType, bidding, placements, eventsHandler, config.Version, config.Variant, waterfallEventsSender);
        }
    }

    /// <summary>
    /// Keeps the order of the config, which the waterfall follows, and drops entries that give
    /// null, as those of other ad types do.
    /// </summary>
    private List<ISafeAdPlacement> GeneratePlacements(AdType adType, IEnumerable<IAdPlacementInfo> infos) =>
        [.. infos.Select(info => GeneratePlacement(adType, info)).OfType<ISafeAdPlacement>()];

    private ISafeAdPlacement? GeneratePlacement(AdType adType, IAdPlacementInfo info) => adType switch
    {
        AdType.Interstitial => providers.GetSafeProviderSDK(info.Provider).GetInterstitial(info),
        AdType.RewardedVideo => providers.GetSafeProviderSDK(info.Provider).GetRewarded(info),
        _ => null,
    };
}
