using Orvane.Configuration;

namespace Orvane.Services;

/// <summary>One place from which the mediation configuration can be downloaded.</summary>
public interface IMediationConfigDownloaderServiceInfo
{
    ConfigDownloaderServiceType Type { get; }
    string Endpoint { get; }
    string AuthorizationToken { get; }
}
