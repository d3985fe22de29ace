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
    public IMediationConfigDownloaderServiceInfo GetServiceInfo(ConfigDownloaderServiceType type) =>
        type == ConfigDownloaderServiceType.Development
            ? new EndpointInfo(type, DevelopmentEndpoint, DevelopmentAuthorizationToken)
            : new EndpointInfo(ConfigDownloaderServiceType.Production, ProductionEndpoint, ProductionAuthorizationToken);

    private sealed record EndpointInfo(ConfigDownloaderServiceType Type, string Endpoint, string AuthorizationToken)
        : IMediationConfigDownloaderServiceInfo;
}
