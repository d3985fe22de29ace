/*
 * Lays a blurred sprite out around a rectangle and keeps that shape until the rectangle's place or
 * size, the corners, the blur or the offset changes.
 */
using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>Lets its node's rectangle throw a soft shadow on what lies below.</summary>
public sealed class Shadow : Behaviour
{
    private (Rect Place, float Corners, float Blur, Vector2 Offset) builtFor;

    /// <summary>The corners of what throws it.</summary>
    [Field] public float Corners { get; set; } = 36;

    [Field] public float Blur { get; set; } = 30;
    [Field] public Vector2 Offset { get; set; } = new(0, -12);
    [Field] public Color Color { get; set; } = new Rgba(44, 35, 41, 38);

    internal Shape Shape { get; } = new();

    internal Surface EnsureShape(Rectangle rectangle)
    {
        var sprite = ShapeSprites.GetShadow(rectangle.Size, Corners, Blur);
        var place = rectangle.Local;
        var wanted = (place, Corners, Blur, Offset);
        // Color is not compared, so a change of it alone leaves the shape as it was.
        if (builtFor == wanted) return sprite.Texture;

        builtFor = wanted;
        Shape.Clear();
        // The blur is added on each side: width 100 with blur 30 becomes 160.
        ImageShapes.Slice(Shape, new Rect(place.Min + Offset - new Vector2(Blur), place.Size + new Vector2(Blur * 2)), sprite);
        return sprite.Texture;
    }
}
