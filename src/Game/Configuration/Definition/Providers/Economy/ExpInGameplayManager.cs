/*
 * Passes on whether the economy supports levelling by experience; no condition is added here.
 */
using Orvane.Framework.Configuration.UseCases;
using Orvane.Framework.PlayerExperience.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class ExpInGameplayManager(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<ExpInGameplayManagerConfig>(providers)
{
    protected override ExpInGameplayManagerConfig Create() => new(Economy.DoesSupportExpLeveling);
}
