using Orvane.Framework.MutableActions.Common;

namespace Orvane.Framework.OrvaneResources;

/// <summary>A higher one is served first.</summary>
public enum TaskPriority
{
    Low = 30,
    Normal = 50,
    High = 80,
}

/// <summary>How far a content object is on its way from the server to its user. Those below 0 have failed or were stopped.</summary>
public enum ResourceProvisionTaskState
{
    LoadFailed = -3,
    DownloadFailed = -2,
    Cancelled = -1,
    WaitingForDownloading = 0,
    Downloading = 1,
    WaitingForLoading = 2,
    Loading = 3,
    Finished = 4,
}

public interface IResourceProvisionStateHandler
{
    MutableAction<ResourceProvisionTaskState> OnStateChanged { get; set; }
    ResourceProvisionTaskState State { get; }
    bool IsEnded { get; }
}

/// <summary>A content object that was asked for. Release it once when it is no longer needed.</summary>
public interface IResourceHandler
{
    bool WasReleased { get; }
    IResourceProvisionStateHandler StateHandler { get; }
    void Release();
    void ChangePriority(TaskPriority priority);
}
