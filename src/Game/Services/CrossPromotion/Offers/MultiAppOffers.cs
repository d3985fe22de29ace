using Orvane.Engine;
using Orvane.UI;

namespace Orvane.Services;

/// <inheritdoc cref="IMultiAppOfferSpawner"/>
[AutoRegister]
public sealed class MultiAppOffers : OrvaneObject, IMultiAppOfferSpawner
{
    private const string Placement = nameof(PlacementType.HomeTab);

    [Inject] private readonly ICrossPromoOfferProvider offerProvider = null!;
    [Inject] private readonly HomeTabConfig config;
    [Inject] private readonly ICrossPromoReporter reporter = null!;
    [Inject] private readonly IControllersProvider controllers = null!;

    public List<ISpawnedOffer> SpawnCurrentAppOffers(Node spawnPlace)
    {
        if (!config.IsDailyOfferAvailable) return [];

        var controller = controllers.Create<ICurrentDailyOfferController>();
        controller.Show(SpawnView<OfferWithArtView>("OfferOfToday", spawnPlace));
        return [controller];
    }

    public SpawnResult SpawnMultiAppOffers(Node spawnPlace)
    {
        List<ISpawnedOffer> tiles = [];
        foreach (var offer in offerProvider.GetOffers(PlacementType.HomeTab).GetValueOrDefault([]))
        {
            if (SpawnOffer(offer, spawnPlace) is not { } tile)
            {
                OVL.Info("Failed to spawn offer: " + offer.OfferType);
                continue;
            }

            reporter.ReportOfferDisplayed(offer.OfferType.ToString(), Placement);
            tiles.Add(tile);
        }

        if (tiles.Count == 0) reporter.ReportNoOffersDisplayed(Placement);
        return new SpawnResult(tiles);
    }

    private static T SpawnView<T>(string template, Node spawnPlace) where T : Component => Assets.Need<Template>(template).Instantiate<T>(spawnPlace);

    private ISpawnedOffer? SpawnOffer(CrossPromoOffer offer, Node spawnPlace)
    {
        switch (offer.OfferType)
        {
            case OfferType.FeaturedGalleryBigTile:
                var withCollection = controllers.Create<IOfferWithCollectionController>();
                withCollection.Show(SpawnView<OfferWithCollectionView>("OfferWithCollection", spawnPlace), offer);
                return withCollection;
            case OfferType.DailyPictureClaimSmallTile:
                var withArt = controllers.Create<IOfferWithArtController>();
                withArt.Show(SpawnView<OfferWithArtView>("OfferWithArt", spawnPlace), offer);
                return withArt;
            case OfferType.BigTileAppOpener:
                var withInstall = controllers.Create<IBigTileAppOpenerOfferController>();
                withInstall.Show(SpawnView<OfferWithInstallView>("OfferWithInstall", spawnPlace), offer);
                return withInstall;
            default:
                return null;
        }
    }
}
