namespace Orvane.Content;

/// <summary>The package of an art. Its version is noted with each download.</summary>
public class RemoteDataZipFile(string path, string contentItemID, int contentVersion) : RemoteDataBytes(path)
{
    protected override void OnWritten()
    {
        var versions = GetDependency<IZipFileVersionInfo>();
        if (versions.ReadVersion(contentItemID) != contentVersion) RemoteFilesCleaner.RemoveFormerDrawing(Path.GetDirectoryName(GetEntireRemotePath())!);
        versions.StoreVersion(contentItemID, contentVersion);
    }
}
