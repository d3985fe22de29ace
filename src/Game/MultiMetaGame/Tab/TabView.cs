using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

public interface ITabView
{
    OrvaneEventSource<TabType> OnTabChangedRequest { get; set; }

    Rectangle GetSubViewContainer();
    void Open();
    void Reactivate();
    void Close();

    /// <summary>Makes a toggle for each page that is active in the container, and hides them all.</summary>
    void InitializeSubTabs();

    void SetActiveScreen(TabType type);
}

/// <summary>
/// The screen of the journey's tab: a bar of toggles above one of its pages. On a wide screen the journey itself stands beside
/// the page that is picked; where the bar is hidden there is room for all of them.
/// </summary>
public sealed class TabView : UIScreen, ITabView
{
    [Field] private Node _togglesControllerTemplate = null!;
    [Field] private Node content = null!;
    private TogglesController _togglesController = null!;
    private List<UIScreen> _uiScreens = [];
    private TabType _activeScreen;
    private TabType besideJourney = TabType.MarowenRewards;

    public OrvaneEventSource<TabType> OnTabChangedRequest { get; set; } = new();

    public Rectangle GetSubViewContainer() => content.Rectangle!;

    public void Open()
    {
        BeforeOpened(TransitionReason.ChangedTab);
        OnOpened(TransitionReason.ChangedTab);
    }

    public void Reactivate() { }

    public void Close()
    {
        if (this != null) OnClosed(TransitionReason.ChangedTab);
    }

    public void InitializeSubTabs()
    {
        _togglesController = _togglesControllerTemplate.Copy(content).Get<TogglesController>()!;
        _togglesController.Node.MoveToFirst();
        _uiScreens = [.. content.GetAllInChildren<UIScreen>()];
        foreach (var screen in _uiScreens) screen.Node.SetActive(false);
        _togglesController.InitializeNavigationToggles(_uiScreens.Select(static screen => screen.Get<MarowenNavigationType>()!));
        _togglesController.OnChangeTabToggleAction += CreateHandler<TabType, bool>((type, _) => HandleTabChangedRequest(type));
        Screen.Changed += ShowScreens;
    }

    public void SetActiveScreen(TabType type)
    {
        _activeScreen = type;
        if (type != TabType.MarowenJourney) besideJourney = type;
        ShowScreens();
    }

    protected override void OnDestroyed()
    {
        Screen.Changed -= ShowScreens;
        base.OnDestroyed();
    }

    private void ShowScreens()
    {
        var showsAll = !_togglesController.Node.IsActiveSelf;
        var picked = Screen.IsWide ? besideJourney : _activeScreen;
        foreach (var screen in _uiScreens)
        {
            var type = screen.Get<MarowenNavigationType>()!.MarowenTabType;
            screen.Node.SetActive(showsAll || type == picked || Screen.IsWide && type == TabType.MarowenJourney);
        }

        _togglesController.ShowToggle(TabType.MarowenJourney, !Screen.IsWide);
        _togglesController.SetActiveToggle(picked);
    }

    private void HandleTabChangedRequest(TabType type)
    {
        SetActiveScreen(type);
        OnTabChangedRequest.Invoke(type);
    }
}

public interface IMarowenInnerTabComponent : IActivity
{
    ITabController TabController { get; }

    void Initialize(ITabView view);
}

/// <summary>The frame around the pages. The menu drives the outer activity, never this one.</summary>
[AutoRegisterComponent]
public sealed class MarowenInnerTabComponent : OrvaneComponent, IMarowenInnerTabComponent
{
    [AutoDispose] public IActivityController ActivityController { get; private set; } = null!;
    [AutoDispose] public ITabController TabController { get; private set; } = null!;

    public void Initialize(ITabView view)
    {
        TabController = new MarowenInnerTabController(view);
        ActivityController = new TabActivityController(TabController);
    }
}

public sealed class MarowenInnerTabController : OrvaneController, ITabController
{
    public MarowenInnerTabController(ITabView view) => view.InitializeSubTabs();

    public void OpenTab(Intent? intent) { }

    public void ReactivateTab(Intent? intent) { }

    public void CloseTab() { }
}
