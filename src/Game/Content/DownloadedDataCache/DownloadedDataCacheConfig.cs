using Orvane.Configuration;

namespace Orvane.Content;

/// <param name="AesConfigKey">Enciphers the index of the cache.</param>
public readonly record struct DownloadedDataCacheConfig(string AesConfigKey) : IConfig;

public sealed class DownloadedDataCacheConfigProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<DownloadedDataCacheConfig>(providers)
{
    private const string AES_CONFIG_KEY = "DOWNLOADED_DATA_CACHE_AES_CONFIG_KEY";

    protected override DownloadedDataCacheConfig Create() => new(Environment.GetValue(AES_CONFIG_KEY));
}
