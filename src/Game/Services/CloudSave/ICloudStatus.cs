namespace Orvane.Services;

public enum SaveSkippReason
{
    IncompatibleFormatVersion = 0,
    NotAuthorizedOrDisabled = 1,
    EmptyDataAttempt = 2,
    FailedToCheckVersion = 3,
    FailedToSaveVersion = 4,
}

public enum LoadSkippReason
{
    IncompatibleFormatVersion = 0,
    MergeFailed = 1,
    AlreadyLoadedData = 2,
}

/// <summary>What the rest of the program sees of cloud saving.</summary>
public interface ICloudStatus
{
    bool IsAuthenticated { get; }

    /// <summary>A record is on its way from the cloud, or not merged yet.</summary>
    bool IsLoading { get; }

    /// <summary>In this session.</summary>
    bool WasCloudLoaded { get; }

    /// <summary>Ever, on this installation.</summary>
    bool WasCloudSaved { get; }

    /// <summary>In UTC.</summary>
    DateTime LastLoadTime { get; }

    /// <summary>In local time.</summary>
    DateTime LastSaveTime { get; }

    OrvaneEventSource OnAuthenticated { get; set; }

    /// <summary>The cloud's record has been looked at, whether or not it changed anything.</summary>
    OrvaneEventSource OnCloudLoaded { get; set; }

    /// <summary>The cloud's record has replaced the local one.</summary>
    OrvaneEventSource OnCloudDataChanged { get; set; }

    OrvaneEventSource<SaveSkippReason> OnCloudSaveSkipped { get; set; }
    OrvaneEventSource<LoadSkippReason> OnCloudLoadSkipped { get; set; }

    /// <summary>A save has arrived; with <see cref="LastSaveTime"/>.</summary>
    OrvaneEventSource<DateTime> OnCloudSavedStatusChanged { get; set; }
}
