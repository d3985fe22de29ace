using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

/// <summary>On the root of a page: which it is, and what its toggle shows.</summary>
public sealed class MarowenNavigationType : Behaviour
{
    [Field] private TabType _marowenTabType;
    [Field] private Sprite _subTabIcon = null!;
    [Field] private string _subTabLocalizationKey = "";

    public TabType MarowenTabType => _marowenTabType;
    public Sprite SubTabIcon => _subTabIcon;
    public string SubTabLocalizationKey => _subTabLocalizationKey;
}

/// <summary>The bar on which the player picks a page of the journey's tab.</summary>
public sealed class TogglesController : OrvaneSceneObject
{
    private const ColorPlacement InactivePlacement = ColorPlacement.DownBarIconAndDailyIcons;

    [Field] private Node _toggleContainer = null!;
    [Field] private UIMarowenToggle _marowenToggleReference = null!;
    [Field] private Color activeButtonTextColor = Color.White;
    [Inject] private readonly IThemesManager _themesManager = null!;
    private readonly List<UIMarowenToggle> _toggles = [];
    private UIMarowenToggle? _activeToggle;
    private Color _inactiveToggleTextColor;

    /// <summary>The page, and whether it is to show without a transition.</summary>
    public OrvaneEventSource<TabType, bool> OnChangeTabToggleAction { get; set; } = new();

    public void InitializeNavigationToggles(IEnumerable<MarowenNavigationType> pages)
    {
        _inactiveToggleTextColor = _themesManager.GetColorByColorPlacement(InactivePlacement);
        _themesManager.RegisterForColorChange(OnInactiveTextColorChanged, InactivePlacement);
        foreach (var page in pages)
        {
            var toggle = _marowenToggleReference.Node.Copy(_toggleContainer, page.MarowenTabType.ToString()).Get<UIMarowenToggle>()!;
            toggle.SetNavigationValue(page.MarowenTabType, page.SubTabIcon, page.SubTabLocalizationKey);
            toggle.OnToggleClicked += CreateHandler<TabType>(OnToggleClicked);
            toggle.Node.SetActive(true);
            _toggles.Add(toggle);
        }
    }

    public void SetActiveToggle(TabType type)
    {
        _activeToggle = _toggles.Find(toggle => toggle.ToggleTabType == type);
        foreach (var toggle in _toggles.OrderByDescending(toggle => toggle == _activeToggle)) toggle.SetValueWithoutNotify(toggle == _activeToggle);
        _activeToggle?.SetColor(activeButtonTextColor);
        SetInactiveButtonsColor();
    }

    public void ShowToggle(TabType type, bool isShown) => _toggles.Find(toggle => toggle.ToggleTabType == type)?.Node.SetActive(isShown);

    protected override void OnDispose()
    {
        _themesManager?.RemoveFromColorChange(OnInactiveTextColorChanged);
        base.OnDispose();
    }

    private void OnToggleClicked(TabType type) => OnChangeTabToggleAction.Invoke(type, false);

    private void OnInactiveTextColorChanged(Color color)
    {
        _inactiveToggleTextColor = color;
        SetInactiveButtonsColor();
    }

    private void SetInactiveButtonsColor()
    {
        foreach (var toggle in _toggles.Where(toggle => toggle != _activeToggle)) toggle.SetColor(_inactiveToggleTextColor);
    }
}

public sealed class UIMarowenToggle : OrvaneSceneObject
{
    [Field] private TabType toggleTabType;
    [Field] private Text toggleName = null!;
    [Field] private LocalisedLabel text = null!;
    [Field] private Image icon = null!;
    [Field] private Toggle toggle = null!;

    public OrvaneEventSource<TabType> OnToggleClicked { get; set; } = new();

    public TabType ToggleTabType => toggleTabType;

    public void SetNavigationValue(TabType type, Sprite sprite, string term) => (toggleTabType, icon.Sprite, text.Term) = (type, sprite, term);

    public void SetValueWithoutNotify(bool isOn)
    {
        toggle.SetSilently(isOn);
        toggleName.Weight = isOn ? 700 : 600;
    }

    public void SetColor(Color color) => toggleName.Color = icon.Color = color;

    protected override void OnEnabled() => toggle.Changed.AddListener(OnValueChanged);

    protected override void OnDisabled() => toggle.Changed.RemoveListener(OnValueChanged);

    private void OnValueChanged(bool isOn)
    {
        if (isOn) OnToggleClicked.Invoke(toggleTabType);
    }
}
