using System.Numerics;
using Clipper2Lib;
using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Cutting;

/// <summary>Smooths the lines between areas. Corners stay sharp, and both neighbours of a line get the same points.</summary>
internal static class LineSmoother
{
    // Picture units. A bend counts as a corner when it is one both from near and from afar; a small step is one from near only.
    private const float Near = 1.5f, NearBend = 20, Far = 6, FarBend = 35;
    private const float Step = 1.5f, Spread = 2.5f;

    // Grid steps: less than a tenth of a pixel at the closest zoom.
    private const double Tolerance = 3;

    public static List<GridPoint[]> Outlines(AreaMap areas, int area) =>
        [.. areas.Areas.Rings(area).Select(ring => areas.Areas.Lines(ring).SelectMany(line => Smooth(areas, area, line.Neighbour, line.Directions)).ToArray())
            .Where(outline => outline.Length > 2)];

    /// <summary>The line without its last point, with which the next one begins.</summary>
    private static IEnumerable<GridPoint> Smooth(AreaMap areas, int area, int neighbour, List<int> directions)
    {
        var line = directions.Select(areas.Map.Origin).Append(areas.Map.Target(directions[^1])).Select(point => areas.Map.Points[point]).ToList();
        if (neighbour != areas.Outside)
        {
            // Always in the same direction, for the same result.
            if (neighbour < area) line.Reverse();
            line = Simplify(Smooth(line));
            if (neighbour < area) line.Reverse();
        }
        return line.SkipLast(1);
    }

    private static List<GridPoint> Smooth(List<GridPoint> line)
    {
        var points = line.Select(point => new Vector2(point.X, point.Y) / GridPoint.StepsPerUnit).ToArray();
        var way = new float[points.Length];
        for (var i = 1; i < points.Length; i++) way[i] = way[i - 1] + Vector2.Distance(points[i - 1], points[i]);

        var smooth = new List<GridPoint> { line[0] };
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
        smooth[^1] = line[^1];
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
