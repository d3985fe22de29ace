/*
 * Gives the downloaded data cache its key, which is looked up in the environment.
 */
using Orvane.Framework.Configuration.UseCases;
using Orvane.Framework.DownloadedDataCache.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class DownloadedDataCacheConfigProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<DownloadedDataCacheConfig>(providers)
{
    /// <summary>
    /// The name under which the key is looked up, not the key itself.
    /// </summary>
    private const string AES_CONFIG_KEY = "DOWNLOADED_DATA_CACHE_AES_CONFIG_KEY";

    protected override DownloadedDataCacheConfig Create() => new(Environment.GetValue(AES_CONFIG_KEY));
}
