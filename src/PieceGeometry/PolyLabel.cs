/*
 * Searches for the roomiest point of a polygon by branch and bound. Create covers the bounding box
 * with squares, takes the centroid or the middle of the box as a first best, and then quarters the
 * squares, those with the farthest-inside centre first. Cell computes the signed distance of its
 * centre when it is made, and its Max decides whether a square is worth splitting.
 */
namespace Orvane.PieceGeometry;

/// <summary>The point inside a polygon that is farthest from its outline: where a piece's number has most room.</summary>
public readonly record struct PolyLabel(float X, float Y, float Distance)
{
    public float[] getCoordinates() => [X, Y];

    /// <summary>Quarters squares for as long as they may hold a point that is better by more than the precision.</summary>
    public static PolyLabel Create(IReadOnlyList<Vector2> polygon, float precision)
    {
        ArgumentOutOfRangeException.ThrowIfZero(polygon.Count);
        var box = BoundsTracker.Of(polygon);
        var side = Math.Min(box.Width, box.Height);
        // A flat box has no inside, and with a side of 0 the loops below would never advance.
        if (side == 0) return new PolyLabel(box.Min.X, box.Min.Y, 0);

        var queue = new PriorityQueue<Cell>();
        // Squares may reach past the box: one of 10 by 4 from the origin gets centres at x = 2, 6
        // and 10.
        for (var x = box.Min.X; x < box.Max.X; x += side)
            for (var y = box.Min.Y; y < box.Max.Y; y += side) Add(x + side / 2, y + side / 2, side / 2);

        var best = GetCentroidCell(polygon);
        var middle = new Cell(box.MiddlePoint.X, box.MiddlePoint.Y, 0, polygon);
        if (middle.Distance > best.Distance) best = middle;
        while (!queue.IsEmpty())
        {
            var cell = queue.Dequeue();
            if (cell.Distance > best.Distance) best = cell;
            // Even the best point of this square would gain no more than the precision, so it is
            // dropped without being split.
            if (cell.Max - best.Distance <= precision) continue;

            var half = cell.Half / 2;
            for (var corner = 0; corner < 4; corner++) Add(cell.X + (corner % 2 == 0 ? -half : half), cell.Y + (corner < 2 ? -half : half), half);
        }

        return new PolyLabel(best.X, best.Y, best.Distance);

        void Add(float x, float y, float half)
        {
            var cell = new Cell(x, y, half, polygon);
            queue.Add(cell, cell.Distance);
        }
    }

    public static Cell GetCentroidCell(IReadOnlyList<Vector2> polygon)
    {
        // The area gathers three times the sum of the cross products, so sum / area is the
        // centroid in either direction of the outline. The square from (0,0) to (2,2),
        // anticlockwise, gives (-24,-24) / -24 = (1,1).
        var (area, sum) = (0f, Vector2.Zero);
        for (int i = 0, j = polygon.Count - 1; i < polygon.Count; j = i++)
        {
            var cross = polygon[i].X * polygon[j].Y - polygon[j].X * polygon[i].Y;
            (area, sum) = (area + 3 * cross, sum + (polygon[i] + polygon[j]) * cross);
        }

        // Without area the division has no meaning, so the first point stands in.
        var centroid = area == 0 ? polygon[0] : sum / area;
        return new Cell(centroid.X, centroid.Y, 0, polygon);
    }
}

/// <summary>A square of the search, with the distance of its centre from the outline: positive inside.</summary>
public readonly record struct Cell(float X, float Y, float Half, float Distance)
{
    public Cell(float x, float y, float half, IReadOnlyList<Vector2> polygon) : this(x, y, half, PointToPolygonDist(x, y, polygon)) { }

    /// <summary>No point of the square is farther inside.</summary>
    public float Max => Distance + Half * 1.4142135f;

    public static float PointToPolygonDist(float x, float y, IReadOnlyList<Vector2> polygon)
    {
        var (isInside, least, b) = (false, float.MaxValue, polygon[^1]);
        for (var i = 0; i < polygon.Count; i++)
        {
            var a = polygon[i];
            // Counts the edges to the right of the point at its height; an odd number means
            // inside. A horizontal edge fails the first test, so the division never meets a zero
            // height.
            if (a.Y > y != b.Y > y && x < a.X + (y - a.Y) * (b.X - a.X) / (b.Y - a.Y)) isInside = !isInside;
            (least, b) = (Math.Min(least, GetSegDistSq(x, y, a, b)), a);
        }

        return isInside || least == 0 ? MathF.Sqrt(least) : -MathF.Sqrt(least);
    }

    public static float GetSegDistSq(float px, float py, Vector2 a, Vector2 b)
    {
        var (way, to) = (b - a, new Vector2(px, py) - a);
        // The share of the way from a to b where the nearest point lies, held to the segment's
        // ends; an edge without length would otherwise divide zero by zero.
        var share = way == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(to, way) / way.LengthSquared(), 0, 1);
        return (to - way * share).LengthSquared();
    }
}
