/*
 * Pairs the switch and address of the Apple ad token lookup with the generator that sets them; the
 * switch is on only outside the editor.
 */
using Orvane.Configuration;

namespace Orvane.Services;

public readonly record struct AttributionInfoAdServiceProviderConfig(bool IsEnabled, string Url) : IConfig;

public sealed class AttributionInfoAdServiceConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new AttributionInfoAdServiceProviderConfig(
        !Platform.IsEditor && Platform.IsAppleDevice,
        Environment.GetHost("ATTRIBUTION_APPLE") + "/api/v1/");
}
