using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Toolkit;

public sealed class ColorData
{
    [Field] public ColorType type;
    [Field] public Color color;
}

/// <summary>The colours of all themes.</summary>
public sealed class ColorsPalette
{
    [Field] public List<ColorData> colorsData = [];
    [Field] public List<ColorData> colorsDataV2 = [];

    public List<ColorData> GetColorsData() => [.. colorsData, .. colorsDataV2];
}

public sealed class ThemesDB : DataAsset
{
    [Field] public ColorsPalette palette = new();
}
