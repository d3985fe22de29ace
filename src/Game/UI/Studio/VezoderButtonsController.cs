using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface IVezoderTabButtonsListener
{
    void OnClick(VezoderTabType type);
}

/// <summary>The capsule above the studio's lists, which chooses one of them. It fades while an art is in the preview.</summary>
public sealed class VezoderButtonsController : OrvaneSceneObject, IVezoderTabButtonsListener
{
    private const float FADE_ANIMATION_DURATION = 0.3f;

    [Field] private Rectangle buttonsHolderRectTransform = null!;
    [Field] private Group canvasGroup = null!;
    [Field] private List<UIVezoderButton> buttons = [];
    [Field] private List<LayoutElement> buttonsLayoutElements = [];
    [Field] private Color activeButtonTextColor = Color.White;

    /// <summary>At 0 the capsule shows through the buttons that are not chosen.</summary>
    [Field] private float inactiveButtonBgAlpha = 1;

    [Inject] private readonly IThemesManager _themesManager = null!;

    private Color _activeButtonBgColor;
    private Color _inactiveButtonBgColor;
    private Color _inactiveButtonTextColor;
    private UIVezoderButton? _activeButton;
    private bool _vezoderIsOpen;
    private bool _artPreviewIsOpen;
    private Tween? _fadeAnimationSequence;

    public OrvaneEventSource<VezoderTabType, TransitionReason> OnChangeTabButtonAction { get; set; } = new();

    public void Initialize(VezoderTabType startTabType, IArtPreviewComponent artPreviewManager)
    {
        Node.SetActive(false);
        artPreviewManager.OnArtPreviewOpenStateChanged += CreateHandler<bool, bool>(OnArtViewChanged);
        _activeButton = buttons.Find(button => button.TabType == startTabType);
        _themesManager.RegisterForColorChange(OnActiveBgColorChanged, ColorPlacement.VezoderMenuButtons);
        _themesManager.RegisterForColorChange(OnInactiveBgColorChanged, ColorPlacement.BasicBackground);
        _themesManager.RegisterForColorChange(OnInactiveTextColorChanged, ColorPlacement.DownBarIconAndDailyIcons);
        foreach (var element in buttonsLayoutElements) element.MinimumWidth = buttonsHolderRectTransform.Width / buttonsLayoutElements.Count - 1;
        foreach (var button in buttons) button.SetListener(this);
    }

    public void OnClick(VezoderTabType type) => ForceChangeVezoderTab(type, TransitionReason.ChangedTab);

    public void ForceChangeVezoderTab(VezoderTabType type, TransitionReason transitionReason)
    {
        _activeButton = buttons.Find(button => button.TabType == type);
        RefreshColors();
        OnChangeTabButtonAction.Invoke(type, transitionReason);
    }

    public void OnVezoderViewChanged(bool isOpen)
    {
        _vezoderIsOpen = isOpen;
        Node.SetActive(_vezoderIsOpen && !_artPreviewIsOpen);
    }

    protected override void OnDestroyed()
    {
        _themesManager.RemoveFromColorChange(OnActiveBgColorChanged);
        _themesManager.RemoveFromColorChange(OnInactiveBgColorChanged);
        _themesManager.RemoveFromColorChange(OnInactiveTextColorChanged);
        base.OnDestroyed();
    }

    private void OnArtViewChanged(bool isOpen, bool skipTransitionAnimation)
    {
        _artPreviewIsOpen = isOpen;
        canvasGroup.SetClickable(!isOpen);
        _fadeAnimationSequence?.Kill();
        if (skipTransitionAnimation || !_vezoderIsOpen) canvasGroup.Alpha = isOpen ? 0 : 1;
        else _fadeAnimationSequence = canvasGroup.TweenAlpha(isOpen ? 0 : 1, FADE_ANIMATION_DURATION);
    }

    private void OnActiveBgColorChanged(Color color) => SetColor(out _activeButtonBgColor, color);

    private void OnInactiveBgColorChanged(Color color) => SetColor(out _inactiveButtonBgColor, color.ChangeA(inactiveButtonBgAlpha));

    private void OnInactiveTextColorChanged(Color color) => SetColor(out _inactiveButtonTextColor, color);

    private void SetColor(out Color kept, Color color)
    {
        kept = color;
        RefreshColors();
    }

    private void RefreshColors()
    {
        foreach (var button in buttons)
        {
            if (button == _activeButton) button.SetNewColors(_activeButtonBgColor, activeButtonTextColor);
            else button.SetNewColors(_inactiveButtonBgColor, _inactiveButtonTextColor);
        }
    }
}

/// <summary>One of the three words in the studio's capsule.</summary>
public sealed class UIVezoderButton : OrvaneSceneObject
{
    [Field] private VezoderTabType vezoderButtonTabType = VezoderTabType.Recommended;
    [Field] private Text? text;
    [Field] private Image? background;
    [Field] private Image? icon;

    private IVezoderTabButtonsListener? listener;

    public VezoderTabType TabType => vezoderButtonTabType;

    public void SetListener(IVezoderTabButtonsListener value) => listener = value;

    public void OnClickButton() => listener?.OnClick(vezoderButtonTabType);

    public void SetNewColors(Color backgroundColor, Color textColor)
    {
        background?.Color = backgroundColor;
        text?.Color = textColor;
        icon?.Color = textColor;
    }
}
