using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface ITabButtonView : IDisposable
{
    TabType TabType { get; }
    OrvaneEventSource OnButtonClicked { get; set; }
    void SetActive(bool active);
    Node GetReminderParent();
}

public abstract class UITabButton : OrvaneSceneObject, ITabButtonView
{
    [Field] private Node reminderAnchor = null!;
    [Field] private TabType type = TabType.Unknown;

    public TabType TabType => type;
    public OrvaneEventSource OnButtonClicked { get; set; } = new();

    public abstract void SetActive(bool active);

    public void OnButtonClick() => OnButtonClicked.Invoke();

    public Node GetReminderParent() => reminderAnchor;
}

/// <summary>The button of a tab. That of the open one is larger, bold and in the accent colour.</summary>
public sealed class UIChangingColorTabButton : UITabButton
{
    [Field] private Image image = null!;
    [Field] private Text text = null!;
    [Field] private float activeScale = 1.15f;
    [Field] private float inactiveScale = 1;
    [Field] private ColorPlacement inactiveColorPlacement = ColorPlacement.DownBarIconAndDailyIcons;
    [Field] private ColorPlacement activeColorPlacement = ColorPlacement.TabNavigationButtonsHighlight;
    [Inject] private readonly IThemesManager _themesManager = null!;

    private bool isSelected;

    public override void SetActive(bool active)
    {
        isSelected = active;
        image.Color = text.Color = _themesManager.GetColorByColorPlacement(active ? activeColorPlacement : inactiveColorPlacement);
        text.Weight = active ? 700 : 600;
        var scale = active ? activeScale : inactiveScale;
        image.Node.LocalScale = new(scale, scale, 1);
    }

    protected override void OnEnabled() => _themesManager.RegisterForColorChange(OnThemeChanged, activeColorPlacement);

    protected override void OnDisabled() => _themesManager.RemoveFromColorChange(OnThemeChanged);

    private void OnThemeChanged(Color color) => SetActive(isSelected);
}
