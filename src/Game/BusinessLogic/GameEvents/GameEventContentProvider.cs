using Orvane.Engine;

namespace Orvane.BusinessLogic;

/// <summary>The pictures of events: each event has an archive on the net, and a folder on the device.</summary>
public interface IGameEventContentProvider : IDisposable
{
    bool CheckIfContentExists(string contentName);

    /// <returns>Whether all the files are on the device now. It never fails.</returns>
    Task<bool> TryLoadAndExtractContent(string contentName, IReadOnlyList<string> fileNames);

    GameEventContentImageData GetAllEventImages(string contentName, GameEventImagePopupConfig images);
    void DeleteContentForNotExistingEvents(SingleGameEventConfig[] events, Action<string> onDeleting);
}

/// <inheritdoc cref="IGameEventContentProvider"/>
public sealed class GameEventContentProvider(IGameEventContentDownloader downloader, IGameEventContentFileManager files)
    : OrvaneObject, IGameEventContentProvider
{
    public bool CheckIfContentExists(string contentName) => files.CheckIfContentExists(contentName);

    public async Task<bool> TryLoadAndExtractContent(string contentName, IReadOnlyList<string> fileNames)
    {
        try
        {
            files.CreateDirectory(contentName);
            if (files.ValidateGameEventContent(fileNames) && fileNames.Count > 0) return true;

            var isDownloaded = await Async.WaitFor(downloader.DownloadContent(contentName));
            var isExtracted = files.ExtractZipAndValidateFiles(contentName, fileNames);
            OVL.Info($"Content for {contentName} event was downloaded and extracted successfully. Downloaded: {isDownloaded}, Extracted: {isExtracted}");
            return isDownloaded && isExtracted;
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            OVL.Error("Failed to load and extract content for " + contentName + " event. " + failure.Message);
            return false;
        }
    }

    public GameEventContentImageData GetAllEventImages(string contentName, GameEventImagePopupConfig images) =>
        new(type => files.GetImageFromContent(contentName, images.GetAllImages()[(int)type]));

    public void DeleteContentForNotExistingEvents(SingleGameEventConfig[] events, Action<string> onDeleting) =>
        files.DeleteContentForNotExistingEvents(events, onDeleting);

    protected override void OnDispose()
    {
        downloader.Dispose();
        files.Dispose();
        base.OnDispose();
    }
}

public interface IGameEventContentDownloader : IDisposable
{
    /// <returns>Whether the archive lies beside the event's folder now.</returns>
    Task<bool> DownloadContent(string contentName);
}

public sealed class GameEventContentDownloader : OrvaneObject, IGameEventContentDownloader
{
    private const float TimeoutSeconds = 10;

    private readonly string contentRoot;
    private readonly string remoteFolder;

    public GameEventContentDownloader(string persistentFolder, string bucketRoot, string bucketPostfix)
    {
        OVL.Debug("[GameEventContentDownloader] Selected bucket: " + bucketPostfix);
        contentRoot = Path.Combine(persistentFolder, GameEventContentFilesManager.FolderName);
        remoteFolder = string.Join('/', bucketRoot + bucketPostfix, Device.ApplicationId, "Gameplay/V1");
    }

    public async Task<bool> DownloadContent(string contentName)
    {
        var archive = GameEventContentFilesManager.Plain(contentName) + ".zip";
        var url = $"{remoteFolder}/{archive}".Replace('\\', '/');
        OVL.Debug($"{this} content url: {url}");
        try
        {
            var response = await new WebRequest(url) { Timeout = TimeoutSeconds }.Send(Async.CancellationToken);
            await Async.WaitFor(Files.WriteAsync(Path.Combine(contentRoot, archive), response.OrFail().Bytes));
            return true;
        }
        catch (Exception failure) when (failure is WebRequestException or IOException or UnauthorizedAccessException)
        {
            OVL.Error(failure);
            return false;
        }
    }
}
