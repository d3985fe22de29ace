/*
 * Walks the edges of one piece and puts in the points of other pieces that lie close to them. For
 * each edge, Build asks FindCommonPoints, which takes candidates from the quad tree, drops
 * unsuitable ones and measures the rest with DistanceFromSegmentCalculator. The outline and the
 * map of injected distances are shared across all edges, so a later, nearer edge can take a point
 * away from an earlier one.
 */
namespace Orvane.PieceGeometry;

/// <summary>Gives a piece the points that its neighbours have on its edges, so that their meshes meet without cracks.</summary>
public sealed class CommonPointsInjector(
    int currentMeshID, PuzzleMeshData currentMeshData, QuadTree<PointOnMesh> allPointsQuadTree, float scale, int vertexInjectionThershold)
{
    /// <summary>
    /// Brings the reach into the units of the outline points: 6 at a scale of 2 reaches 3 units.
    /// </summary>
    private readonly float threshold = vertexInjectionThershold / scale;

    /// <summary>The new outline. The edge from the last point back to the first stays as it is.</summary>
    public List<PuzzleMeshDataPoint> Build()
    {
        var own = currentMeshData.Vertices;
        List<PuzzleMeshDataPoint> outline = [own[0]];
        // The distance of each injected point from the edge that holds it now, which a later edge
        // must beat.
        Dictionary<PuzzleMeshDataPoint, float> injected = [];
        for (var i = 1; i < own.Length; i++)
        {
            outline.AddRange(FindCommonPoints(own[i - 1], own[i], outline, injected));
            outline.Add(own[i]);
        }

        return outline;
    }

    private List<PuzzleMeshDataPoint> FindCommonPoints(
        PuzzleMeshDataPoint a, PuzzleMeshDataPoint b, List<PuzzleMeshDataPoint> outline, Dictionary<PuzzleMeshDataPoint, float> injected)
    {
        List<PuzzleMeshDataPoint> taken = [];
        // The filter runs lazily, so it sees the points that this loop has already taken, and a
        // point shared by two other pieces goes in once.
        foreach (var point in GetVertices(a.Position, b.Position).Where(point => !ShouldIgnoreVertex(point)))
        {
            var distance = DistanceFromSegmentCalculator.GetVertexDistanceFromSegment(point, b, a, infinityIfOutsideOfSegment: true);
            // A new point must be nearer than the threshold, a held one nearer than before; a tie
            // leaves it where it is. The negated test also turns away NaN, which an edge without
            // length gives.
            if (!(distance < injected.GetValueOrDefault(point, threshold))) continue;

            // A point belongs to the nearest edge only.
            outline.Remove(point);
            injected[point] = distance;
            taken.Add(point);
        }

        // The tree's order says nothing about the edge, and the outline must run from a to b
        // without turning back.
        taken.Sort(new PointComparer(a.Position));
        return taken;

        // Points within the threshold of either end are left out too, since they would make very
        // short edges beside a corner.
        bool ShouldIgnoreVertex(PuzzleMeshDataPoint point) =>
            !IsOutOfPointRange(point, a) || !IsOutOfPointRange(point, b) || taken.Contains(point) || currentMeshData.Vertices.Contains(point);
    }

    /// <summary>
    /// The margin on all sides gives even a level or upright edge an area to search.
    /// </summary>
    private IEnumerable<PuzzleMeshDataPoint> GetVertices(Vector2 a, Vector2 b) => allPointsQuadTree
        .GetInArea(Rect.FromCorners(Vector2.Min(a, b) - new Vector2(threshold), Vector2.Max(a, b) + new Vector2(threshold)))
        .Where(point => point.MeshID != currentMeshID).Select(point => point.Point);

    private bool IsOutOfPointRange(PuzzleMeshDataPoint point, PuzzleMeshDataPoint end) => Vector2.Distance(point.Position, end.Position) > threshold;

    private sealed class PointComparer(Vector2 startPoint) : IComparer<PuzzleMeshDataPoint>
    {
        public int Compare(PuzzleMeshDataPoint x, PuzzleMeshDataPoint y) =>
            Vector2.Distance(x.Position, startPoint).CompareTo(Vector2.Distance(y.Position, startPoint));
    }
}

public static class DistanceFromSegmentCalculator
{
    public static double MinDistance(Vector2 segmentStart, Vector2 segmentEnd, Vector2 vertex, bool infinityIfOutsideOfSegment)
    {
        var (way, fromStart, fromEnd) = (segmentEnd - segmentStart, vertex - segmentStart, vertex - segmentEnd);
        // A positive product means that the vertex lies past the end: for (0,0) to (10,0), the
        // vertex (12,0) gives 20, and so a distance of 2 or infinity.
        if (Vector2.Dot(way, fromEnd) > 0) return infinityIfOutsideOfSegment ? double.PositiveInfinity : fromEnd.Length();
        if (Vector2.Dot(way, fromStart) < 0) return infinityIfOutsideOfSegment ? double.PositiveInfinity : fromStart.Length();

        // The cross product divided by the length is the height above the line. Doubles keep the
        // products exact, as coordinates in the tens of thousands outgrow a float's digits.
        return Math.Abs((double)way.X * fromStart.Y - (double)way.Y * fromStart.X) / way.Length();
    }

    public static float GetVertexDistanceFromSegment(
        PuzzleMeshDataPoint closeVertex, PuzzleMeshDataPoint segmentStartPoint, PuzzleMeshDataPoint segmentEndPoint, bool infinityIfOutsideOfSegment) =>
        (float)MinDistance(segmentStartPoint.Position, segmentEndPoint.Position, closeVertex.Position, infinityIfOutsideOfSegment);

    public static float GetVertexDistanceFromSegment(Vector3 currentVertex, Vector3 possibleCommonPoint, Vector2 previousPossibleCommon) =>
        (float)MinDistance(possibleCommonPoint.OnBoard(), previousPossibleCommon, currentVertex.OnBoard(), infinityIfOutsideOfSegment: false);
}
