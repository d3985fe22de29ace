/*
 * Switches the attribution service on for Apple devices outside the editor. The path is appended
 * to the host as it stands, so the host must come without a trailing slash.
 */
using Orvane.Framework.Attribution.Config;
using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class AttributionInfoAdServiceConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new AttributionInfoAdServiceProviderConfig(
        !Platform.IsEditor && Platform.IsAppleDevice,
        Environment.GetHost("ATTRIBUTION_APPLE") + "/api/v1/");
}
