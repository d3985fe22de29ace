using Orvane.Content;

namespace Orvane.Configuration.Providers;

public sealed class DownloadedDataCacheConfigProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<DownloadedDataCacheConfig>(providers)
{
    private const string AES_CONFIG_KEY = "DOWNLOADED_DATA_CACHE_AES_CONFIG_KEY";

    protected override DownloadedDataCacheConfig Create() => new(Environment.GetValue(AES_CONFIG_KEY));
}
