namespace Orvane.Content;

/// <param name="AesConfigKey">Enciphers the index of the cache.</param>
public readonly record struct DownloadedDataCacheConfig(string AesConfigKey) : IConfig;
