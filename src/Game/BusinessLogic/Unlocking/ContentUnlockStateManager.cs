using Orvane.Content;
using Orvane.Services;

namespace Orvane.BusinessLogic;

/// <inheritdoc cref="IContentUnlockStateManager"/>
public class ContentUnlockStateManager : OrvaneObject, IContentUnlockStateManager
{
    [AutoDispose] private readonly CollectionsUnlockStateManager _collectionUnlockStateManagers = new();
    [AutoDispose] private readonly ArtsUnlockStateManager _artsUnlockStateManagers = new();
    [Inject] private readonly IValidDateTimeProvider _validDateTime = null!;
    private readonly EventSink<IPlayableContentCollection> _onComingSoonEnded;
    private DateTime _dayOfStates;
    [AutoDispose] private IComingSoonTracker? _comingSoonTracker;

    public ContentUnlockStateManager()
    {
        _onComingSoonEnded = CreateHandler<IPlayableContentCollection>(_ => Async.RunAfterFrame(RefreshAll));
        _collectionUnlockStateManagers.OnUnlockStateChanged += CreateHandler<string>(id => OnCollectionUnlockStateChanged.Invoke(id));
        _artsUnlockStateManagers.OnUnlockStateChanged += CreateHandler<string>(id => OnArtUnlockStateChanged.Invoke(id));
        GetDependency<ICloudStatus>().OnCloudDataChanged += CreateHandler(RefreshAll);

        // A start without a connection knows no later day than the last one that the server has confirmed.
        _dayOfStates = _validDateTime.LastValidLocalDateTime;
        _validDateTime.OnRefreshed += CreateHandler(() =>
        {
            if (!_dayOfStates.IsSameDay(_validDateTime.LastValidLocalDateTime)) RefreshAll();
        });

        // The library of a first start without a connection comes later.
        GetDependency<IContentDBController>().Content.Visible.DailyCollections.OnChanged += CreateHandler(Recalculate);
    }

    public OrvaneEventSource<string> OnArtUnlockStateChanged { get; set; } = new();
    public OrvaneEventSource<string> OnCollectionUnlockStateChanged { get; set; } = new();
    public OrvaneEventSource OnUnlockStateRefreshComplete { get; set; } = new();

    public ArtUnlockState GetArtUnlockState(string artId) => _artsUnlockStateManagers.GetState(artId);

    public CollectionUnlockState GetCollectionUnlockState(IPlayableContentCollection collection) =>
        _collectionUnlockStateManagers.GetState(collection.Id);

    public void RefreshArt(IPlayableContentItem item) => _artsUnlockStateManagers.RefreshArt(item.Id);

    public void RefreshAfterCollectionUnlock() => RefreshAll();

    public void BeforeMainSceneBuild() { }

    public void OnMainSceneBuild() => RefreshAll();

    public void OnGameplayEnter() { }

    public void OnGameplayExit() { }

    private void RefreshAll()
    {
        // Listeners look at any state, and so does the tracker: all are there before the first one is announced.
        Recalculate();
        TrackComingSoon();
        _collectionUnlockStateManagers.AnnounceAll();
        _artsUnlockStateManagers.AnnounceAll();
        OnUnlockStateRefreshComplete.Invoke();
    }

    private void Recalculate()
    {
        _dayOfStates = _validDateTime.LastValidLocalDateTime;
        _collectionUnlockStateManagers.Recalculate();
        _artsUnlockStateManagers.Recalculate();
    }

    private void TrackComingSoon()
    {
        _comingSoonTracker?.Dispose();
        _comingSoonTracker = UsingObjectScope(CreateUseCase<IComingSoonTracker>);
        _comingSoonTracker.OnComingSoonEnded += _onComingSoonEnded;
        _comingSoonTracker.StartTracking();
    }
}

[AutoRegister]
public class ContentUnlockStateManagerService : OrvaneService<ContentUnlockStateManager>
{
    public override Type[] Interfaces { get; } = [typeof(IContentUnlockStateManager)];

    protected override void OnStart() => Service = new ContentUnlockStateManager();
}
