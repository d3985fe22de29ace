using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Commons;

public static class UiRectExtensions
{
    /// <summary>The rectangle in the world, centred on its position whatever the pivot.</summary>
    public static Rect GetWorldSpaceRect(this Rectangle rectangle)
    {
        var scale = rectangle.Node.WorldScale;
        var size = rectangle.Size * new Vector2(scale.X, scale.Y);
        return new Rect(new Vector2(rectangle.Position.X, rectangle.Position.Y) - size / 2, size);
    }
}
