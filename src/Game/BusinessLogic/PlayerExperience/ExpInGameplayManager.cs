/*
 * Builds the config that switches experience on or off, straight from
 * Economy.DoesSupportExpLeveling.
 */
using Orvane.BusinessLogic;

namespace Orvane.Configuration.Providers;

public sealed class ExpInGameplayManager(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<ExpInGameplayManagerConfig>(providers)
{
    protected override ExpInGameplayManagerConfig Create() => new(Economy.DoesSupportExpLeveling);
}
