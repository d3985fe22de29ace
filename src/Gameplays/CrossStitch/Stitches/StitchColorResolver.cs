/*
 * Finds a cell's colour and makes a thread colour and a deeper shadow colour from it. The resolver
 * picks the source and remembers results, and ColorMathHelper does the calculation.
 */
namespace Orvane.Gameplays.CrossStitch;

/// <summary>The lit and the shaded side of each cell's thread.</summary>
public sealed class StitchColorResolver(IPatternGrid patternGrid)
{
    /// <summary>
    /// A pair depends on its colour alone, so entries stay valid when a canvas is bound later.
    /// </summary>
    private readonly Dictionary<Color, (Color, Color)> _cache = [];
    private IFabricCanvasController? _fabricCanvasController;

    public void BindFabricCanvas(IFabricCanvasController canvas) => _fabricCanvasController = canvas;

    public (Color Thread, Color Shadow) GetColorByPosition(Cell cell) => GetThreadColors(ResolveQuantizedColor(cell));

    /// <summary>
    /// Before a canvas is bound, the pattern grid's own colour is used.
    /// </summary>
    public Color ResolveQuantizedColor(Cell cell) => _fabricCanvasController?.GetQuantizedColor(cell) ?? patternGrid.GetColor(cell);

    public (Color Thread, Color Shadow) GetThreadColors(Color color) =>
        _cache.TryGetValue(color, out var pair) ? pair : _cache[color] = ColorMathHelper.ThreadColorsOf(color);
}

public static class ColorMathHelper
{
    public static (Color Thread, Color Shadow) ThreadColorsOf(Color color) => (RemapColorV(color), RemapColorV(ColorBurnSelf(color)));

    /// <summary>Even black cotton catches some light.</summary>
    public static Color RemapColorV(Color color)
    {
        var (hue, saturation, value) = color.ToHsv();
        // Brightness 0 becomes 0.15, 0.5 becomes 0.575, and 1 stays 1.
        return Color.FromHsv(hue, saturation, 0.15f + 0.85f * value);
    }

    /// <summary>Deeper, but no darker.</summary>
    public static Color ColorBurnSelf(Color color)
    {
        var (hue, saturation, value) = color.ToHsv();
        // Burning at a fixed brightness of 0.6 hits weak channels hardest: 0.6 becomes 0.33, while
        // 0.3 falls to 0, which raises the saturation. The floor of 0.001 avoids dividing by zero.
        var burned = Color.FromHsv(hue, saturation, 0.6f).Map(part => Math.Clamp(1 - (1 - part) / Math.Max(part, 0.001f), 0, 1)).ToHsv();
        // Takes hue and saturation from the burned colour but the old brightness, then goes
        // halfway there.
        return Color.Lerp(color, Color.FromHsv(burned.Hue, burned.Saturation, value), 0.5f);
    }
}
