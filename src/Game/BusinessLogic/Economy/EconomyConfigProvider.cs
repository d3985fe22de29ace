using Orvane.BusinessLogic;

namespace Orvane.Configuration.Providers;

public sealed class EconomyConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<EconomyConfig>(providers)
{
    protected override EconomyConfig Create() => new(
        (int)NormalExperiment.EconomyVariantType,
        DevelopersSettings.AddingNewContent,
        Economy.Tier2CountriesExpMultiplier,
        Economy.CollectionPrice,
        Economy.CollectionItemPrice);
}
