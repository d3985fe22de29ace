namespace Orvane.Content;

/// <param name="path">With forward slashes, below the content bucket.</param>
/// <param name="onDataDownloaded">Hears of each attempt: the bytes, or none when it failed.</param>
/// <param name="timeout">Seconds for one attempt.</param>
/// <param name="onFailedAndRemovedFromQueue">No further attempt follows.</param>
public delegate IRequestInfo DownloadFile(
    string path, Action<byte[]?> onDataDownloaded, float timeout, bool retryWhenFailed,
    Action makeCallbackInactive, Action onFailedAndRemovedFromQueue, bool solidTimeout);

/// <summary>Fetches files of the content bucket, many at once and each until it is there.</summary>
public interface IRemoteDataDownloader
{
    /// <inheritdoc cref="RemoteData.DownloadFile"/>
    IRequestInfo DownloadFile(
        string path, Action<byte[]?> onDataDownloaded, float timeout, bool retryWhenFailed,
        Action makeCallbackInactive, Action onFailedAndRemovedFromQueue, bool solidTimeout);

    /// <summary>Reports the next ten failed attempts, whatever their reason.</summary>
    void SetForceTenLogErrorsCount();
}
