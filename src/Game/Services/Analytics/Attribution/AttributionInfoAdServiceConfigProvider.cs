/*
 * Enables the Apple ad token lookup only on Apple devices outside the editor, and builds its base
 * address.
 */
using Orvane.Services;

namespace Orvane.Configuration.Providers;

public sealed class AttributionInfoAdServiceConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new AttributionInfoAdServiceProviderConfig(
        !Platform.IsEditor && Platform.IsAppleDevice,
        Environment.GetHost("ATTRIBUTION_APPLE") + "/api/v1/");
}
