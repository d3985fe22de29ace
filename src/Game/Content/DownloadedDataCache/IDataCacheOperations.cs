namespace Orvane.Content;

/// <summary>Keeps what was downloaded from an address, so that the next request needs no network.</summary>
public interface IDataCacheOperations
{
    byte[]? TryGetData(string key);
    void RegisterData(string key, byte[] data);
}

/// <summary>Tells about the cleaning at each start.</summary>
public interface ICleaningEvents
{
    OrvaneEventSource<int> OnUntrackedDataCleaned { get; set; }
    OrvaneEventSource<int> OnOldDataCleaned { get; set; }

    /// <summary>With the number of files and their size in bytes.</summary>
    OrvaneEventSource<int, long> OnBeforeInitialization { get; set; }

    /// <inheritdoc cref="OnBeforeInitialization"/>
    OrvaneEventSource<int, long> OnAfterInitialization { get; set; }
}
