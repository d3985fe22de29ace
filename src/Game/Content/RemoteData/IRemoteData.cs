namespace Orvane.Content;

/// <summary>A file of the content bucket and its copy on the device.</summary>
public interface IRemoteData<T> : IDisposable
{
    /// <summary>Whether the copy is there.</summary>
    bool IsReady();

    /// <inheritdoc cref="IsReady"/>
    bool IsRemoteReady();

    /// <summary>None while nothing is being downloaded.</summary>
    IRequestInfo? GetRequestInfo();

    /// <summary>Whether anybody still wants to hear of the download.</summary>
    bool IsAwaited();

    /// <summary>Where the file lies below the bucket.</summary>
    string GetPath();

    /// <summary>Where the copy lies on the device.</summary>
    string GetEntireRemotePath();

    T? GetData();
    T? GetRemoteData();

    /// <summary>Fetches the file, also when there is a copy already, or joins the download that runs.</summary>
    /// <param name="safeCallback">Told after each attempt whether the copy is there now.</param>
    IRequestInfo DownloadRemoteData(SafeCallback<Action<bool>> safeCallback, bool retryWhenFailed, bool solidTimeout);

    void RemoveRemoteData();

    /// <summary>In UTC.</summary>
    DateTime? GetRemoteFileCreationTime();
}
