using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Which offers of sibling applications may stand where, and who hands them out.</summary>
public record struct CrossPromoConfig(
    IReadOnlyDictionary<PlacementType, IReadOnlyList<OfferType>> AvailableOffers,
    string AppID,
    string Platform,
    string GetOfferEndpoint,
    string GetOfferApiKey,
    string RegisterActivityEndpoint,
    string RegisterActivityApiKey,
    string InstallOfferClaimedURL,
    bool IsCrossPromoEnabled) : IConfig;

public enum PlacementType
{
    ArtFinishPopup = 0,
    HomeTab = 1,
    MarowenTab = 2,
    MultiAppEasyAccess = 3,
}

public enum OfferType
{
    SmallTileAppOpener = 1,
    BigTileAppOpener = 2,
    DailyPictureClaimSmallTile = 3,
    InstallBonusSmallTile = 4,
    FeaturedGallerySmallTile = 5,
    FeaturedGalleryBigTile = 6,
    BonusClaimSmallTile = 7,
    DailyAndClaimBonusMicro = 8,
}

public sealed class CrossPromoInfo(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<CrossPromoConfig>(providers)
{
    private const string EnvironmentKey = "CROSS_PROMO";

    protected override CrossPromoConfig Create()
    {
        var promotion = Environment.GetHost(EnvironmentKey) + "/api/v1/cross_promo/";
        return new CrossPromoConfig(
            Assets.Need<AvailableCrossPromoOffersDB>("DBs/AvailableCrossPromoOffersDB").AvailableOffers,
            Application.AppID,
            Platform.PlatformName,
            promotion + "get_offer",
            Environment.GetApiKey(EnvironmentKey),
            promotion + "register_activity",
            Environment.GetApiKey("CROSS_PROMO_REGISTER_ACTIVITY"),
            promotion + "is_install_offer_claimed",
            SKU.IsCrossPromoEnabled);
    }
}
