using System.Numerics;

namespace Orvane.Commons;

/// <summary>A position or offset on a grid of pixels or cells.</summary>
public record struct IntVector2
{
    public int x;
    public int y;

    public IntVector2(int x, int y)
    {
        this.x = x;
        this.y = y;
    }

    /// <summary>Cuts the fractions off.</summary>
    public IntVector2(Vector2 vec2) : this((int)vec2.X, (int)vec2.Y)
    {
    }

    public readonly Vector2 AsVector2() => new(x, y);

    public readonly IntVector2 Add(int xx, int yy) => new(x + xx, y + yy);

    /// <summary>The share of the way through <paramref name="size"/>, 0 to 1 on each axis.</summary>
    public readonly Vector2 NormalizedIn(Vector2 size) => new(Share(x, size.X), Share(y, size.Y));

    public static float Distance(IntVector2 a, IntVector2 b) => Vector2.Distance(a.AsVector2(), b.AsVector2());

    public static IntVector2 operator +(IntVector2 a, IntVector2 b) => new(a.x + b.x, a.y + b.y);
    public static IntVector2 operator -(IntVector2 a, IntVector2 b) => new(a.x - b.x, a.y - b.y);
    public static IntVector2 operator /(IntVector2 a, float b) => new((int)(a.x / b), (int)(a.y / b));

    public override readonly string ToString() => $"x={x} y={y}";

    private static float Share(int value, float size) => size == 0 ? 0 : Math.Clamp(value / size, 0, 1);
}
