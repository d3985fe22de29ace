using System.Numerics;
using Clipper2Lib;
using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Cutting;

/// <summary>Smooths the lines between areas. Corners stay sharp, and both neighbours of a line get the same points.</summary>
internal sealed class LineSmoother
{
    // Picture units. A bend counts as a corner when it is one both from near and from afar; a small step is one from near only.
    private const float Near = 1.5f, NearBend = 20, Far = 6, FarBend = 35;
    private const float Step = 1.5f, Spread = 2.5f;

    // Grid steps: less than a tenth of a pixel at the closest zoom.
    private const double Tolerance = 3;

    // How far a meeting point may move to lie on the smoothest way through it, which is told from points at this distance from each other.
    private const float MostMove = 1.5f, Sample = 3, StraightEnough = -0.85f;

    private readonly AreaMap areas;
    private readonly Dictionary<int, Vector2> meetings = [];

    public LineSmoother(AreaMap areas)
    {
        this.areas = areas;
        var exits = new Dictionary<int, List<(Vector2 Way, Vector2 Target)>>();
        foreach (var area in areas.Areas.Labels.Where(area => area != areas.Outside))
        {
            foreach (var (neighbour, directions) in areas.Areas.Rings(area).SelectMany(areas.Areas.Lines))
            {
                // The frame stays where it is.
                if (neighbour == areas.Outside) meetings[areas.Map.Origin(directions[0])] = meetings[areas.Map.Target(directions[^1])] = Vector2.Zero;
                if (neighbour < area) continue;
                var points = PointsOf(directions);
                AddExit(areas.Map.Origin(directions[0]), points);
                Array.Reverse(points);
                AddExit(areas.Map.Target(directions[^1]), points);
            }
        }
        foreach (var (point, ways) in exits)
            if (ways.Count == 3 && !meetings.ContainsKey(point)) meetings[point] = Straighten(ways);

        void AddExit(int point, Vector2[] line)
        {
            if (!exits.TryGetValue(point, out var ways)) exits[point] = ways = [];
            var way = Measure(line);
            if (way[^1] < 4 * Sample) return;

            // Where the bend of the line beyond its last few units leads to.
            Vector2 near = At(line, way, Sample), middle = At(line, way, 2 * Sample), far = At(line, way, 3 * Sample);
            ways.Add((Vector2.Normalize(middle - line[0]), 3 * near - 3 * middle + far - line[0]));
        }
    }

    public List<GridPoint[]> Outlines(int area) =>
        [.. areas.Areas.Rings(area).Select(ring => areas.Areas.Lines(ring).SelectMany(line => Smooth(area, line.Neighbour, line.Directions)).ToArray())
            .Where(outline => outline.Length > 2)];

    /// <summary>Where two of three lines pass a point almost straight, the third only ends there and must not leave a notch in them.</summary>
    private static Vector2 Straighten(List<(Vector2 Way, Vector2 Target)> ways)
    {
        foreach (var (one, other) in new[] { (ways[0], ways[1]), (ways[0], ways[2]), (ways[1], ways[2]) })
        {
            if (Vector2.Dot(one.Way, other.Way) > StraightEnough) continue;
            var move = (one.Target + other.Target) / 2;
            return move.Length() <= MostMove && Vector2.Distance(one.Target, other.Target) <= MostMove ? move : Vector2.Zero;
        }
        return Vector2.Zero;
    }

    private Vector2[] PointsOf(List<int> directions) => [.. directions.Select(areas.Map.Origin).Append(areas.Map.Target(directions[^1]))
        .Select(point => new Vector2(areas.Map.Points[point].X, areas.Map.Points[point].Y) / GridPoint.StepsPerUnit)];

    private static float[] Measure(Vector2[] points)
    {
        var way = new float[points.Length];
        for (var i = 1; i < points.Length; i++) way[i] = way[i - 1] + Vector2.Distance(points[i - 1], points[i]);
        return way;
    }

    /// <summary>The line without its last point, with which the next one begins.</summary>
    private IEnumerable<GridPoint> Smooth(int area, int neighbour, List<int> directions)
    {
        var points = PointsOf(directions);
        if (neighbour == areas.Outside) return points.SkipLast(1).Select(point => GridPoint.FromUnits(point.X, point.Y));

        points[0] += meetings.GetValueOrDefault(areas.Map.Origin(directions[0]));
        points[^1] += meetings.GetValueOrDefault(areas.Map.Target(directions[^1]));
        // Always in the same direction, for the same result.
        if (neighbour < area) Array.Reverse(points);
        var line = Simplify(Smooth(points));
        if (neighbour < area) line.Reverse();
        return line.SkipLast(1);
    }

    private static List<GridPoint> Smooth(Vector2[] points)
    {
        var way = Measure(points);
        var smooth = new List<GridPoint> { GridPoint.FromUnits(points[0].X, points[0].Y) };
        var begin = 0f;
        foreach (var end in Corners(points, way).Append(way[^1]))
        {
            var steps = (int)MathF.Ceiling((end - begin) / Step);
            var piece = Enumerable.Range(0, steps + 1).Select(i => At(points, way, begin + (end - begin) * i / steps)).ToArray();
            for (var i = 1; i < steps; i++)
            {
                var point = Blur(piece, i, (end - begin) / steps);
                smooth.Add(GridPoint.FromUnits(point.X, point.Y));
            }
            smooth.Add(GridPoint.FromUnits(piece[^1].X, piece[^1].Y));
            begin = end;
        }
        return smooth;
    }

    private static List<GridPoint> Simplify(List<GridPoint> line)
    {
        // A closed line would shrink to its only fixed point.
        var middle = line.Count / 2;
        var halves = new[] { line[..(middle + 1)], line[middle..] }.Select(half => Clipper.RamerDouglasPeucker(new Path64(half.Select(point => new Point64(point.X, point.Y))), Tolerance));
        return [.. halves.SelectMany((half, index) => half.Skip(index)).Select(point => new GridPoint((int)point.X, (int)point.Y))];
    }

    private static List<float> Corners(Vector2[] points, float[] way)
    {
        var corners = new List<(float At, float Bend)>();
        for (var i = 1; i < points.Length - 1; i++)
        {
            var bend = Bend(points, way, way[i], Near);
            if (bend < NearBend || Bend(points, way, way[i], Far) < FarBend) continue;

            // Of several points on one corner the sharpest is the corner.
            if (corners.Count > 0 && way[i] - corners[^1].At < 2 * Near)
            {
                if (bend > corners[^1].Bend) corners[^1] = (way[i], bend);
            }
            else corners.Add((way[i], bend));
        }
        return [.. corners.Select(corner => corner.At)];
    }

    private static float Bend(Vector2[] points, float[] way, float at, float reach)
    {
        var point = At(points, way, at);
        Vector2 before = point - At(points, way, Math.Max(0, at - reach)), after = At(points, way, Math.Min(way[^1], at + reach)) - point;
        return MathF.Abs(MathF.Atan2(before.X * after.Y - before.Y * after.X, Vector2.Dot(before, after))) * 180 / MathF.PI;
    }

    private static Vector2 At(Vector2[] points, float[] way, float at)
    {
        var next = Array.BinarySearch(way, at);
        if (next >= 0) return points[next];
        next = Math.Clamp(~next, 1, points.Length - 1);
        return Vector2.Lerp(points[next - 1], points[next], (at - way[next - 1]) / (way[next] - way[next - 1]));
    }

    /// <summary>Mean of the points around, near ones counting more. Beyond its ends the line goes on mirrored, so that they stay in place.</summary>
    private static Vector2 Blur(Vector2[] piece, int index, float step)
    {
        var sum = Vector2.Zero;
        var weights = 0f;
        var last = piece.Length - 1;
        var reach = (int)(3 * Spread / step);
        for (var offset = -reach; offset <= reach; offset++)
        {
            var other = index + offset;
            var point = other < 0 ? 2 * piece[0] - piece[Math.Min(last, -other)] : other > last ? 2 * piece[last] - piece[Math.Max(0, 2 * last - other)] : piece[other];
            var weight = MathF.Exp(-offset * offset * step * step / (2 * Spread * Spread));
            sum += weight * point;
            weights += weight;
        }
        return sum / weights;
    }
}
