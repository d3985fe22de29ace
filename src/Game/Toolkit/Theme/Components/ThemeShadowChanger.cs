using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>
/// Colours a shadow: ink on light ground, black on dark ground. A button's shadow glows in the button's own colour while
/// it is light.
/// </summary>
public sealed class ThemeShadowChanger : ThemeColorChanger
{
    private static readonly Color Ink = new Rgba(44, 35, 41);

    /// <summary>Whether the shadow takes the colour that is placed here.</summary>
    [Field] private bool glows;

    [Field] private float alphaLightMode = 0.15f;
    [Field] private float alphaDarkMode = 0.35f;

    public override void SetColor(Color color) => Get<Shadow>()!.Color =
        _themesManager.IsDarkMode ? Color.Black.ChangeA(alphaDarkMode) : (glows ? color : Ink).ChangeA(alphaLightMode);
}
