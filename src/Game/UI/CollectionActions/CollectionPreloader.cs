using System.Diagnostics;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.UI;

/// <summary>Brings all arts of a collection to the device, to be played without a connection.</summary>
public class CollectionPreloader : OrvaneSceneObject, IContextMenuButton
{
    [Inject] private readonly IOfflineContentModeHelper _offlineContentModeHelper = null!;
    private readonly Stopwatch stopwatch = new();
    private IPlayableContentCollection? collection;

    /// <summary>Goes on with a download that was interrupted.</summary>
    public void Initialize(IPlayableContentCollection shown)
    {
        collection = shown;
        if (_offlineContentModeHelper.IsCollectionAvailableInOfflineMode(shown.Id) && HasArtToDownload(shown)) DownloadArtsRemoteData(shown);
    }

    public void OnButtonAction()
    {
        if (collection is not null) DownloadArtsRemoteData(collection);
    }

    public bool IsButtonActive() =>
        collection is not null && (HasArtToDownload(collection) || !_offlineContentModeHelper.IsCollectionAvailableInOfflineMode(collection.Id));

    public List<KeyValuePair<string, string>> GetLocalizationParams() => [];

    private bool HasArtToDownload(IPlayableContentCollection shown) =>
        GetDependency<IRemoteDataAccess>().GetArtsRemoteDatasFromCollection(shown).Exists(art => !art.ZipFile.IsReady());

    private void DownloadArtsRemoteData(IPlayableContentCollection shown)
    {
        stopwatch.Restart();
        _offlineContentModeHelper.SetCollectionAvailableInOfflineMode(shown.Id, true);
        foreach (var art in GetDependency<IRemoteDataAccess>().GetArtsRemoteDatasFromCollection(shown))
        {
            if (art.ZipFile.IsReady()) _offlineContentModeHelper.OnArtStatusChanged(art.ContentItemID, OfflineModeArtStatus.DownloadCompleted);
            else if (art.ZipFile.GetRequestInfo() is null)
            {
                _offlineContentModeHelper.OnArtStatusChanged(art.ContentItemID, OfflineModeArtStatus.DownloadStarted);
                art.ZipFile.DownloadRemoteData(
                    new SafeCallback<Action<bool>>(isDownloaded => OnDownloaded(art.ContentItemID, isDownloaded)), retryWhenFailed: true, solidTimeout: false);
            }

            GetDependency<IRemoteDataDownloader>().SetForceTenLogErrorsCount();
        }

        CategoryContextMenu.Clicked.LogEvent(shown.Id, "DownloadCategoryButton");
    }

    // The download goes on when the menu has been closed, and so do its notices.
    private void OnDownloaded(string artId, bool isDownloaded)
    {
        _offlineContentModeHelper.OnArtStatusChanged(artId, isDownloaded ? OfflineModeArtStatus.DownloadCompleted : OfflineModeArtStatus.DownloadFailed);
        if (Device.IsEditor) Library.OVL.Debug($"File downloaded {isDownloaded} {artId} {stopwatch.Elapsed.TotalSeconds}");
    }
}
