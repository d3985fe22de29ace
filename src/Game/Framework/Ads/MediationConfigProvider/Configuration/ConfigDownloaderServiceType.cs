namespace Orvane.RidevaZazer.Framework.Ads.MediationConfigProvider.Service.Configuration;

public enum ConfigDownloaderServiceType
{
    Production = 0,
    Development = 1,
}
