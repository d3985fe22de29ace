using Orvane.Framework.Configuration.UseCases;
using Orvane.RidevaZazer.Pelmora.Content.ContentConfigProvider.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class ContentConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<ContentConfig>(providers)
{
    // The catalogue of the library and the mediation configuration share their key.
    private const string AES_CONFIG_KEY = "MEDIATION_AES_CONFIG_KEY";

    protected override ContentConfig Create() => new(Environment.GetValue(AES_CONFIG_KEY));
}
