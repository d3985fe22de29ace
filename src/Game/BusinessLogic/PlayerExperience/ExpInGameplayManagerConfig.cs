/*
 * Carries the switch that ExpDataProviderFactory and ExpManager check before they count
 * experience; a default struct means off.
 */
using Orvane.Configuration;

namespace Orvane.BusinessLogic;

public readonly record struct ExpInGameplayManagerConfig(bool IsExpEnable) : IConfig;

public sealed class ExpInGameplayManager(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<ExpInGameplayManagerConfig>(providers)
{
    protected override ExpInGameplayManagerConfig Create() => new(Economy.DoesSupportExpLeveling);
}
