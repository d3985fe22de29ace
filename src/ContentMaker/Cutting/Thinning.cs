using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Cutting;

/// <summary>
/// Drops corners that a line does not need: what lay hidden below other patches has left a corner at each crossing.
/// A corner goes only when no other corner lies in the sliver between the old and the new line, so lines never come to cross.
/// </summary>
internal sealed class Thinning
{
    // Grid steps: less than a tenth of a pixel at the closest zoom.
    private const double Tolerance = 3;
    private const int Size = 4 * GridPoint.StepsPerUnit;

    private readonly PlanarMap map;
    private readonly bool[] keep;
    private readonly Dictionary<(int, int), List<int>> buckets = [];

    /// <summary>For every point of the map whether it is a corner of the kept sides.</summary>
    public static bool[] Corners(PlanarMap map, Func<int, bool> isKept) => new Thinning(map, isKept).keep;

    private Thinning(PlanarMap map, Func<int, bool> isKept)
    {
        this.map = map;
        keep = new bool[map.Points.Count];

        var exits = new List<int>?[map.Points.Count];
        for (var side = 0; side < map.SideCount; side++)
        {
            if (!isKept(side)) continue;
            (exits[map.Origin(2 * side)] ??= []).Add(2 * side);
            (exits[map.Origin(2 * side + 1)] ??= []).Add(2 * side + 1);
        }
        for (var point = 0; point < exits.Length; point++)
        {
            if (exits[point] == null) continue;
            keep[point] = true;
            var bucket = BucketOf(map.Points[point]);
            if (!buckets.TryGetValue(bucket, out var points)) buckets[bucket] = points = [];
            points.Add(point);
        }

        var done = new HashSet<int>();
        for (var pass = 0; pass < 2; pass++)
        {
            // First the lines that end where lines meet, then the rings that are left.
            for (var point = 0; point < exits.Length; point++)
            {
                if (exits[point] is not { } ways || pass == 0 && ways.Count == 2) continue;
                foreach (var way in ways)
                {
                    if (!done.Add(way)) continue;
                    var line = new List<int> { point };
                    var direction = way;
                    while (true)
                    {
                        done.Add(direction ^ 1);
                        done.Add(direction);
                        var target = map.Target(direction);
                        line.Add(target);
                        if (target == point || exits[target]!.Count != 2) break;
                        direction = exits[target]![0] == (direction ^ 1) ? exits[target]![1] : exits[target]![0];
                    }
                    Thin(line);
                }
            }
        }
    }

    private void Thin(List<int> line)
    {
        var anchor = 0;
        for (var end = 2; end < line.Count; end++)
        {
            if (CanSkipTo(line, anchor, end)) keep[line[end - 1]] = false;
            else anchor = end - 1;
        }
    }

    private bool CanSkipTo(List<int> line, int anchor, int end)
    {
        GridPoint from = map.Points[line[anchor]], to = map.Points[line[end]];
        var length = from.DistanceTo(to);
        if (length < 1) return false;
        for (var i = anchor + 1; i < end; i++)
            if (Math.Abs(GridPoint.Side(from, to, map.Points[line[i]])) > Tolerance * length) return false;

        var last = map.Points[line[end - 1]];
        var (low, high) = (BucketOf(new(Math.Min(from.X, Math.Min(to.X, last.X)), Math.Min(from.Y, Math.Min(to.Y, last.Y)))),
            BucketOf(new(Math.Max(from.X, Math.Max(to.X, last.X)), Math.Max(from.Y, Math.Max(to.Y, last.Y)))));
        for (var x = low.X; x <= high.X; x++)
            for (var y = low.Y; y <= high.Y; y++)
                if (buckets.TryGetValue((x, y), out var points))
                    foreach (var point in points)
                        if (keep[point] && point != line[anchor] && point != line[end] && point != line[end - 1] &&
                            IsInside(from, last, to, map.Points[point])) return false;
        return true;
    }

    private static bool IsInside(GridPoint a, GridPoint b, GridPoint c, GridPoint point)
    {
        long ab = GridPoint.Side(a, b, point), bc = GridPoint.Side(b, c, point), ca = GridPoint.Side(c, a, point);
        return ab >= 0 && bc >= 0 && ca >= 0 || ab <= 0 && bc <= 0 && ca <= 0;
    }

    private static (int X, int Y) BucketOf(GridPoint point) => (point.X / Size, point.Y / Size);
}
