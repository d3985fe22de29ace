using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

/// <summary>Shows one context menu at a time, above everything. A tap beside it closes it.</summary>
public sealed class ContextMenuSpawner : Singleton<ContextMenuSpawner>
{
    [Field] private Node waterfall = null!;
    [Field] private Node contextMenuHolder = null!;

    private Node? spawnedMenu;
    private Action? onMenuClosedAction;

    public UIContextMenu SpawnContextMenu(Node template, Node spawnPosition, List<ContextMenuButtonConfiguration> configurations, Action? onClosed)
    {
        CloseContextMenu();
        onMenuClosedAction = onClosed;

        waterfall.SetActive(true);
        spawnedMenu = template.Copy(contextMenuHolder);
        var menu = spawnedMenu.Get<UIContextMenu>()!;
        menu.Content.Position = spawnPosition.Position;
        menu.Initialize(configurations);
        return menu;
    }

    public void CloseContextMenu()
    {
        spawnedMenu.SafeDestroy();
        waterfall.SetActive(false);
        var onClosed = onMenuClosedAction;
        (spawnedMenu, onMenuClosedAction) = (null, null);
        onClosed?.Invoke();
    }

    public void OnFullScreenBackButton() => CloseContextMenu();
}

public sealed class UIContextMenu : OrvaneSceneObject
{
    [Field] private UIContextMenuAnimator uiContextMenuAnimator = null!;
    [Field] private UIContextMenuButton[] contextMenuButtons = [];

    [Field] public Node Content { get; private set; } = null!;

    public void Initialize(List<ContextMenuButtonConfiguration> configurations)
    {
        foreach (var button in contextMenuButtons)
            button.Initialize(OnCloseMenuButon, configurations.Find(configuration => configuration.ButtonType == button.ButtonType));
        uiContextMenuAnimator.Initialize();
        uiContextMenuAnimator.PlayOpeningAnimation();
    }

    public int GetContextMenuButtonsCount() => contextMenuButtons.Length;

    public UIContextMenuButton? GetButton(int index) => contextMenuButtons.ElementAtOrDefault(index);

    public void OnCloseMenuButon() => ContextMenuSpawner.Instance?.CloseContextMenu();
}

public sealed class UIContextMenuButton : OrvaneSceneObject
{
    public enum InactiveStyle
    {
        HIDDEN = 0,
        GRAYED = 1,
    }

    // Faded and not tinted: one grey would not suit both themes.
    private const float GrayedAlpha = 0.45f;

    [Field] private Button button = null!;
    [Field] private Group group = null!;
    [Field] private LocalisedLabel localizationParamsManager = null!;
    [Field] private InactiveStyle inactiveStyle = InactiveStyle.GRAYED;

    [Field] public ContextMenuButtonType ButtonType { get; private set; }

    public void Initialize(Action close, ContextMenuButtonConfiguration? configuration)
    {
        AddAction(close);
        if (configuration?.ContextMenuButton is null)
        {
            OVL.Error($"{Name} does not have assigned script");
            return;
        }

        AddAction(configuration.OnButtonAction);
        SetInteractable(configuration.IsButtonInteractable);
        foreach (var (name, value) in configuration.LocalizationParams) localizationParamsManager.SetParameter(name, value);
    }

    public void AddAction(Action action) => button.Clicked.AddListener(action);

    public void SetInteractable(bool isInteractable)
    {
        Node.SetActive(isInteractable || inactiveStyle == InactiveStyle.GRAYED);
        button.IsInteractable = isInteractable;
        group.Alpha = isInteractable ? 1 : GrayedAlpha;
    }
}
