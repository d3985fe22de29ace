using System.Diagnostics;
using Orvane.Services;

namespace Orvane.Content;

/// <inheritdoc cref="IPlayableContentGameplayFileDownloader"/>
/// <remarks>It handles one art at a time, and waits for as long as there is no connection. Dispose it to give up.</remarks>
[AutoRegisterUseCase]
public class PlayableContentGameplayFileDownloader : OrvaneUseCase, IPlayableContentGameplayFileDownloader
{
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

    public async Task<bool> DownloadFileIfNeeded(IPlayableContentItem item, IProgress<float>? progress)
    {
        (_item, _listener) = (item, progress);
        _zipFile = _remoteDataAccess.GetArtRemoteData(item.Id).ZipFile;
        if (_zipFile.IsReady())
        {
            // The progress of a started art belongs to the package with which it was started.
            if (!_zipFileVersionInfo.IsToBeReplaced(item)) return true;

            Bugs.TooManySpotsCrash.FileRemovedAndReDownloaded.LogEvent();
        }

        return await Download(item, _zipFile);
    }

    protected override void OnDispose()
    {
        StopListening();
        if (_item is { } item && _zipFile?.GetRequestInfo() is { } request)
        {
            // A collection that is being brought to the device for good waits for the same request.
            if (!_zipFile.IsAwaited()) request.CancelRetrying();
            ContentDownloading.ZipFile.Closed.LogEvent(item.Id, item.SpotsCount(), (float)_stopwatch.Elapsed.TotalSeconds, _progress * 100);
        }

        (_item, _zipFile) = (null, null);
        base.OnDispose();
    }

    private async Task<bool> Download(IPlayableContentItem item, IRemoteData<byte[]> zipFile)
    {
        ContentDownloading.ZipFile.OpenClicked.LogEvent(item.Id, item.SpotsCount(), _internetChecker.LastInternetQuality);
        _stopwatch.Restart();
        _progress = 0;
        // An outdated package stays until the new one is there, and serves on when that does not come at once.
        var isOutdated = zipFile.IsReady();
        bool? isDownloaded = null;
        while (isOutdated ? isDownloaded is null : !zipFile.IsReady())
        {
            if (zipFile.GetRequestInfo() is not { } request)
            {
                // One that somebody else has begun may have ended with them; the own one is the last.
                if (_emptyCallback is not null)
                {
                    StopListening();
                    return false;
                }

                _emptyCallback = new SafeCallback<Action<bool>>(isThere => isDownloaded = isThere);
                request = zipFile.DownloadRemoteData(_emptyCallback, retryWhenFailed: !isOutdated, solidTimeout: false);
                _remoteDataDownloader.SetForceTenLogErrorsCount();
            }

            _progress = request.GetProgress();
            _listener?.Report(_progress);
            await Async.DelayFrame();
        }

        StopListening();
        _stopwatch.Stop();
        _zipFile = null;
        if (isOutdated && isDownloaded == false) return true;

        ContentDownloading.ZipFile.DownloadingTime.LogEvent(item.Id, item.SpotsCount(), (float)_stopwatch.Elapsed.TotalSeconds);
        ContentDownloading.ZipFile.AutoOpened.LogEvent(item.Id);
        Milestones.PictureDownloaded.LogEvent();
        return true;
    }

    private void StopListening()
    {
        _emptyCallback?.MarkAsInactive();
        _emptyCallback = null;
    }
}
