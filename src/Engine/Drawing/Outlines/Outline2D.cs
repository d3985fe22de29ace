using System.Numerics;
using Clipper2Lib;

namespace Orvane.Engine.Drawing;

public enum FillMode { NonZero, EvenOdd }

public enum StrokeJoin { Miter, Round, Bevel }

public enum StrokeCap { Butt, Round, Square }

/// <summary>Triangles in the plane. Points with a normal belong to a soft rim: they move out along it and fade.</summary>
public sealed record FlatMesh(Vector2[] Points, int[] Triangles, Vector2[]? Normals = null)
{
    public static FlatMesh Empty { get; } = new([], []);

    public bool IsEmpty => Triangles.Length == 0;
}

/// <summary>
/// Works with outlines: closed polygons in the plane, of which a set forms one area with its holes. Everything here may run
/// on worker threads.
/// </summary>
public static class Outline2D
{
    // Whole numbers make clipping exact; a thousandth of a unit is finer than any picture shows.
    private const double Steps = 1024;

    public static List<Vector2[]> Union(IEnumerable<Vector2[]> areas, FillMode mode = FillMode.NonZero) => From(Clipper.Union(To(areas), RuleOf(mode)));

    public static List<Vector2[]> Union(IEnumerable<Vector2[]> areas, IEnumerable<Vector2[]> others) => From(Clipper.Union(To(areas), To(others), FillRule.NonZero));

    public static List<Vector2[]> Intersect(IEnumerable<Vector2[]> areas, IEnumerable<Vector2[]> others) => From(Clipper.Intersect(To(areas), To(others), FillRule.NonZero));

    public static List<Vector2[]> Subtract(IEnumerable<Vector2[]> areas, IEnumerable<Vector2[]> others) => From(Clipper.Difference(To(areas), To(others), FillRule.NonZero));

    /// <summary>The outline of a line of that width.</summary>
    /// <param name="detail">How far a round join or cap may be from a true circle.</param>
    public static List<Vector2[]> Stroke(IEnumerable<Vector2[]> lines, float width, StrokeJoin join = StrokeJoin.Miter, StrokeCap cap = StrokeCap.Butt, bool isClosed = false, float miterLimit = 4, float detail = 0.1f)
    {
        var ends = isClosed ? EndType.Joined : cap switch { StrokeCap.Round => EndType.Round, StrokeCap.Square => EndType.Square, _ => EndType.Butt };
        return From(Clipper.InflatePaths(To(lines), width / 2 * Steps, JoinOf(join), ends, miterLimit, detail * Steps));
    }

    /// <summary>Twice signed area by the shoelace rule, halved: positive against the clock.</summary>
    public static float Area(ReadOnlySpan<Vector2> outline)
    {
        var sum = 0.0;
        for (int i = 0, last = outline.Length - 1; i < outline.Length; last = i++)
            sum += (double)outline[last].X * outline[i].Y - (double)outline[i].X * outline[last].Y;
        return (float)(sum / 2);
    }

    public static bool Contains(IEnumerable<Vector2[]> areas, Vector2 point, FillMode mode = FillMode.NonZero)
    {
        var winding = 0;
        foreach (var outline in areas)
            for (int i = 0, last = outline.Length - 1; i < outline.Length; last = i++)
            {
                var (a, b) = (outline[last], outline[i]);
                if (a.Y <= point.Y == b.Y <= point.Y) continue;

                var x = a.X + (point.Y - a.Y) / (b.Y - a.Y) * (b.X - a.X);
                if (x > point.X) winding += b.Y > a.Y ? 1 : -1;
            }

        return mode == FillMode.EvenOdd ? winding % 2 != 0 : winding != 0;
    }

    /// <summary>Leaves out points that lie nearer than the tolerance to the line without them.</summary>
    public static Vector2[] Simplify(ReadOnlySpan<Vector2> line, float tolerance)
    {
        if (line.Length < 3) return line.ToArray();

        var keep = new bool[line.Length];
        keep[0] = keep[^1] = true;
        Stack<(int, int)> open = new([(0, line.Length - 1)]);
        while (open.TryPop(out var part))
        {
            var (from, to) = part;
            var (farthest, distance) = (-1, tolerance);
            for (var i = from + 1; i < to; i++)
                if (DistanceTo(line[i], line[from], line[to]) is var found && found > distance) (farthest, distance) = (i, found);
            if (farthest < 0) continue;

            keep[farthest] = true;
            open.Push((from, farthest));
            open.Push((farthest, to));
        }

        List<Vector2> kept = [];
        for (var i = 0; i < line.Length; i++)
            if (keep[i]) kept.Add(line[i]);
        return kept.ToArray();
    }

    /// <summary>Fills an area with triangles. Outlines may cross themselves and each other.</summary>
    public static FlatMesh Fill(IEnumerable<Vector2[]> areas, FillMode mode = FillMode.NonZero) => Fill(Clipper.Union(To(areas), RuleOf(mode)));

    /// <summary>An area and its rim, in less time than both alone.</summary>
    public static (FlatMesh Fill, FlatMesh Rim) FillWithRim(IEnumerable<Vector2[]> areas, FillMode mode = FillMode.NonZero)
    {
        var clean = Clipper.Union(To(areas), RuleOf(mode));
        return (Fill(clean), RimOf(From(clean)));
    }

    /// <summary>The same for one outline that can be seen whole from that point, many times faster.</summary>
    public static (FlatMesh Fill, FlatMesh Rim) FillRound(Vector2[] outline, Vector2 middle)
    {
        var count = outline.Length > 1 && outline[0] == outline[^1] ? outline.Length - 1 : outline.Length;
        if (count < 3) return (FlatMesh.Empty, FlatMesh.Empty);

        var points = new Vector2[count + 1];
        var triangles = new int[count * 3];
        points[count] = middle;
        for (var i = 0; i < count; i++)
        {
            points[i] = outline[i];
            (triangles[i * 3], triangles[i * 3 + 1], triangles[i * 3 + 2]) = (count, i, (i + 1) % count);
        }

        var ring = points[..count];
        if (Area(ring) < 0) Array.Reverse(ring);
        return (new FlatMesh(points, triangles), RimOf([ring]));
    }

    /// <summary>The same for lines with round joins and ends. Their parts may cover each other.</summary>
    public static (FlatMesh Fill, FlatMesh Rim) StrokeRound(IEnumerable<Vector2[]> lines, float width, bool isClosed)
    {
        var drawn = new RoundLine(width / 2);
        foreach (var line in lines) drawn.Add(line, isClosed);
        return drawn.Finish();
    }

    private static FlatMesh RimOf(List<Vector2[]> outlines)
    {
        List<Vector2> points = [];
        List<Vector2> normals = [];
        List<int> triangles = [];
        foreach (var outline in outlines)
        {
            var first = points.Count;
            for (var i = 0; i < outline.Length; i++)
            {
                var normal = CornerNormal(Neighbour(outline, i, outline.Length - 1), outline[i], Neighbour(outline, i, 1));
                points.Add(outline[i]);
                normals.Add(Vector2.Zero);
                points.Add(outline[i]);
                normals.Add(normal);
                var (here, next) = (first + i * 2, first + (i + 1) % outline.Length * 2);
                triangles.AddRange([here, here + 1, next + 1, here, next + 1, next]);
            }
        }

        return new FlatMesh(points.ToArray(), triangles.ToArray(), normals.ToArray());
    }

    private static FlatMesh Fill(Paths64 areas)
    {
        if (areas.Count == 0) return FlatMesh.Empty;

        var found = Triangulate(areas);
        Dictionary<Point64, int> known = [];
        List<Vector2> points = [];
        var triangles = new int[found.Count * 3];
        for (var i = 0; i < triangles.Length; i++)
        {
            var corner = found[i / 3][i % 3];
            if (!known.TryGetValue(corner, out var place))
            {
                known[corner] = place = points.Count;
                points.Add(new Vector2((float)(corner.X / Steps), (float)(corner.Y / Steps)));
            }

            triangles[i] = place;
        }

        return new FlatMesh(points.ToArray(), triangles);
    }

    private static Paths64? TryTriangulate(Paths64 areas)
    {
        try
        {
            return Clipper.Triangulate(areas, out var found, false) == TriangulateResult.success ? found : null;
        }
        catch (InvalidOperationException)
        {
            // The library loses its way in some wild outlines.
            return null;
        }
    }

    /// <summary>
    /// Areas that touch themselves in a point are sometimes cut wrongly, which their sum tells. A hair smaller they no longer
    /// touch; where that does not help either, both halves are tried alone.
    /// </summary>
    private static Paths64 Triangulate(Paths64 areas, int depth = 0)
    {
        var whole = Clipper.Area(areas);
        var (best, least) = (new Paths64(), double.PositiveInfinity);
        foreach (var distance in (ReadOnlySpan<double>)[0, -1])
        {
            var apart = distance == 0 ? areas : Clipper.InflatePaths(areas, distance, JoinType.Miter, EndType.Polygon);
            if (TryTriangulate(apart) is not { } found) continue;

            var missing = Math.Abs(found.Sum(triangle => Math.Abs(Clipper.Area(triangle))) - whole);
            if (missing < least) (best, least) = (found, missing);
            if (least <= whole * 0.0005 + Steps) return best;
        }

        if (depth == 8) return best;

        var box = Clipper.GetBounds(areas);
        // Not quite the middle, where drawn shapes like to have a corner.
        var isWide = box.Width > box.Height;
        var cut = isWide ? box.left + (long)(box.Width * 0.487) : box.top + (long)(box.Height * 0.487);
        var (low, high) = isWide
            ? (new Rect64(box.left, box.top, cut, box.bottom), new Rect64(cut, box.top, box.right, box.bottom))
            : (new Rect64(box.left, box.top, box.right, cut), new Rect64(box.left, cut, box.right, box.bottom));
        Paths64 parts = [];
        foreach (var half in (ReadOnlySpan<Rect64>)[low, high])
            if (Clipper.Intersect(areas, [half.AsPath()], FillRule.NonZero) is { Count: > 0 } part) parts.AddRange(Triangulate(part, depth + 1));
        return parts;
    }

    // Clipping leaves points a step beside each other, whose way tells nothing.
    private static Vector2 Neighbour(Vector2[] outline, int corner, int step)
    {
        var other = (corner + step) % outline.Length;
        while (other != corner && Vector2.DistanceSquared(outline[other], outline[corner]) < 16 / (Steps * Steps)) other = (other + step) % outline.Length;
        return outline[other];
    }

    /// <summary>The way out of the area at a corner, so long that the moved edges keep their distance.</summary>
    private static Vector2 CornerNormal(Vector2 before, Vector2 corner, Vector2 after)
    {
        // Areas run against the clock and their holes with it, so outside is always to the right.
        var (first, second) = (Right(corner - before), Right(after - corner));
        var sum = first + second;
        var length = sum.LengthSquared();
        // Very sharp corners would reach far out.
        return length < 0.25f ? Vector2.Normalize(length < 1e-6f ? first : sum) : sum * Math.Min(2 / length, 2 / MathF.Sqrt(length));

        static Vector2 Right(Vector2 way) => way == Vector2.Zero ? Vector2.Zero : Vector2.Normalize(new Vector2(way.Y, -way.X));
    }

    /// <summary>From a point to a straight line.</summary>
    public static float DistanceTo(Vector2 point, Vector2 from, Vector2 to)
    {
        var way = to - from;
        var length = way.LengthSquared();
        var share = length <= 0 ? 0 : Math.Clamp(Vector2.Dot(point - from, way) / length, 0, 1);
        return Vector2.Distance(point, from + way * share);
    }

    private static FillRule RuleOf(FillMode mode) => mode == FillMode.EvenOdd ? FillRule.EvenOdd : FillRule.NonZero;

    private static JoinType JoinOf(StrokeJoin join) => join switch { StrokeJoin.Round => JoinType.Round, StrokeJoin.Bevel => JoinType.Bevel, _ => JoinType.Miter };

    private static Paths64 To(IEnumerable<Vector2[]> outlines)
    {
        Paths64 paths = [];
        foreach (var outline in outlines)
        {
            Path64 path = new(outline.Length);
            foreach (var point in outline) path.Add(new Point64(point.X * Steps, point.Y * Steps));
            paths.Add(path);
        }

        return paths;
    }

    private static List<Vector2[]> From(Paths64 paths)
    {
        List<Vector2[]> outlines = new(paths.Count);
        foreach (var path in paths)
        {
            var outline = new Vector2[path.Count];
            for (var i = 0; i < outline.Length; i++) outline[i] = new Vector2((float)(path[i].X / Steps), (float)(path[i].Y / Steps));
            outlines.Add(outline);
        }

        return outlines;
    }
}
