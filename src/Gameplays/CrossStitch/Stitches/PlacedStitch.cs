namespace Orvane.Gameplays.CrossStitch;

public readonly record struct PlacedStitch(Cell GridCell, Color ThreadColor, Color ThreadShadowColor, Vector3 WorldPosition)
{
    /// <summary>The stitch's own number from 0 to 1, the same in every form in which it is drawn.</summary>
    public float Seed => CellVariationHash.Get(GridCell).Rotation01;

    /// <summary>From -1 to 1, always the same for this cell and salt.</summary>
    public float SignedHash(float salt) => Math.Abs(MathF.Sin(GridCell.X * 1000 + GridCell.Y + salt) * 43758.547f % 1) * 2 - 1;
}

public static class CellVariationHash
{
    public static (float Rotation01, float Variation01) Get(Cell cell)
    {
        var hash = cell.X * 73856093 ^ cell.Y * 19349663;
        return ((hash & 255) / 255f, (28 + (int)((hash >> 8 & int.MaxValue) % 9 * 28.375f)) / 255f);
    }
}

/// <summary>The lit and the shaded side of a thread; even black cotton catches some light.</summary>
public sealed class StitchColorResolver
{
    private readonly Dictionary<Color, (Color, Color)> _cache = [];

    public (Color Thread, Color Shadow) GetThreadColors(Color color)
    {
        if (!_cache.TryGetValue(color, out var pair)) _cache[color] = pair = (RemapColorV(color), RemapColorV(ColorBurnSelf(color)));
        return pair;
    }

    private static Color RemapColorV(Color color)
    {
        var (hue, saturation, value) = color.ToHsv();
        return Color.FromHsv(hue, saturation, 0.15f + 0.85f * value);
    }

    private static Color ColorBurnSelf(Color color)
    {
        var (hue, saturation, value) = color.ToHsv();
        var burned = Color.FromHsv(hue, saturation, 0.6f).Map(part => Math.Clamp(1 - (1 - part) / Math.Max(part, 0.001f), 0, 1)).ToHsv();
        return Color.Lerp(color, Color.FromHsv(burned.Hue, burned.Saturation, value), 0.5f);
    }
}
