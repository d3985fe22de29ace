/*
 * Builds the mediation endpoints from environment entries: the production and development hosts
 * get the same path, while their keys, and the key for the cached configuration, are taken as they
 * are.
 */
using Orvane.Services;

namespace Orvane.Configuration.Providers;

public sealed class MediationEndpointsConfigProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<MediationEndpointsConfig>(providers)
{
    private const string Path = "/api/v1/get_config/";

    protected override MediationEndpointsConfig Create() => new(
        Environment.GetHost("MEDIATION") + Path,
        Environment.GetApiKey("MEDIATION"),
        Environment.GetHost("MEDIATION_DEV") + Path,
        Environment.GetApiKey("MEDIATION_DEV"),
        Environment.GetValue("MEDIATION_AES_CONFIG_KEY"));
}
