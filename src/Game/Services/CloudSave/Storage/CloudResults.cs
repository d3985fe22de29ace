namespace Orvane.Services;

public enum OrvaneCloudLoadStatus
{
    /// <summary>The cloud holds nothing for the player.</summary>
    EmptyData = 0,

    NewDataLoaded = 1,

    /// <summary>The cloud holds what this device has last exchanged with it.</summary>
    CurrentDataUpToDate = 2,

    Error = 3,
}

public enum OrvaneCloudSaveStatus
{
    SUCCESS = 0,
    ERROR = 1,

    /// <summary>The cloud holds a newer record than the one that the save was built on.</summary>
    CONFLICT = 2,
}

/// <param name="Data">The text of the player's record.</param>
public sealed record OrvaneCloudLoadResult(OrvaneCloudLoadStatus Status, string? Data, string PlayerId);

public sealed record OrvaneCloudSaveResult(OrvaneCloudSaveStatus Status, CloudDataToMerge? ConflictData = null);

/// <summary>A record from the cloud that the local one has yet to be compared with.</summary>
public sealed class CloudDataToMerge(string newData, bool wasUpToDate)
{
    public string newData { get; set; } = newData;

    /// <summary>The cloud has said that this device knows its version.</summary>
    public bool WasUpToDate { get; set; } = wasUpToDate;
}

/// <summary>What came of one read of the store.</summary>
public sealed record LoadResultDto(OrvaneCloudLoadStatus Status, string? NewCloudVersion = null, string? Data = null);

/// <summary>What came of one write to the store.</summary>
public sealed record SaveResultDto(OrvaneCloudSaveStatus Status, string? VersionToSave = null, CloudDataToMerge? ConflictData = null);
