using Orvane.Framework;
using System.Diagnostics;

namespace Orvane.Content;

/// <inheritdoc cref="IPlayableContentGameplayFileDownloader"/>
/// <remarks>It waits for one art at a time and until its package is there. Dispose it to give up.</remarks>
[AutoRegisterUseCase]
public class PlayableContentGameplayFileDownloader : OrvaneUseCase, IPlayableContentGameplayFileDownloader
{
    private const int FirstVersion = 1;

    [Inject] private readonly IRemoteDataAccess _remoteDataAccess = null!;
    [Inject] private readonly IRemoteDataDownloader _remoteDataDownloader = null!;
    [Inject] private readonly IZipFileVersionInfo _zipFileVersionInfo = null!;
    [Inject] private readonly IInternetChecker _internetChecker = null!;
    private readonly Stopwatch _stopwatch = new();
    private IPlayableContentItem? _item;
    private IRemoteData<byte[]>? _zipFile;
    private IProgress<float>? _listener;
    private SafeCallback<Action<bool>>? _emptyCallback;
    private float _progress;

    public async Task DownloadFileIfNeeded(IPlayableContentItem item, IProgress<float>? progress)
    {
        (_item, _listener) = (item, progress);
        _zipFile = _remoteDataAccess.GetArtRemoteData(item.Id).ZipFile;
        if (_zipFile.IsReady())
        {
            // The progress of a started art belongs to the package with which it was started.
            var version = item.Version();
            if (version == FirstVersion || version == _zipFileVersionInfo.ReadVersion(item.Id) || item.IsStarted()) return;

            Bugs.TooManySpotsCrash.FileRemovedAndReDownloaded.LogEvent();
            _zipFile.RemoveRemoteData();
        }

        await Download(item, _zipFile);
    }

    protected override void OnDispose()
    {
        StopListening();
        if (_item is { } item && _zipFile?.GetRequestInfo() is { } request)
        {
            request.CancelRetrying();
            ContentDownloading.ZipFile.Closed.LogEvent(item.Id, item.SpotsCount(), (float)_stopwatch.Elapsed.TotalSeconds, _progress * 100);
        }

        (_item, _zipFile) = (null, null);
        base.OnDispose();
    }

    private async Task Download(IPlayableContentItem item, IRemoteData<byte[]> zipFile)
    {
        _emptyCallback = new SafeCallback<Action<bool>>(_ => { });
        var request = zipFile.GetRequestInfo();
        if (request is null)
        {
            request = zipFile.DownloadRemoteData(_emptyCallback, retryWhenFailed: true, solidTimeout: false);
            _remoteDataDownloader.SetForceTenLogErrorsCount();
        }

        await Watch(item, zipFile, request);
        StopListening();
    }

    private async Task Watch(IPlayableContentItem item, IRemoteData<byte[]> zipFile, IRequestInfo request)
    {
        ContentDownloading.ZipFile.OpenClicked.LogEvent(item.Id, item.SpotsCount(), _internetChecker.LastInternetQuality);
        _stopwatch.Restart();
        _progress = 0;
        while (!zipFile.IsReady())
        {
            _progress = request.GetProgress();
            _listener?.Report(_progress);
            await Async.DelayFrame();
        }

        _stopwatch.Stop();
        _zipFile = null;
        ContentDownloading.ZipFile.DownloadingTime.LogEvent(item.Id, item.SpotsCount(), (float)_stopwatch.Elapsed.TotalSeconds);
        ContentDownloading.ZipFile.AutoOpened.LogEvent(item.Id);
        Milestones.PictureDownloaded.LogEvent();
    }

    private void StopListening()
    {
        _emptyCallback?.MarkAsInactive();
        _emptyCallback = null;
    }
}
