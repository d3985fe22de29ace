using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>One corner of what a graphic draws, in the measures of its node.</summary>
public readonly record struct Corner(Vector2 Place, Vector2 Uv, Rgba Color);

/// <summary>The outline of a graphic: quads of four corners each, clockwise from the lower left.</summary>
public sealed class Shape
{
    private static readonly Rgba White = new(255, 255, 255);

    private Corner[] corners = new Corner[4];

    public int Count { get; private set; }
    public ReadOnlySpan<Corner> Corners => corners.AsSpan(0, Count);

    /// <summary>All corners are white, so that the graphic's colour holds for all of them.</summary>
    internal bool IsWhite { get; private set; } = true;

    internal Vector2 Min { get; private set; }
    internal Vector2 Max { get; private set; }

    /// <summary>The corners have their final colours; that of the graphic only fades them.</summary>
    internal bool OwnsColors { get; set; }

    /// <summary>What is shown instead of the graphic's own surface.</summary>
    internal Surface? Surface { get; private set; }

    /// <summary>More of the same graphic with another surface, such as the pictures in a text.</summary>
    internal Shape? Next { get; private set; }

    public void Clear()
    {
        Count = 0;
        IsWhite = true;
        OwnsColors = false;
        Next = null;
    }

    internal Shape Continue(Surface surface)
    {
        if (ReferenceEquals(Surface, surface)) return this;

        return (Next ??= new Shape { Surface = surface, OwnsColors = true }).Continue(surface);
    }

    /// <summary>An upright quad.</summary>
    public void Add(Rect place, Rect uv, Rgba color) => Add(
        new Corner(place.Min, uv.Min, color), new Corner(new Vector2(place.XMin, place.YMax), new Vector2(uv.XMin, uv.YMax), color),
        new Corner(place.Max, uv.Max, color), new Corner(new Vector2(place.XMax, place.YMin), new Vector2(uv.XMax, uv.YMin), color));

    public void Add(Corner a, Corner b, Corner c, Corner d)
    {
        if (Count + 4 > corners.Length) Array.Resize(ref corners, Math.Max(corners.Length * 2, 16));
        var lowest = Vector2.Min(Vector2.Min(a.Place, b.Place), Vector2.Min(c.Place, d.Place));
        var highest = Vector2.Max(Vector2.Max(a.Place, b.Place), Vector2.Max(c.Place, d.Place));
        Min = Count == 0 ? lowest : Vector2.Min(Min, lowest);
        Max = Count == 0 ? highest : Vector2.Max(Max, highest);
        IsWhite &= a.Color == White && b.Color == White && c.Color == White && d.Color == White;
        corners[Count++] = a;
        corners[Count++] = b;
        corners[Count++] = c;
        corners[Count++] = d;
    }
}
