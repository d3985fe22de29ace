/*
 * Grows a box point by point: the Of overloads feed a sequence into AddPoint, and sizes, rectangle
 * and middle are computed from Min and Max on each read.
 */
namespace Orvane.PieceGeometry;

/// <summary>The box around the points added so far. Of points in space it takes x and z.</summary>
public sealed class BoundsTracker
{
    /// <summary>
    /// Starts inside out, so the first point sets both corners; until then Width and Height are
    /// negative infinity.
    /// </summary>
    public Vector2 Min { get; private set; } = new(float.MaxValue);
    public Vector2 Max { get; private set; } = new(float.MinValue);
    public float Width => Max.X - Min.X;
    public float Height => Max.Y - Min.Y;
    public Rect BoundsRect => Rect.FromCorners(Min, Max);
    public Vector2 MiddlePoint => (Min + Max) / 2;

    public static BoundsTracker Of(IEnumerable<Vector2> points)
    {
        var tracker = new BoundsTracker();
        foreach (var point in points) tracker.AddPoint(point);
        return tracker;
    }

    public static BoundsTracker Of(IEnumerable<Vector3> points) => Of(points.Select(MeshUtilities.OnBoard));

    public void AddPoint(Vector2 point) => (Min, Max) = (Vector2.Min(Min, point), Vector2.Max(Max, point));

    public void AddPoint(Vector3 point) => AddPoint(point.OnBoard());
}
