namespace Orvane.Content;

/// <summary>What came of a merge with the cloud's record.</summary>
public enum MergeStatus
{
    /// <summary>The cloud's record is the better one; its document is to be taken over.</summary>
    ChangesApplied = 0,

    /// <summary>The local record stays.</summary>
    NoChanges = 1,

    /// <summary>A newer version of the application has written the cloud's record.</summary>
    IncompatibleFormatVersion = 2,

    Failed = 3,

    /// <summary>The player wants nothing of the cloud's record.</summary>
    Refused = 4,
}

/// <param name="data">The document of the record that was chosen; none when there was no choice.</param>
public class ConflictResolveResult(string? data, MergeStatus status)
{
    public string? Data { get; } = data;
    public MergeStatus Status { get; } = status;
}

/// <summary>Owns the player's record, for those who save, load and merge it as a whole.</summary>
public interface IPlayerDataManager
{
    /// <summary>Stores the changes now instead of in the next frames.</summary>
    void SaveLocalData();

    /// <summary>Like <see cref="SaveLocalData"/>, but packs beside the frames.</summary>
    Task SaveLocalDataLater();

    bool IsCloudVersionSupported();

    /// <summary>The document as it is stored.</summary>
    string GetLocalData();

    /// <summary>The document as it is stored now, unpacked beside the frames.</summary>
    Task<string> GetLocalDataLater();

    /// <summary>Decides which of two records the player keeps, and may ask the player. Changes nothing itself.</summary>
    Task<ConflictResolveResult> MergeNewDataToLocalData(string localData, string cloudData);

    DateTime GetLastTimeOfSavingLocalData();

    /// <summary>Begins a new record.</summary>
    void ClearData();

    void SetNewData(string dataToSet);

    /// <param name="document">The record to take.</param>
    /// <param name="keepsGifts">A season gives its collection at each computer by itself, and the one that the record comes from may not have been used since.</param>
    void SetNewData(RecordDocument document, bool keepsGifts = false);

    IPlayerDataFacade PlayerData { get; }

    /// <summary>With the reason.</summary>
    [LogEvent("PlayerData", "Merge", "Failed", ["reason"])]
    OrvaneEventSource<string> OnMergeNewDataToLocalDataFailed { get; set; }

    /// <summary>-1 when no collection has one.</summary>
    int LastUnlockOrder { get; }
}
