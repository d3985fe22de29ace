using Orvane.Content;

namespace Orvane.UI;

/// <summary>The entry point of a tab.</summary>
public interface ITabComponent : IActivity
{
    Task Initialize(ITabSpawner tabSpawner);
}

public interface ICollectionTabComponent : ITabComponent;

public interface IDailyTabComponent : ITabComponent;

public interface IHomeTabComponent : ITabComponent;

public interface IVezoderTabComponent : IActivity
{
    Task Initialize(ITabSpawner tabSpawner, TabType tabType);
}

/// <summary>A tab that is one view and its controller.</summary>
public abstract class TabComponent<TView>(TabType tabType) : OrvaneComponent, ITabComponent where TView : class
{
    [AutoDispose] private ITabController? _controller;
    [AutoDispose] private TabActivityController _activityController = null!;

    public IActivityController ActivityController => _activityController;

    public Task Initialize(ITabSpawner tabSpawner) => Initialize(tabSpawner, tabType);

    public async Task Initialize(ITabSpawner tabSpawner, TabType type)
    {
        var view = await Async.WaitFor(tabSpawner.SpawnTabView<TView>(type));
        _controller = UsingObjectScope(() => CreateController(view));
        _activityController = UsingObjectScope(() => new TabActivityController(_controller));
    }

    protected abstract ITabController CreateController(TView view);
}

/// <summary>Opens and closes a tab once each, and gives it what all tabs share.</summary>
public abstract class TabController : OrvaneObject, ITabController
{
    private readonly IComponentsProvider _componentProvider;
    private readonly UIScreen _screen;
    private bool _isTabOpen;

    protected TabController(UIScreen screen)
    {
        (_screen, _componentProvider) = (screen, GetDependency<IComponentsProvider>());
        Header = _componentProvider.GetComponentInstance<IHeaderComponent>();
        HeaderSubBar = _componentProvider.GetComponentInstance<IHeaderSubBar>();
        ArtPreview = _componentProvider.GetComponentInstance<IArtPreviewComponent>();
        CollectionPreview = _componentProvider.GetComponentInstance<ICollectionPreviewComponent>();
    }

    protected IHeaderComponent Header { get; }
    protected IHeaderSubBar HeaderSubBar { get; }
    protected IArtPreviewComponent ArtPreview { get; }
    protected ICollectionPreviewComponent CollectionPreview { get; }

    /// <summary>The art whose preview was open when the tab was left.</summary>
    protected IPlayableContentItem? StoredArt { get; private set; }

    public void OpenTab(Intent? intent)
    {
        if (_isTabOpen) return;

        _isTabOpen = true;
        _screen.OnOpened(TransitionReason.ChangedTab);
        Open(intent);
    }

    public void ReactivateTab(Intent? intent)
    {
        if (intent is not null) CloseTab();
        if (_isTabOpen) Reactivate();
        else OpenTab(intent);
    }

    public void CloseTab()
    {
        // When the whole menu goes there is nothing to put away.
        if (!_isTabOpen || _screen == null || !_screen.Node.IsActive) return;

        _isTabOpen = false;
        StoredArt = ArtPreview.IsAnyArtOpened ? ArtPreview.OpenedArt : null;
        ArtPreview.CloseInstant();
        Close();
        _screen.OnClosed(TransitionReason.ChangedTab);
    }

    protected abstract void Open(Intent? intent);

    /// <summary>The button of the open tab was pressed.</summary>
    protected virtual void Reactivate() => ArtPreview.Close();

    protected abstract void Close();

    protected override void OnDispose()
    {
        _componentProvider.ReleaseComponentInstance<IHeaderComponent>();
        _componentProvider.ReleaseComponentInstance<IHeaderSubBar>();
        _componentProvider.ReleaseComponentInstance<IArtPreviewComponent>();
        _componentProvider.ReleaseComponentInstance<ICollectionPreviewComponent>();
        base.OnDispose();
    }
}
