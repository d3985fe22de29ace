using Orvane.Content;

namespace Orvane.BusinessLogic;

public interface INotificationIconProvider : IDisposable
{
    /// <summary>A PNG file; none while it is not on the device.</summary>
    byte[]? GetNotificationIconForArt(IPlayableContentItem art);
}

/// <summary>Fetches the pictures for the notifications, and tells once when they are there or it has waited long enough.</summary>
public sealed class DailyNotificationIconsDownloader : OrvaneObject, INotificationIconProvider
{
    private const float TimeoutSeconds = 15;

    [Inject] private readonly IRemoteDataAccess remoteDataAccess = null!;
    private readonly List<IRequestInfo> requests = [];
    private readonly List<SafeCallback<Action<bool>>> callbacks = [];
    private readonly NotificationsConfig config;
    private Action? onCompleted;

    public DailyNotificationIconsDownloader(Action onCompleted, IEnumerable<IPlayableContentItem> arts, NotificationsConfig config)
    {
        (this.onCompleted, this.config) = (onCompleted, config);
        Async.RunAfterTime(OnDownloadingTimeout, TimeoutSeconds);
        DownloadDailyArtsIcons(arts);
    }

    public byte[]? GetNotificationIconForArt(IPlayableContentItem art) => GetFile(art) is { } file && file.IsReady() ? file.GetData() : null;

    protected override void OnDispose()
    {
        foreach (var callback in callbacks) callback.MarkAsInactive();
        base.OnDispose();
    }

    private IRemoteData<byte[]>? GetFile(IPlayableContentItem art) => remoteDataAccess.GetArtRemoteData(art.Id) is { } data
        ? config.BigNotificationIconsEnabled ? data.NotificationIcon : data.SmallNotificationIcon
        : null;

    private void DownloadDailyArtsIcons(IEnumerable<IPlayableContentItem> arts)
    {
        if (!config.IsEnable) return;

        foreach (var file in arts.Select(GetFile).OfType<IRemoteData<byte[]>>().Where(file => !file.IsReady()))
        {
            callbacks.Add(new(OnFileDownloadFinished));
            requests.Add(file.DownloadRemoteData(callbacks[^1], retryWhenFailed: true, solidTimeout: false));
        }

        TryEndDownloading();
    }

    private void OnFileDownloadFinished(bool isDownloaded)
    {
        OVL.Debug("NotificationAssetsDownloader. OnFileDownloadFinished. Success: " + isDownloaded);
        if (isDownloaded) requests.RemoveAll(request => request.WasSuccessfullyDownloaded);
        TryEndDownloading();
    }

    private void TryEndDownloading()
    {
        if (requests.Count > 0 || onCompleted is null) return;

        OVL.Debug("NotificationAssetsDownloader. OnFileDownloadFinished. All downloads finished");
        Complete();
    }

    private void OnDownloadingTimeout()
    {
        if (onCompleted is null) return;

        OVL.Debug("NotificationAssetsDownloader. OnDownloadingTimeout");
        Complete();
        foreach (var request in requests) request.CancelRetrying();
    }

    private void Complete()
    {
        Async.CancelAll();
        onCompleted!();
        onCompleted = null;
    }
}
