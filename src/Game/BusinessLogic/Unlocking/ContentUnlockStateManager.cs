using Orvane.Content;
using Orvane.Framework;

namespace Orvane.BusinessLogic;

/// <inheritdoc cref="IContentUnlockStateManager"/>
/// <remarks>Arts follow the lock that the makers gave them. Collections are open, unless they are hidden and not acquired.</remarks>
public class ContentUnlockStateManager : OrvaneObject, IContentUnlockStateManager
{
    [Inject] private readonly IDataAccess _dataAccess = null!;
    [Inject] private readonly IContentInfosProvider _contentInfos = null!;
    [Inject] private readonly IValidDateTimeProvider _validDateTime = null!;

    private Dictionary<string, ArtUnlockState> _arts = [];
    private Dictionary<string, CollectionUnlockState> _collections = [];

    public ContentUnlockStateManager()
    {
        RefreshAll();
        // The library of a first start without a connection comes later.
        _contentInfos.GetFilteredContent().DailyCollections.OnChanged += CreateHandler(RefreshAll);
    }

    public OrvaneEventSource<string> OnArtUnlockStateChanged { get; set; } = new();
    public OrvaneEventSource<string> OnCollectionUnlockStateChanged { get; set; } = new();
    public OrvaneEventSource OnUnlockStateRefreshComplete { get; set; } = new();

    public ArtUnlockState GetArtUnlockState(string artId) => _arts[artId];

    public CollectionUnlockState GetCollectionUnlockState(IPlayableContentCollection collection) => _collections[collection.Id];

    public void RefreshArt(IPlayableContentItem item)
    {
        if (_contentInfos.GetEntireContent().GetArt(item.Id) is not { } art) return;

        _arts[item.Id] = CalculateState(art);
        OnArtUnlockStateChanged.Invoke(item.Id);
    }

    public void RefreshAfterCollectionUnlock() => RefreshAll();

    public void BeforeMainSceneBuild() { }

    public void OnMainSceneBuild() => RefreshAll();

    public void OnGameplayEnter() { }

    public void OnGameplayExit() { }

    private void RefreshAll()
    {
        var content = _contentInfos.GetFilteredContent();
        var collections = content.NormalAndEventCollections.Concat(content.DailyCollections).ToList();
        _collections = [];
        foreach (var collection in collections) _collections[collection.Id] = CalculateState(collection);
        _arts = [];
        foreach (var art in collections.SelectMany(collection => collection.Arts)) _arts[art.Id] = CalculateState(art);

        foreach (var id in _collections.Keys) OnCollectionUnlockStateChanged.Invoke(id);
        foreach (var id in _arts.Keys) OnArtUnlockStateChanged.Invoke(id);
        OnUnlockStateRefreshComplete.Invoke();
    }

    private CollectionUnlockState CalculateState(ICollectionInfo collection)
    {
        var isHidden = collection.IsHidden() && _dataAccess.GetCollectionProgress(collection.Id) is not { WasAcquired: true };
        return new CollectionUnlockState(isHidden, isHidden, requiredLevel: 0, collection.IsPremiumOnly);
    }

    private ArtUnlockState CalculateState(IPlayableItemInfo art)
    {
        var progress = _dataAccess.GetArtProgress(art.Id, art.CollectionInfo.Id);
        if (art.CollectionInfo.IsDaily())
        {
            var today = _validDateTime.LastValidLocalDateTime;
            var lockType = progress is { WasClaimed: true } ? ArtLockType.Unlocked
                : art.IsDailyForToday(today) ? ArtLockType.DailyToClaim
                : art.IsDailyForFuture(today) ? ArtLockType.LockedByClaim
                : ArtLockType.Unlocked;
            return new ArtUnlockState(art.Id, lockType, DateTimeMethods.DateYear2100, isBought: false, isGiven: false);
        }

        var isOpen = art.CollectionInfo.IsHidden() || progress is { WasAcquired: true } or { WasUnlockedByAd: true };
        return new ArtUnlockState(
            art.Id, isOpen ? ArtLockType.Unlocked : GetMakersLock(art), DateTimeMethods.OldDate, progress is { WasBought: true }, isGiven: false);
    }

    private static ArtLockType GetMakersLock(IPlayableItemInfo art) => art.GetLockType() switch
    {
        ArtLockedType.Unlocked => ArtLockType.Unlocked,
        ArtLockedType.CoinLocked => ArtLockType.LockedByCoin,
        _ => ArtLockType.LockedByAd,
    };
}

[AutoRegister]
public class ContentUnlockStateManagerService : OrvaneService<ContentUnlockStateManager>
{
    public override Type[] Interfaces { get; } = [typeof(IContentUnlockStateManager)];

    protected override void OnStart() => Service = new ContentUnlockStateManager();
}
