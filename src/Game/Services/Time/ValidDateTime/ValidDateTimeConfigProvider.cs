/*
 * Builds the ValidDateTimeConfig from a host and a key in the environment, with a fixed path each
 * for production and test.
 */
using Orvane.Services;

namespace Orvane.Configuration.Providers;

public sealed class ValidDateTimeConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig()
    {
        var host = Environment.GetHost("TIME_VALIDATION");
        return new ValidDateTimeConfig(
            Environment.GetValue("TIME_VALIDATION_DECODING_KEY"),
            host + "/common/current-utc-datetime",
            host + "/test-current-utc-datetime");
    }
}
