/*
 * Keeps a corner and a size and works out the other edges from them when they are read.
 */
using System.Numerics;

namespace Orvane.Engine.Interface;

/// <summary>An upright rectangle, by its lower left corner and its size.</summary>
public readonly record struct Rect(Vector2 Min, Vector2 Size)
{
    public Rect(float x, float y, float width, float height) : this(new Vector2(x, y), new Vector2(width, height)) { }

    /// <summary>All that anything can cover.</summary>
    internal static Rect Everywhere => new(-1e6f, -1e6f, 2e6f, 2e6f);

    public static Rect FromCorners(Vector2 min, Vector2 max) => new(min, max - min);

    public Vector2 Max => Min + Size;
    public Vector2 Center => Min + Size / 2;
    public float X => Min.X;
    public float Y => Min.Y;
    public float XMin => Min.X;
    public float YMin => Min.Y;
    public float XMax => Min.X + Size.X;
    public float YMax => Min.Y + Size.Y;
    public float Width => Size.X;
    public float Height => Size.Y;

    /// <summary>
    /// The left and lower edges belong to the rectangle, the right and upper ones do not, so of two
    /// that share an edge only one contains a point on it.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= XMin && point.X < XMax && point.Y >= YMin && point.Y < YMax;

    public bool Overlaps(Rect other) => other.XMax > XMin && other.XMin < XMax && other.YMax > YMin && other.YMin < YMax;

    /// <summary>What both have in common.</summary>
    public Rect Within(Rect other)
    {
        var min = Vector2.Max(Min, other.Min);
        // Raising the upper corner to at least min keeps the size from going below 0: spans 0 to 2
        // and 5 to 8 give 5 to 5, width 0.
        return FromCorners(min, Vector2.Max(min, Vector2.Min(Max, other.Max)));
    }
}
