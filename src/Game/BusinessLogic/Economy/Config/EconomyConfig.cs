using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.CoreBusinessLogic.Economy.Config;

/// <summary>Prices in coins, and the economy variant of this player.</summary>
public readonly record struct EconomyConfig(
    int EconomyVariantType,
    bool AddingNewContent,
    int Tier2CountriesExpMultiplier,
    int CollectionPrice,
    int CollectionItemPrice) : IConfig;
