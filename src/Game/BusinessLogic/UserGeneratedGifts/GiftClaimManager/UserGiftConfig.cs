using Orvane.Configuration;
using Orvane.Engine;
using GiftPlatform = Orvane.BusinessLogic.Platform;

namespace Orvane.BusinessLogic;

/// <summary>How this application names itself to the gift backend, and how it opens a gift.</summary>
/// <param name="Version">Newest form of a gift that this build understands.</param>
public record struct UserGiftConfig(
    GameSKU SKU,
    Platform Platform,
    string DecryptKey,
    string Url,
    string? GameID,
    int Version,
    string ClaimApiKey) : IConfig;

/// <summary>The applications of the family as gifts know them. 2 is free.</summary>
public enum GameSKU
{
    PelmoraColoring = 0,
    PelmoraJigsaw = 1,
    BlockJigsaw = 3,
    DiamondPainting = 4,
    CrossStitch = 5,
}

public enum Platform
{
    Android = 0,
    IOS = 1,
}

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
            case GameplayType.DiamondPainting: return GameSKU.DiamondPainting;
            case GameplayType.CrossStitch: return GameSKU.CrossStitch;
            default:
                OVL.Error($"Unknown gameplay type: {GameplayType}");
                return GameSKU.PelmoraColoring;
        }
    }
}
