using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

/// <summary>Stands in for the journey's tab until the player is ready for it.</summary>
public interface IMarowenTabComponentInactive : ITabComponent;

public interface IMarowenTabInactiveView
{
    void Initialize(int levelToDisplay);
    void Open();
    void Close();
}

[AutoRegisterComponent]
public sealed class MarowenTabComponentInactive : OrvaneComponent, IMarowenTabComponentInactive
{
    [Inject] private readonly MultiMetaGameConfig _multiMetaGameConfig;
    [Inject] private readonly IMultiMetaGameCoreEvents _multiMetaGameCoreEvents = null!;
    [AutoDispose] private IActivityController _activityController = null!;

    public IActivityController ActivityController => _activityController;

    public async Task Initialize(ITabSpawner tabSpawner)
    {
        var view = await Async.WaitFor(tabSpawner.SpawnTabView<IMarowenTabInactiveView>(TabType.MarowenInactive));
        view.Initialize(_multiMetaGameConfig.MinLevelForFTUE);
        _activityController = new MarowenTabInactiveActivity(view);
        _multiMetaGameCoreEvents.OnMultiMetaGameEnabled += CreateHandler<bool>(_ => MakeWay());
        // A player who has set out in another game is let in without that event.
        _multiMetaGameCoreEvents.OnEventStarted += CreateHandler<IMultiMetaGameLevelingEvent>(_ => MakeWay());
    }

    /// <summary>In the next frame: the engine tells before it lets the player in.</summary>
    private void MakeWay()
    {
        ReleaseAllHandlers();
        Async.RunAfterFrame(() =>
        {
            var tabs = GetDependency<ITabsManager>();
            tabs.CloseTab(TabType.Marowen);
            if (tabs.CurrentTabType == TabType.Marowen) tabs.OpenTab(TabType.Marowen, null, TransitionReason.ChangedTab);
        });
    }
}

public sealed class MarowenTabInactiveActivity(IMarowenTabInactiveView view) : OrvaneObject, IActivityController
{
    public void Create() { }

    public void Start() => view.Open();

    public void Resume() => view.Open();

    public void Restart() => view.Open();

    public void Pause() { }

    public void Stop() => view.Close();

    public void Destroy() => Dispose();

    public void SetIntent(Intent? intent) { }
}

public sealed class MarowenTabInactiveView : UIScreen, IMarowenTabInactiveView
{
    [Field] private BeforeLevelView _beforeLevelView = null!;

    public void Initialize(int levelToDisplay) => _beforeLevelView.SetupView(levelToDisplay);

    public void Open()
    {
        BeforeOpened(TransitionReason.ChangedTab);
        OnOpened(TransitionReason.ChangedTab);
    }

    public void Close()
    {
        if (this != null) OnClosed(TransitionReason.ChangedTab);
    }
}

/// <summary>Tells at which level the journey opens.</summary>
public sealed class BeforeLevelView : OrvaneSceneObject
{
    private const float PHONE_MULTIPLIER = 0.15f;
    private const float TABLET_MULTIPLIER = 0.25f;

    [Field] private LayoutElement _topLayoutElement = null!;
    [Field] private Text _levelText = null!;
    [Inject] private readonly DeviceTypeConfig _deviceTypeConfig;

    public void SetupView(int level)
    {
        Node.SetActive(true);
        _topLayoutElement.PreferredHeight = Node.Rectangle!.Height * (_deviceTypeConfig.IsTablet ? TABLET_MULTIPLIER : PHONE_MULTIPLIER);
        _levelText.Content = level.AsText();
    }

    public void CloseView() => Node.SetActive(false);
}
