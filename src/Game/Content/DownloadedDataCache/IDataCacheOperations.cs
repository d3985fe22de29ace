namespace Orvane.Content;

/// <summary>Keeps what was downloaded from an address, so that the next request needs no network.</summary>
public interface IDataCacheOperations
{
    byte[]? TryGetData(string key);
    void RegisterData(string key, byte[] data);
}
