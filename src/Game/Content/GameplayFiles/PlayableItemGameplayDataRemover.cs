using System.Diagnostics;

namespace Orvane.Content;

/// <summary>Removes downloaded files of arts that need them no longer. Those of an art in progress always stay.</summary>
public interface IPlayableItemGameplayDataRemover : IDisposable
{
    void ClearArtsDataFromCollection(IPlayableContentCollection collection);

    /// <summary>The packages of a few finished arts, but for those of a former drawing: the one that would come in their place shows something else.</summary>
    void TryClearFinishedArtData();
}

public interface IPlayableItemGameplayDataInfoProvider
{
    /// <summary>With how many packages were removed.</summary>
    [LogEvent("ArtData", "RemovedData", ["LeftToRemove"])]
    OrvaneEventSource<int> OnArtDataRemoved { get; set; }
}

/// <inheritdoc cref="IPlayableItemGameplayDataRemover"/>
[AutoRegisterUseCase]
public class PlayableItemGameplayDataRemoverRemover : OrvaneUseCase, IPlayableItemGameplayDataRemover, IPlayableItemGameplayDataInfoProvider
{
    private const int MostArtsAtOnce = 10;

    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly IRemoteDataAccess _remoteDataAccess = null!;
    [Inject] private readonly IZipFileVersionInfo _zipFileVersionInfo = null!;
    [Inject] private readonly IOfflineContentModeHelper _offlineContentModeHelper = null!;

    public OrvaneEventSource<int> OnArtDataRemoved { get; set; } = new();

    public void ClearArtsDataFromCollection(IPlayableContentCollection collection)
    {
        foreach (var art in _remoteDataAccess.GetArtsRemoteDatasFromCollection(collection))
        {
            if (collection.Items.Find(art.ContentItemID) is not { CompletionStatus: not PlayableItemCompletionStatus.InProgress } item) continue;
            if (_zipFileVersionInfo.IsOutdated(item) && !_zipFileVersionInfo.IsToBeReplaced(item)) continue;

            OVL.Info($"Clearing art data for {item.Id}, art status: {item.CompletionStatus}");
            art.DeleteAll();
        }
    }

    public void TryClearFinishedArtData()
    {
        var stopwatch = Stopwatch.StartNew();
        var removed = 0;
        foreach (var item in _userState.PlayableContent.AllItems.ThatAreFinished())
        {
            if (removed == MostArtsAtOnce) break;

            var art = _remoteDataAccess.GetArtRemoteData(item.Id);
            if (!art.ZipFile.IsReady() || _zipFileVersionInfo.IsOutdated(item) || _offlineContentModeHelper.IsCollectionAvailableInOfflineMode(item.Collection.Id)) continue;

            // The menu that asks for this is about to show the previews.
            art.ZipFile.RemoveRemoteData();
            removed++;
        }

        OVL.Info($"left to be removed: {removed}, removed: {removed}, time: {stopwatch.Elapsed} ");
        OnArtDataRemoved.Invoke(removed);
    }
}

/// <summary>Forgets what is stored about the player's progress with an art.</summary>
public interface IArtDataRemove : IDisposable
{
    void RemoveArtData(string artId);
}

/// <inheritdoc cref="IArtDataRemove"/>
[AutoRegisterUseCase]
public class ArtDataRemove : OrvaneUseCase, IArtDataRemove
{
    public void RemoveArtData(string artId)
    {
        var folder = RemoteDataPaths.GetPersistentDataFolderPath(artId);
        ProgressFiles.Forget(folder);
        if (Directory.Exists(folder)) DirectoryMethods.DeleteDirectory(folder);
    }
}
