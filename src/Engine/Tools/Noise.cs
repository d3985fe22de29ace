using System.Numerics;

namespace Orvane.Engine;

/// <summary>
/// Random numbers over a plane that change softly from place to place. The same place has the same number in every run and
/// version.
/// </summary>
public static class Noise
{
    // Gradients of length 1 in 16 directions are enough that no direction stands out.
    private static readonly Vector2[] Gradients = Enumerable.Range(0, 16).Select(step =>
    {
        var (sin, cos) = MathF.SinCos((step + 0.5f) * MathF.Tau / 16);
        return new Vector2(cos, sin);
    }).ToArray();

    /// <summary>The number at a place: from 0 to 1, about 0.5 in the mean, and 0.5 at whole coordinates.</summary>
    public static float At(float x, float y)
    {
        var (left, low) = (MathF.Floor(x), MathF.Floor(y));
        var (column, row) = ((int)left, (int)low);
        var within = new Vector2(x - left, y - low);
        var lower = float.Lerp(Slope(column, row, within), Slope(column + 1, row, within - Vector2.UnitX), Ease(within.X));
        var upper = float.Lerp(Slope(column, row + 1, within - Vector2.UnitY), Slope(column + 1, row + 1, within - Vector2.One), Ease(within.X));
        // Slopes of length 1 reach 0.71 on either side.
        return Math.Clamp(0.5f + float.Lerp(lower, upper, Ease(within.Y)) * 0.7071f, 0, 1);
    }

    private static float Slope(int column, int row, Vector2 way)
    {
        var mixed = (uint)column * 0x9E3779B1u ^ (uint)row * 0x85EBCA77u;
        mixed = (mixed ^ (mixed >> 15)) * 0xC2B2AE3Du;
        return Vector2.Dot(Gradients[mixed >> 28], way);
    }

    // Flat at both ends in its first and second derivative: no edges of the cells are seen.
    private static float Ease(float t) => t * t * t * (t * (t * 6 - 15) + 10);
}
