using System.Numerics;

namespace Orvane.Engine.Interface;

/// <summary>An interface element under a point. Greater depths are drawn later.</summary>
public readonly record struct Hit(Node Node, Graphic Graphic, Canvas Canvas, int Depth);

/// <summary>Finds what lies under a point of the screen.</summary>
public static class HitTest
{
    /// <summary>All elements under the point that take input, topmost first.</summary>
    public static List<Hit> At(Vector2 point)
    {
        List<Hit> hits = [];
        At(point, hits);
        return hits;
    }

    public static void At(Vector2 point, List<Hit> hits) => InterfaceRenderer.Find(point, hits, null);

    /// <summary>The same within one canvas and those inside it.</summary>
    public static void At(Vector2 point, List<Hit> hits, Canvas canvas) => InterfaceRenderer.Find(point, hits, canvas);

    public static Hit? Topmost(Vector2 point) => InterfaceRenderer.FindTopmost(point);

    public static bool IsOverInterface(Vector2 point) => InterfaceRenderer.FindTopmost(point) is not null;

    /// <summary>Whether a press on the middle of the node would reach it, or something that it holds.</summary>
    public static bool Reaches(Node node)
    {
        if (node.Rectangle is not { } rectangle) return false;

        var middle = ToScreen(CanvasOf(node), node.ToWorld(new Vector3(rectangle.Local.Center, 0)));
        return new Rect(0, 0, Screen.Width, Screen.Height).Contains(middle) && Topmost(middle) is { } hit && hit.Node.IsWithin(node);
    }

    /// <summary>The nearest canvas on the node or above.</summary>
    public static Canvas? CanvasOf(Node node) => node.GetInParents<Canvas>(includeInactive: true);

    /// <summary>Where a point of the world stands on the screen, by the camera of the canvas.</summary>
    public static Vector2 ToScreen(Canvas? canvas, Vector3 worldPoint)
    {
        if (canvas == null || canvas.Root.Camera is not { } camera || camera == null) return new Vector2(worldPoint.X, worldPoint.Y);

        var point = camera.WorldToScreen(worldPoint);
        return new Vector2(point.X, point.Y);
    }

    /// <summary>The point of the rectangle's own measures under a point of the screen.</summary>
    public static Vector2 ToLocal(Rectangle rectangle, Vector2 screenPoint)
    {
        var camera = CanvasOf(rectangle.Node)?.Root.Camera;
        var depth = rectangle.Node.Position.Z;
        var world = camera == null ? new Vector3(screenPoint, depth) : camera.ScreenToWorld(new Vector3(screenPoint, depth - camera.Node.Position.Z));
        var local = rectangle.Node.FromWorld(world);
        return new Vector2(local.X, local.Y);
    }
}
