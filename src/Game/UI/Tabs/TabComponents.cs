using Orvane.Engine;

namespace Orvane.UI;

/// <summary>The entry point of a tab.</summary>
public interface ITabComponent : IActivity
{
    Task Initialize(ITabSpawner tabSpawner);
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

    protected ITabController CreateController<TController>(TView view) where TController : class, ITabController<TView>
    {
        var controller = GetDependency<IControllersProvider>().Create<TController>();
        controller.Initialize(view);
        return controller;
    }
}

/// <summary>The controller of a tab that is one view.</summary>
public interface ITabController<in TView> : ITabController
{
    void Initialize(TView view);
}

/// <summary>Closes a tab only once, and gives it the header and the previews that all tabs share.</summary>
public abstract class TabController<TView> : OrvaneController where TView : class
{
    private readonly IComponentsProvider _componentProvider;

    protected TabController()
    {
        _componentProvider = GetDependency<IComponentsProvider>();
        Header = _componentProvider.GetComponentInstance<IHeaderComponent>();
        HeaderSubBar = _componentProvider.GetComponentInstance<IHeaderSubBar>();
        ArtPreview = _componentProvider.GetComponentInstance<IArtPreviewComponent>();
        CollectionPreview = _componentProvider.GetComponentInstance<ICollectionPreviewComponent>();
    }

    protected TView View { get; private set; } = null!;
    protected IHeaderComponent Header { get; }
    protected IHeaderSubBar HeaderSubBar { get; }
    protected IArtPreviewComponent ArtPreview { get; }
    protected ICollectionPreviewComponent CollectionPreview { get; }

    /// <summary>During <see cref="Open"/> both still tell what was before.</summary>
    protected bool IsTabOpen { get; private set; }

    /// <inheritdoc cref="IsTabOpen"/>
    protected bool WasClosed { get; private set; }

    public void Initialize(TView view)
    {
        View = view;
        InitializeView();
    }

    public void OpenTab(Intent? intent)
    {
        Open(intent);
        (IsTabOpen, WasClosed) = (true, false);
    }

    public abstract void ReactivateTab(Intent? intent);

    public void CloseTab()
    {
        // When the whole menu goes there is nothing to put away.
        if (!IsTabOpen || View is Behaviour { IsActiveAndEnabled: false }) return;

        (IsTabOpen, WasClosed) = (false, true);
        Close();
    }

    protected abstract void InitializeView();

    /// <summary>Also when the button of the open tab is pressed.</summary>
    protected abstract void Open(Intent? intent);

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
