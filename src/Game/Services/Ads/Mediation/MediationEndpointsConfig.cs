/*
 * Pairs an address with an authorization token for the production and the development host of the
 * mediation configuration, and hands a downloader the pair that fits its type. The provider builds
 * both addresses by joining a host from the environment to one fixed path, so the host value must
 * not end in a slash if the path is to stay as written.
 */
using Orvane.Configuration;

namespace Orvane.Services;

/// <param name="AesConfigKey">Enciphers the cached mediation configuration.</param>
public readonly record struct MediationEndpointsConfig(
    string ProductionEndpoint,
    string ProductionAuthorizationToken,
    string DevelopmentEndpoint,
    string DevelopmentAuthorizationToken,
    string AesConfigKey) : IConfig
{
    /// <summary>
    /// Whatever is not Development gets the production pair and is reported as Production, even if
    /// the caller passed another value.
    /// </summary>
    public IMediationConfigDownloaderServiceInfo GetServiceInfo(ConfigDownloaderServiceType type) =>
        type == ConfigDownloaderServiceType.Development
            ? new EndpointInfo(type, DevelopmentEndpoint, DevelopmentAuthorizationToken)
            : new EndpointInfo(ConfigDownloaderServiceType.Production, ProductionEndpoint, ProductionAuthorizationToken);

    private sealed record EndpointInfo(ConfigDownloaderServiceType Type, string Endpoint, string AuthorizationToken)
        : IMediationConfigDownloaderServiceInfo;
}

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
