using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

/// <summary>A page of the journey's tab.</summary>
public interface IMultiMetaGameSubTabComponent : IActivity
{
    IMultiMetaGameSubTabController ControllerBase { get; }

    void SetUIScreen(UIScreen screen);
    void CreateScreenController(Rectangle container);
}

public interface IMultiMetaGameSubTabController : ITabController
{
    Task Initialize();

    /// <summary>The page is built, and listens to its buttons from now on.</summary>
    void TabOpened();

    Task RefreshEvent(MarowenEventCurrencyInfo info);
}

public interface IMultiMetaGameSubTabView
{
    void ShowTab();
    void HideTab();

    /// <summary>For good.</summary>
    void CloseTab();
}

public abstract class MultiMetaGameSubTabComponent<TView, TController>(Func<TView, TController> createController) : OrvaneComponent
    where TController : class, IMultiMetaGameSubTabController
{
    [AutoDispose] private TController _controller = null!;
    private UIScreen _screen = null!;

    [AutoDispose] public IActivityController ActivityController { get; set; } = null!;

    public TController Controller => _controller;
    public IMultiMetaGameSubTabController ControllerBase => _controller;

    public void SetUIScreen(UIScreen screen) => _screen = screen;

    public void CreateScreenController(Rectangle container)
    {
        _screen.Node.SetParent(container.Node, keepWorldPlacement: false);
        _screen.Node.SetLayerOfAll(container.Node.Layer);
        _controller = createController((TView)(object)_screen);
        ActivityController = new TabActivityController(_controller);
    }
}

public abstract class MultiMetaGameSubTabController<TView>(TView view) : OrvaneObject where TView : IMultiMetaGameSubTabView
{
    [Inject] protected readonly ILevelsInfoProvider _levelsInfoProvider = null!;
    protected readonly TView _view = view;

    public void OpenTab(Intent? intent) => _view.ShowTab();

    public void ReactivateTab(Intent? intent) => _view.ShowTab();

    public void CloseTab() => _view.HideTab();

    protected async Task ShowManual()
    {
        using var manual = CreateUseCase<IMultiMetaGameManualUseCase>();
        await Async.WaitFor(manual.ShowManualPopup());
    }

    protected override void OnDispose()
    {
        _view.CloseTab();
        base.OnDispose();
    }
}

public abstract class MultiMetaGameSubTabView : UIScreen
{
    public void ShowTab() => Node.SetActive(true);

    public void HideTab() => Node.SetActive(false);

    public virtual void CloseTab()
    {
        ReleaseAllHandlers();
        if (this != null) OnClosed(TransitionReason.ChangedTab);
    }
}
