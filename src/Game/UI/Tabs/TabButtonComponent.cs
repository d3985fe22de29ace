using System.Numerics;
using Orvane.Engine;

namespace Orvane.UI;

/// <summary>Where the badge of a tab goes.</summary>
public interface IReminderAnchor
{
    Node GetReminderParent();
}

public sealed class ReminderShowOptions
{
    /// <summary>A point of the parent, from 0 to 1.</summary>
    public Vector2 AnchorPosition { get; set; } = Vector2.One;

    public Vector2? ReinderPosition { get; set; } = Vector2.Zero;

    public ReminderShowOptions WithAnchoredPosition(Vector2 anchoredPosition)
    {
        ReinderPosition = anchoredPosition;
        return this;
    }
}

public interface ITabButtonsSpawner
{
    List<ITabButtonComponent> Spawn(IEnumerable<TabType> tabTypes);
}

public interface ITabButtonComponent : IDisposable
{
    ITabButtonController Controller { get; }
    void Create(Node prefab, Node parent);
}

public interface ITabButtonController : IReminderAnchor
{
    TabType TabType { get; }
    OrvaneEventSource<TabType> OnClicked { get; set; }
    void SetActive(bool active);
}

/// <summary>The tab bar: one button for each tab that has something to show.</summary>
public sealed class TabButtonsSpawner : OrvaneSceneObject, ITabButtonsSpawner
{
    [Field] private Node _spawnPoint = null!;
    [Inject] private readonly MenuTabTypesConfig _menuTabTypesConfig;

    public List<ITabButtonComponent> Spawn(IEnumerable<TabType> tabTypes)
    {
        var buttons = new List<ITabButtonComponent>();
        foreach (var tab in _menuTabTypesConfig.AvailableTabs.Where(tab => tab.SubTabs.Any(subTab => tabTypes.Contains(subTab.TabType))))
        {
            if (tab.TabPrefab == null)
            {
                OVL.Error($"Prefab for tab type {tab.TabName} not found");
                continue;
            }

            buttons.Add(CreateComponent<ITabButtonComponent>());
            buttons[^1].Create(tab.TabPrefab, _spawnPoint);
        }

        return buttons;
    }
}

[AutoRegisterComponent]
public sealed class TabButtonComponent : OrvaneComponent, ITabButtonComponent
{
    [AutoDispose] private TabButtonController _controller = null!;
    [AutoDispose] private ITabButtonView _view = null!;

    public ITabButtonController Controller => _controller;

    public void Create(Node prefab, Node parent)
    {
        _view = prefab.Copy(parent).Get<ITabButtonView>()!;
        _controller = new TabButtonController(_view);
    }
}

public sealed class TabButtonController : OrvaneObject, ITabButtonController
{
    private readonly ITabButtonView _view;

    public TabButtonController(ITabButtonView view)
    {
        _view = view;
        view.OnButtonClicked += CreateHandler(() => OnClicked.Invoke(TabType));
    }

    public TabType TabType => _view.TabType;
    public OrvaneEventSource<TabType> OnClicked { get; set; } = new();

    public void SetActive(bool active) => _view.SetActive(active);

    public Node GetReminderParent() => _view.GetReminderParent();
}
