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
}

public enum Platform
{
    Android = 0,
    IOS = 1,
}
