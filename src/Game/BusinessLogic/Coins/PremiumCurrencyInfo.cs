/*
 * Builds the config of the starting coins from the number that NormalExperiment holds.
 */
using Orvane.BusinessLogic;

namespace Orvane.Configuration.Providers;

public sealed class PremiumCurrencyInfo(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<PremiumCurrencyConfig>(providers)
{
    protected override PremiumCurrencyConfig Create() => new(NormalExperiment.CoinsOnStart);
}
