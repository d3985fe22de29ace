using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Cutting;

/// <summary>The largest circle that fits between some outlines: tells how wide an area is, and where a number has most room.</summary>
internal static class InnerCircle
{
    /// <param name="precision">Stop when no circle can be larger than the best one by more than this. All lengths are grid steps.</param>
    /// <param name="enough">Stop as soon as a circle of this radius is found, or is known not to fit.</param>
    public static (GridPoint Centre, double Radius) Find(IReadOnlyList<GridPoint[]> outlines, double precision, double enough = double.MaxValue)
    {
        int left = outlines.Min(ring => ring.Min(point => point.X)), right = outlines.Max(ring => ring.Max(point => point.X));
        int low = outlines.Min(ring => ring.Min(point => point.Y)), high = outlines.Max(ring => ring.Max(point => point.Y));
        var size = Math.Max(Math.Min(right - left, high - low), 2.0);

        // Squares, the most promising first: none of a square's points is further inside than its centre plus half a diagonal.
        var squares = new PriorityQueue<(double X, double Y, double Half, double Depth), double>();
        (double X, double Y, double Depth) best = (left, low, double.MinValue);
        for (var x = left + size / 2; x - size / 2 < right; x += size)
            for (var y = low + size / 2; y - size / 2 < high; y += size)
                Look(x, y, size / 2);

        while (squares.TryDequeue(out var square, out _))
        {
            var possible = square.Depth + square.Half * Math.Sqrt(2);
            if (possible - best.Depth <= precision || best.Depth >= enough || possible < enough && enough != double.MaxValue) break;

            var half = square.Half / 2;
            Look(square.X - half, square.Y - half, half);
            Look(square.X + half, square.Y - half, half);
            Look(square.X - half, square.Y + half, half);
            Look(square.X + half, square.Y + half, half);
        }
        return (new GridPoint((int)Math.Round(best.X), (int)Math.Round(best.Y)), best.Depth);

        void Look(double x, double y, double half)
        {
            var depth = Depth(outlines, x, y);
            if (depth > best.Depth) best = (x, y, depth);
            squares.Enqueue((x, y, half, depth), -(depth + half * Math.Sqrt(2)));
        }
    }

    /// <summary>Distance from a point to the nearest outline, negative outside.</summary>
    public static double Depth(IReadOnlyList<GridPoint[]> outlines, double x, double y)
    {
        var inside = false;
        var nearest = double.MaxValue;
        foreach (var ring in outlines)
        {
            var from = ring[^1];
            foreach (var to in ring)
            {
                if (from.Y > y != to.Y > y && x < (double)(to.X - from.X) * (y - from.Y) / (to.Y - from.Y) + from.X) inside = !inside;
                double dx = to.X - from.X, dy = to.Y - from.Y;
                var along = Math.Clamp(((x - from.X) * dx + (y - from.Y) * dy) / Math.Max(dx * dx + dy * dy, 1e-9), 0, 1);
                double awayX = from.X + along * dx - x, awayY = from.Y + along * dy - y;
                nearest = Math.Min(nearest, awayX * awayX + awayY * awayY);
                from = to;
            }
        }
        return inside ? Math.Sqrt(nearest) : -Math.Sqrt(nearest);
    }
}
