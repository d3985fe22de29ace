using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.DownloadedDataCache.Config;

/// <param name="AesConfigKey">Enciphers the index of the cache.</param>
public readonly record struct DownloadedDataCacheConfig(string AesConfigKey) : IConfig;
