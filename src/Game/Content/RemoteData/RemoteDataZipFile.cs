namespace Orvane.Content;

/// <summary>The package of an art. Its version is noted with each download.</summary>
public class RemoteDataZipFile(string path, string contentItemID, int contentVersion) : RemoteDataBytes(path)
{
    public override IRequestInfo DownloadRemoteData(SafeCallback<Action<bool>> safeCallback, bool retryWhenFailed, bool solidTimeout)
    {
        AddCallback(isDownloaded =>
        {
            if (isDownloaded) GetDependency<IZipFileVersionInfo>().StoreVersion(contentItemID, contentVersion);
        });
        return base.DownloadRemoteData(safeCallback, retryWhenFailed, solidTimeout);
    }
}
