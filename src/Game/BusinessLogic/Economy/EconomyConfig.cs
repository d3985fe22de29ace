namespace Orvane.BusinessLogic;

/// <summary>Prices in coins, and the economy variant of this player.</summary>
public readonly record struct EconomyConfig(
    int EconomyVariantType,
    bool AddingNewContent,
    int Tier2CountriesExpMultiplier,
    int CollectionPrice,
    int CollectionItemPrice) : IConfig;
