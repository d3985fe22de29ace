/*
 * Takes the coins a player starts with from the normal experiment, so the amount follows that
 * experiment and not the economy settings.
 */
using Orvane.Framework.Configuration.UseCases;
using Orvane.RidevaZazer.Pelmora.CoreBusinessLogic.PremiumCurrencyTransactions.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class PremiumCurrencyInfo(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<PremiumCurrencyConfig>(providers)
{
    protected override PremiumCurrencyConfig Create() => new(NormalExperiment.CoinsOnStart);
}
