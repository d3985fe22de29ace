using Orvane.BusinessLogic;

namespace Orvane.Configuration.Providers;

public sealed class LevelingEconomyConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<LevelingEconomyConfig>(providers)
{
    protected override LevelingEconomyConfig Create() => new(Economy.CollectionsUnlockedPerLevel);
}
