namespace Orvane.Content;

/// <summary>All files of one art in the content bucket.</summary>
public interface IArtRemoteData : IDisposable
{
    string ContentItemID { get; }
    IRemoteData<byte[]> ZipFile { get; }
    IRemoteData<byte[]> SmallNotificationIcon { get; }
    IRemoteData<byte[]> NotificationIcon { get; }
    ArtPreviewDynamicData GetPreview();
    ArtPreviewDynamicData GetLines();
    bool ArePreviewsReady();

    /// <summary>Removes previews and package from the device; the notification icons stay.</summary>
    void DeleteAll();

    /// <summary>The package on the device, for the gameplay.</summary>
    string GetArtFullPath();
}

/// <inheritdoc cref="IArtRemoteData"/>
public class ArtRemoteData : OrvaneObject, IArtRemoteData
{
    [Inject] private readonly IRemoteZipFilePathProvider _zipFilePathProvider = null!;
    [AutoDispose] private readonly RemoteDataZipFile zipFile;
    [AutoDispose] private readonly RemoteDataBytes smallNotificationIcon;
    [AutoDispose] private readonly RemoteDataBytes notificationIcon;

    public ArtRemoteData(string contentItemID, int contentVersion, bool isTesting, int bestResolutionForDevice)
    {
        ContentItemID = contentItemID;
        zipFile = new RemoteDataZipFile(_zipFilePathProvider.GetZipFilePath(contentItemID, isTesting), contentItemID, contentVersion);
        ColoredPreview = new ArtPreviewDynamicData(contentItemID, isTesting, PreviewType.Colored, bestResolutionForDevice);
        LinesPreview = new ArtPreviewDynamicData(contentItemID, isTesting, PreviewType.Lines, bestResolutionForDevice);
        smallNotificationIcon = new RemoteDataBytes(RemoteDataPaths.GetSmallNotificationIconPath(contentItemID, isTesting));
        notificationIcon = new RemoteDataBytes(RemoteDataPaths.GetNotificationIconPath(contentItemID, isTesting));
    }

    public string ContentItemID { get; }
    public IRemoteData<byte[]> ZipFile => zipFile;
    public IRemoteData<byte[]> SmallNotificationIcon => smallNotificationIcon;
    public IRemoteData<byte[]> NotificationIcon => notificationIcon;

    [AutoDispose] public ArtPreviewDynamicData ColoredPreview { get; }
    [AutoDispose] public ArtPreviewDynamicData LinesPreview { get; }

    public ArtPreviewDynamicData GetPreview() => ColoredPreview;

    public ArtPreviewDynamicData GetLines() => LinesPreview;

    public bool ArePreviewsReady() => ColoredPreview.AreMiniAndNormalReady() && LinesPreview.AreMiniAndNormalReady();

    public void DeleteAll()
    {
        ColoredPreview.TryDelete();
        LinesPreview.TryDelete();
        zipFile.RemoveRemoteData();
    }

    public string GetArtFullPath() => Path.Combine(RemoteDataPaths.RemoteStoragePath, zipFile.GetPath());

    public override string ToString() => "File to download " + ContentItemID;
}
