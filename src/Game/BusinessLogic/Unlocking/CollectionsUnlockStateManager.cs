using Orvane.Configuration;
using Orvane.Content;
using Orvane.Services;

namespace Orvane.BusinessLogic;

/// <summary>The states of all collections that the library shows.</summary>
public class CollectionsUnlockStateManager : OrvaneObject
{
    [Inject] private readonly IDataAccess _dataAccess = null!;
    [Inject] private readonly IContentDBController _contentDBController = null!;
    [Inject] private readonly ILeveling _leveling = null!;
    private Dictionary<string, CollectionUnlockState> _collectionUnlockStates = [];

    public CollectionsUnlockStateManager() => Recalculate();

    /// <summary>With the id of the collection.</summary>
    public OrvaneEventSource<string> OnUnlockStateChanged { get; set; } = new();

    public CollectionUnlockState GetState(string collectionId) => _collectionUnlockStates.GetValueOrDefault(collectionId)
        ?? throw new KeyNotFoundException($"The library shows no collection '{collectionId}'.");

    public void Recalculate()
    {
        var isAllUnlocked = DBs.BuildSettingsDB.ContentSettings.AllContentUnlocked;
        _leveling.CalculateUnlockLevels();

        var content = _contentDBController.Content.Visible;
        var states = new Dictionary<string, CollectionUnlockState>(_collectionUnlockStates.Count);
        foreach (var collection in content.NormalAndEventCollections) states.TryAdd(collection.Id, CalculateState(collection, isAllUnlocked));
        foreach (var collection in content.DailyCollections) states.TryAdd(collection.Id, CalculateDailyState(collection, isAllUnlocked));
        _collectionUnlockStates = states;
    }

    public void AnnounceAll()
    {
        foreach (var id in _collectionUnlockStates.Keys) OnUnlockStateChanged.Invoke(id);
    }

    private CollectionUnlockState CalculateState(ICollectionInfo collection, bool isAllUnlocked)
    {
        var level = _leveling.GetLevelInfo(collection.Id);
        var isAcquired = _dataAccess.GetCollectionProgress(collection.Id) is { WasAcquired: true };
        var isLocked = (level.IsLockedByLevel || collection.IsHidden()) && !isAllUnlocked && !isAcquired;
        return new CollectionUnlockState(isLocked, collection.IsHidden() && !isAcquired, level.UnlockLevel, collection.IsPremiumOnly);
    }

    private CollectionUnlockState CalculateDailyState(ICollectionInfo collection, bool isAllUnlocked)
    {
        var level = _leveling.GetUnlockLevel(collection.Id);
        var isLocked = !isAllUnlocked && _dataAccess.PlayerLevel < level && !collection.Arts.Any(WasTouched);
        return new CollectionUnlockState(isLocked, isHidden: false, requiredLevel: isLocked ? level : 1);
    }

    private bool WasTouched(IPlayableItemInfo art) => _dataAccess.GetArtProgress(art.Id, art.CollectionInfo.Id)
        is { WasClaimed: true } or { WasFinished: true } or { WasGiven: true } or { HasProgress: true };
}

public enum CollectionTileType
{
    LockedByLevelPanel,
    ForEventComingSoonPanel,
    ComingSoonGalleryPanel,
    AvailableGallery,
}

public static class StoredDataHelper
{
    public static CollectionTileType GetCollectionTileType(IPlayableContentCollection collection, IGameEventGalleryInfo gameEvent, IDateProvider dateProvider)
    {
        var settings = DBs.BuildSettingsDB.ContentSettings;
        if (settings.AddingNewContent) return CollectionTileType.AvailableGallery;
        if (collection.IsLockedByLevel() && !collection.IsComingSoon()) return CollectionTileType.LockedByLevelPanel;

        // Whoever has it from an earlier year, has bought it, has reached its level or has begun a picture in it, keeps it open.
        var isForEvent = !settings.AllContentUnlocked && collection.IsForEvent()
            && collection.GetProgress() is not ({ WasAcquired: true } or { WasUnlockedByLevel: true })
            && !collection.Items.Any(item => item.IsStarted());
        if (isForEvent && gameEvent.ShouldGalleryBeVisible && gameEvent.EventGalleryID == collection.Id)
            return gameEvent.GalleryUnlockDate > dateProvider.Now ? CollectionTileType.ForEventComingSoonPanel : CollectionTileType.AvailableGallery;
        if (!collection.IsComingSoon()) return CollectionTileType.AvailableGallery;

        return isForEvent ? CollectionTileType.ForEventComingSoonPanel : CollectionTileType.ComingSoonGalleryPanel;
    }

    /// <summary>The library counts down to its event, and does not open it yet.</summary>
    public static bool IsAnnounced(this IPlayableContentCollection collection) =>
        GetCollectionTileType(collection, Orl.Get<IGameEventGalleryInfo>()!, Orl.Get<IDateProvider>()!) == CollectionTileType.ForEventComingSoonPanel;
}
