/*
 * Keeps two fixed end points and works out length, directions and middle from them at each access.
 * The lists of points are virtual, so that an edge such as CircledEdge can offer more than its two
 * ends.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>A piece of an outline between two points.</summary>
public class Edge(Vector2 point1, Vector2 point2)
{
    public Vector2 Point1 { get; } = point1;
    public Vector2 Point2 { get; } = point2;

    public virtual List<Vector2> Points => [Point1, Point2];
    public virtual List<Vector2> PointsWithoutLast => [Point1];

    public float Lenght => Vector2.Distance(Point1, Point2);
    public Vector2 Direction => Vector2.Normalize(Point2 - Point1);
    /// <summary>
    /// The way (1, 0) gives (0, 1), which is left where y runs up.
    /// </summary>
    public Vector2 LeftNormal => Direction is var way ? new Vector2(-way.Y, way.X) : default;
    public Vector2 RightNormal => -LeftNormal;
    public Vector2 Center => (Point1 + Point2) / 2;

    public Vector2 Interpolated(float phase) => Point1 + (Point2 - Point1) * phase;

    public override string ToString() => $"{GetType().Name}    P1: {Point1} P2: {Point2} Lenght: {Lenght}";
}
