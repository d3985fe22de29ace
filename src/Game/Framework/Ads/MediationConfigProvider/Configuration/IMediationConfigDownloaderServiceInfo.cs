using Orvane.Bootstrap.BuildSettings;

namespace Orvane.RidevaZazer.Framework.Ads.MediationConfigProvider.Service.Configuration;

/// <summary>One place from which the mediation configuration can be downloaded.</summary>
public interface IMediationConfigDownloaderServiceInfo
{
    ConfigDownloaderServiceType Type { get; }
    string Endpoint { get; }
    string AuthorizationToken { get; }
}
