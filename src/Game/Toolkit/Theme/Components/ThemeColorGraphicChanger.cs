using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Colours an image or a text.</summary>
public class ThemeColorGraphicChanger : ThemeColorChanger
{
    protected Graphic graphic { get; private set; } = null!;

    public override void SetColor(Color color) => graphic.Color = color;

    protected override void OnWake()
    {
        base.OnWake();
        graphic = Get<Graphic>()!;
    }
}

/// <summary>Colours a graphic and keeps an alpha of its own.</summary>
public sealed class ThemeColorGraphicWithAlphaChanger : ThemeColorGraphicChanger
{
    [Field] private float alpha = 1;
    private Color currentColor;

    public override void SetColor(Color color)
    {
        currentColor = color;
        base.SetColor(color.ChangeA(alpha));
    }

    public void SetAlpha(float value)
    {
        alpha = value;
        if (Node.IsActive) SetColor(currentColor);
    }
}

/// <summary>Colours a graphic with one alpha for light and one for dark.</summary>
public sealed class ThemeColorGraphicChangerWithAlphaV2 : ThemeColorGraphicChanger
{
    [Field] private float alphaLightMode = 1;
    [Field] private float alphaDarkMode = 1;

    public override void SetColor(Color color) => base.SetColor(color.ChangeA(_themesManager.IsDarkMode ? alphaDarkMode : alphaLightMode));
}

/// <summary>Colours a raw image, with or without the colour's alpha.</summary>
public sealed class ThemeRawImageColorChanger : ThemeColorGraphicChanger
{
    [Field] private bool affectAlpha = true;

    public override void SetColor(Color color) => base.SetColor(affectAlpha ? color : color.ChangeA(graphic.Alpha));
}

/// <summary>Moves the button of a paint a little towards the theme's colour; white leaves it as it is.</summary>
public sealed class ThemeColorPaletteButtonChanger : ThemeColorChanger
{
    private const float Share = 0.2f;
    private const float SameColour = 9.9999994e-11f;

    private Image _image = null!;
    private Color _baseColor;

    public override void SetColor(Color color)
    {
        var toWhite = color.ToVector() - Color.White.ToVector();
        var share = toWhite.LengthSquared() < SameColour ? 0 : Share;
        _image.Color = _baseColor + (color - _baseColor) * share;
    }

    protected override void OnEnabled()
    {
        _image = Get<Image>()!;
        _baseColor = _image.Color;
        base.OnEnabled();
    }
}
