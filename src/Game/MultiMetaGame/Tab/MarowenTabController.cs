using Orvane.UI;

namespace Orvane.MultiMetaGame;

public interface IMarowenTabController
{
    /// <summary>The player has picked a page on the bar.</summary>
    OrvaneEventSource<TabType> OnTabChanged { get; set; }

    void Initialize(ITabView tabView);
    void SetActiveScreen(TabType type);
    void OpenTab();
    void ReactivateTab();
    void CloseTab();
}

/// <summary>Opens and closes the journey's tab as a whole.</summary>
public sealed class MarowenTabController : OrvaneObject, IMarowenTabController
{
    [Inject] private readonly IComponentsProvider _componentProvider = null!;
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;
    [Inject] private readonly IMultiMetaGameMarowenTabListener _marowenTabListener = null!;
    private readonly IHeaderComponent _header;
    private ITabView _tabView = null!;
    private bool _isTabOpen;

    public MarowenTabController() => _header = _componentProvider.GetComponentInstance<IHeaderComponent>();

    public OrvaneEventSource<TabType> OnTabChanged { get; set; } = new();

    public void Initialize(ITabView tabView)
    {
        _tabView = tabView;
        _multiMetaGame.OnLevelingEventRefreshedEvent += CreateHandler<Optional<IMultiMetaGameLevelingEvent>>(_ => OnEventRefreshed());
        _tabView.OnTabChangedRequest += CreateHandler<TabType>(SubTabChangedWithoutNotify);
    }

    public void SetActiveScreen(TabType type) => _tabView.SetActiveScreen(type);

    public void OpenTab()
    {
        if (_isTabOpen) return;

        _isTabOpen = true;
        _header.Hide();
        _tabView.Open();
        _marowenTabListener.OnMarowenTabOpenedEvent();
    }

    public void ReactivateTab()
    {
        _header.Hide();
        _tabView.Reactivate();
        OpenTab();
    }

    public void CloseTab()
    {
        _isTabOpen = false;
        _tabView.Close();
        _marowenTabListener.OnMarowenTabClosedEvent();
    }

    protected override void OnDispose()
    {
        _componentProvider.ReleaseComponentInstance<IHeaderComponent>();
        base.OnDispose();
    }

    private void OnEventRefreshed()
    {
        if (_isTabOpen) ReactivateTab();
        else _tabView.Reactivate();
    }

    private void SubTabChangedWithoutNotify(TabType type)
    {
        OnTabChanged.Invoke(type);
        _marowenTabListener.OnMarowenSubTabChangedEvent(type);
    }
}

public sealed class MarowenTabActivity(IMarowenTabController marowenTabController) : OrvaneObject, IActivityController
{
    public void Create() { }

    public void Start() => marowenTabController.OpenTab();

    public void Resume() => marowenTabController.OpenTab();

    public void Restart() => marowenTabController.ReactivateTab();

    public void Pause() { }

    public void Stop() => marowenTabController.CloseTab();

    public void Destroy() => Dispose();

    public void SetIntent(Intent? intent) { }
}
