/*
 * Supplies the number of coins a player starts with, taken from NormalExperiment when the config
 * is created.
 */
using Orvane.Configuration;

namespace Orvane.BusinessLogic;

public readonly record struct PremiumCurrencyConfig(int CoinsOnStart) : IConfig;

public sealed class PremiumCurrencyInfo(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<PremiumCurrencyConfig>(providers)
{
    protected override PremiumCurrencyConfig Create() => new(NormalExperiment.CoinsOnStart);
}
