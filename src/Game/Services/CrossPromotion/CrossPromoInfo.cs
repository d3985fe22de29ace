using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Configuration.Providers;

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
