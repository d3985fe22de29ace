using Orvane.Configuration;

namespace Orvane.BusinessLogic;

/// <summary>Prices in coins, and the economy variant of this player.</summary>
public readonly record struct EconomyConfig(
    int EconomyVariantType,
    bool AddingNewContent,
    int Tier2CountriesExpMultiplier,
    int CollectionPrice,
    int CollectionItemPrice) : IConfig;

public sealed class EconomyConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<EconomyConfig>(providers)
{
    protected override EconomyConfig Create() => new(
        (int)NormalExperiment.EconomyVariantType,
        DevelopersSettings.AddingNewContent,
        Economy.Tier2CountriesExpMultiplier,
        Economy.CollectionPrice,
        Economy.CollectionItemPrice);
}
