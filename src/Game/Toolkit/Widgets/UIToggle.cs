using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>A switch whose handle slides.</summary>
public sealed class UIToggle : OrvaneSceneObject
{
    [Field] private Rectangle handle = null!;
    [Field] private Image bg = null!;

    /// <summary>The handle's distance from the middle.</summary>
    [Field] private float handleSwingValue = 15;

    [Field] private float animDuration = 0.2f;
    [Field] private ColorPlacement inActiveBGColor = ColorPlacement.DownBarIconAndDailyIcons;
    [Field] private ColorPlacement activeBGColor = ColorPlacement.FillBar;
    [Inject] private readonly IThemesManager _themesManager = null!;
    private bool currentState;

    public OrvaneEventSource<bool> onStateChanged { get; set; } = new();

    public bool CurrentState => currentState;

    public Color BGColor => _themesManager.GetColorByColorPlacement(currentState ? activeBGColor : inActiveBGColor);

    public Vector2 HandlePosition => (currentState ? Vector2.UnitX : -Vector2.UnitX) * handleSwingValue;

    /// <summary>Shows a state without raising the event.</summary>
    public void SetState(bool state)
    {
        currentState = state;
        RefreshVisual();
    }

    public void RefreshVisual()
    {
        // Set before it wakes, the state shows when it does.
        if (_themesManager is null) return;

        Tween.KillAll(bg);
        Tween.KillAll(handle);
        bg.TweenColor(BGColor, animDuration).For(bg);
        handle.TweenAnchoredPosition(HandlePosition, animDuration).For(handle);
    }

    public void OnButtonClick()
    {
        currentState = !currentState;
        onStateChanged.Invoke(currentState);
        RefreshVisual();
    }

    protected override void OnEnabled()
    {
        _themesManager.RegisterForColorChange(OnThemeChanged, activeBGColor);
        handle.AnchoredPosition = HandlePosition;
    }

    protected override void OnDisabled() => _themesManager.RemoveFromColorChange(OnThemeChanged);

    private void OnThemeChanged(Color color) => bg.Color = BGColor;
}
