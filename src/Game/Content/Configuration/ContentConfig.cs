using Orvane.Configuration;

namespace Orvane.Content;

/// <param name="AesConfigKey">Opens the enciphered catalogue of the library.</param>
public readonly record struct ContentConfig(string AesConfigKey) : IConfig
{
    public sealed class ContentConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<ContentConfig>(providers)
    {
        // The catalogue of the library and the mediation configuration share their key.
        private const string AES_CONFIG_KEY = "MEDIATION_AES_CONFIG_KEY";

        protected override ContentConfig Create() => new(Environment.GetValue(AES_CONFIG_KEY));
    }
}
