using Orvane.BusinessLogic;
using Orvane.Engine;
using GiftPlatform = Orvane.BusinessLogic.Platform;

namespace Orvane.Configuration.Providers;

public sealed class UserGift(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<UserGiftConfig>(providers)
{
    private const string ENV_KEY = "USER_GIFT";

    protected override UserGiftConfig Create()
    {
        var sku = GetSku();
        var grant = Assets.Need<GiftGrantConfiguration>("GiftGrantConfiguration");
        return new UserGiftConfig(
            sku,
            Platform.IsAndroidDevice ? GiftPlatform.Android : GiftPlatform.IOS,
            grant.DecryptKey,
            Environment.GetHost(ENV_KEY),
            grant.GameID.FirstOrDefault(game => game.SKU == sku)?.GameId,
            grant.GiftsVersionSupported,
            Environment.GetApiKey(ENV_KEY));
    }

    private GameSKU GetSku()
    {
        switch (GameplayType)
        {
            case GameplayType.Coloring: return GameSKU.PelmoraColoring;
            case GameplayType.Jigsaw: return GameSKU.PelmoraJigsaw;
            case GameplayType.BlockJigsaw: return GameSKU.BlockJigsaw;
            case GameplayType.DiamondPainting or GameplayType.CrossStitch: return GameSKU.DiamondPainting;
            default:
                OVL.Error($"Unknown gameplay type: {GameplayType}");
                return GameSKU.PelmoraColoring;
        }
    }
}
