/*
 * Carries what the request for the time needs, and fills it from the environment. Both addresses
 * lie on the same host, and ValidDateTime picks one by the DateTimeServiceType in the build
 * settings.
 */
using Orvane.Configuration;

namespace Orvane.Services;

/// <summary>Who tells the true time, and how the answer is unscrambled.</summary>
public readonly record struct ValidDateTimeConfig(
    string DecodingKey,
    string DateTimeServiceUrlsMapProduction,
    string DateTimeServiceUrlsMapTest) : IConfig;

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
