using Orvane.Engine;

namespace Orvane.BusinessLogic;

/// <summary>What the game and the tool that creates gifts have to agree on.</summary>
public sealed class GiftGrantConfiguration : DataAsset
{
    [Field] public string GiftGrantUrl { get; private set; } = "";
    [Field] public string DecryptKey { get; private set; } = "";
    [Field] public List<GameID> GameID { get; private set; } = [];
    [Field] public string ClaimAPIKey { get; private set; } = "";
    [Field] public int GiftsVersionSupported { get; private set; }
    [Field] public List<SkuOptions> SkuOptions { get; private set; } = [];

    public SkuOptions? GetSkuOptions(GameSKU sku) => SkuOptions.Find(options => options.SKU == sku);
}

/// <summary>The name of an application on the gift backend.</summary>
public sealed class GameID
{
    [Field] public GameSKU SKU { get; private set; }
    [Field("Id")] public string GameId { get; private set; } = "";
}

public sealed class SkuOptions
{
    [Field] public GameSKU SKU { get; private set; }

    /// <summary>Gifts for the application may raise the player's level.</summary>
    [Field] public bool LevelSupport { get; private set; }
}
