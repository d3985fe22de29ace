using Orvane.Configuration;

namespace Orvane.BusinessLogic;

public sealed record LevelingEconomyConfig(int CollectionsUnlockedPerLevel) : IConfig;

public sealed class LevelingEconomyConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<LevelingEconomyConfig>(providers)
{
    protected override LevelingEconomyConfig Create() => new(Economy.CollectionsUnlockedPerLevel);
}
