/*
 * Takes the number of collections unlocked per level from the economy settings and passes it on
 * unchanged.
 */
using Orvane.Framework.Configuration.UseCases;
using Orvane.Pelmora.CoreBusinessLogic.Leveling.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class LevelingEconomyConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<LevelingEconomyConfig>(providers)
{
    protected override LevelingEconomyConfig Create() => new(Economy.CollectionsUnlockedPerLevel);
}
