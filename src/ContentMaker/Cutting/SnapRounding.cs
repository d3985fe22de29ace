using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Cutting;

/// <summary>
/// Cuts strokes at every place where they meet, with all corners on the fine grid. Each crossing becomes a "hot" grid point,
/// and every stroke that passes within half a grid step of a hot point is led through it: so no two pieces ever cross.
/// </summary>
internal sealed class SnapRounding
{
    private readonly IReadOnlyList<Stroke> strokes;
    private readonly Buckets buckets;
    private readonly Dictionary<GridPoint, int> indexes = [];

    public List<GridPoint> Points { get; } = [];

    /// <summary>Pieces between two of <see cref="Points"/>, in the direction of their stroke; several strokes may share a piece.</summary>
    public List<(int From, int To, int Owner)> Pieces { get; } = [];

    public SnapRounding(IReadOnlyList<Stroke> strokes)
    {
        this.strokes = strokes;
        buckets = new Buckets(strokes);
        FindHotPoints();
        Route();
    }

    private void FindHotPoints()
    {
        foreach (var stroke in strokes)
        {
            Add(stroke.From);
            Add(stroke.To);
        }
        for (var bucket = 0; bucket < buckets.Count; bucket++)
        {
            var inside = buckets.StrokesIn(bucket);
            for (var i = 0; i < inside.Length; i++)
                for (var j = i + 1; j < inside.Length; j++)
                    if (Crossing(strokes[inside[i]], strokes[inside[j]]) is { } crossing)
                        Add(crossing);
        }
    }

    private void Add(GridPoint point)
    {
        if (indexes.TryAdd(point, Points.Count)) Points.Add(point);
    }

    private static GridPoint? Crossing(Stroke first, Stroke second)
    {
        GridPoint a = first.From, b = first.To, c = second.From, d = second.To;
        if (Math.Max(a.X, b.X) < Math.Min(c.X, d.X) || Math.Max(c.X, d.X) < Math.Min(a.X, b.X) ||
            Math.Max(a.Y, b.Y) < Math.Min(c.Y, d.Y) || Math.Max(c.Y, d.Y) < Math.Min(a.Y, b.Y)) return null;

        long fromC = GridPoint.Side(a, b, c), fromD = GridPoint.Side(a, b, d);
        long fromA = GridPoint.Side(c, d, a), fromB = GridPoint.Side(c, d, b);
        // A touching end is a hot point anyway.
        if (Math.Sign(fromC) * Math.Sign(fromD) >= 0 || Math.Sign(fromA) * Math.Sign(fromB) >= 0) return null;

        // The crossing lies at fromA / (fromA - fromB) of the way from a to b.
        var whole = fromA - fromB;
        return new GridPoint(a.X + Share(b.X - a.X, fromA, whole), a.Y + Share(b.Y - a.Y, fromA, whole));
    }

    /// <summary>distance × part ÷ whole, rounded with halves upward, in whole numbers: a rounding error would leave a crossing uncut.</summary>
    private static int Share(long distance, Int128 part, Int128 whole)
    {
        if (whole < 0) (part, whole) = (-part, -whole);
        var doubled = 2 * distance * part + whole;
        var quotient = doubled / (2 * whole);
        if (doubled % (2 * whole) < 0) quotient--;
        return (int)quotient;
    }

    private void Route()
    {
        buckets.Place(Points);
        var along = new List<(long Distance, int Point)>();
        for (var index = 0; index < strokes.Count; index++)
        {
            var stroke = strokes[index];
            along.Clear();
            foreach (var bucket in buckets.Along(stroke))
                foreach (var point in buckets.PointsIn(bucket))
                    if (Passes(stroke, Points[point]))
                        along.Add((Distance(stroke, Points[point]), point));

            along.Sort();
            for (var i = 1; i < along.Count; i++)
                if (along[i].Point != along[i - 1].Point)
                    Pieces.Add((along[i - 1].Point, along[i].Point, stroke.Owner));
        }
    }

    private static long Distance(Stroke stroke, GridPoint point) =>
        (long)(stroke.To.X - stroke.From.X) * (point.X - stroke.From.X) + (long)(stroke.To.Y - stroke.From.Y) * (point.Y - stroke.From.Y);

    /// <summary>Whether the stroke meets the grid point's square, of which the lower and left edges belong to it and the others to its neighbours.</summary>
    private static bool Passes(Stroke stroke, GridPoint point)
    {
        GridPoint a = stroke.From, b = stroke.To;
        if (Math.Min(a.X, b.X) > point.X || Math.Max(a.X, b.X) < point.X || Math.Min(a.Y, b.Y) > point.Y || Math.Max(a.Y, b.Y) < point.Y) return false;
        if (a.X == b.X || a.Y == b.Y) return true;

        // Twice the side of the centre; a corner is half a step away in x and y.
        var centre = 2 * GridPoint.Side(a, b, point);
        long dx = b.X - a.X, dy = b.Y - a.Y;
        var reach = Math.Abs(dx) + Math.Abs(dy);
        return Math.Abs(centre) < reach || centre - dx + dy == 0;
    }

    /// <summary>A coarse grid over the strokes, to compare only what lies close together.</summary>
    private sealed class Buckets
    {
        private const int Size = 8 * GridPoint.StepsPerUnit;
        private readonly int columns, rows;
        private readonly int[] strokeStarts, strokeItems;
        private int[] pointStarts = [], pointItems = [];
        private readonly List<int> along = [];

        public Buckets(IReadOnlyList<Stroke> strokes)
        {
            foreach (var stroke in strokes)
            {
                columns = Math.Max(columns, Math.Max(stroke.From.X, stroke.To.X) / Size + 1);
                rows = Math.Max(rows, Math.Max(stroke.From.Y, stroke.To.Y) / Size + 1);
            }
            (strokeStarts, strokeItems) = Fill(strokes.Count, index => Along(strokes[index]));
        }

        public int Count => columns * rows;
        public ReadOnlySpan<int> StrokesIn(int bucket) => strokeItems.AsSpan(strokeStarts[bucket]..strokeStarts[bucket + 1]);
        public ReadOnlySpan<int> PointsIn(int bucket) => pointItems.AsSpan(pointStarts[bucket]..pointStarts[bucket + 1]);

        public void Place(List<GridPoint> points)
        {
            var one = new List<int> { 0 };
            (pointStarts, pointItems) = Fill(points.Count, index =>
            {
                one[0] = points[index].Y / Size * columns + points[index].X / Size;
                return one;
            });
        }

        /// <summary>All buckets that the stroke passes, or comes closer to than a grid step. The list is good until the next call.</summary>
        public List<int> Along(Stroke stroke)
        {
            along.Clear();
            var (low, high) = stroke.From.Y <= stroke.To.Y ? (stroke.From, stroke.To) : (stroke.To, stroke.From);
            for (var row = Math.Max(0, low.Y - 1) / Size; row <= Math.Min(rows - 1, (high.Y + 1) / Size); row++)
            {
                // The part of the stroke that lies in this row.
                double top = Math.Max(low.Y, row * Size - 1), bottom = Math.Min(high.Y, (row + 1) * Size + 1);
                double slope = high.Y == low.Y ? 0 : (double)(high.X - low.X) / (high.Y - low.Y);
                double from = high.Y == low.Y ? low.X : low.X + (top - low.Y) * slope, to = high.Y == low.Y ? high.X : low.X + (bottom - low.Y) * slope;
                if (from > to) (from, to) = (to, from);
                var last = Math.Min(columns - 1, (int)(to + 2) / Size);
                for (var column = Math.Max(0, (int)(from - 2)) / Size; column <= last; column++) along.Add(row * columns + column);
            }
            return along;
        }

        private (int[] Starts, int[] Items) Fill(int count, Func<int, List<int>> bucketsOf)
        {
            var starts = new int[Count + 1];
            for (var index = 0; index < count; index++)
                foreach (var bucket in bucketsOf(index)) starts[bucket + 1]++;
            for (var bucket = 0; bucket < Count; bucket++) starts[bucket + 1] += starts[bucket];

            var items = new int[starts[Count]];
            var next = starts.ToArray();
            for (var index = 0; index < count; index++)
                foreach (var bucket in bucketsOf(index)) items[next[bucket]++] = index;
            return (starts, items);
        }
    }
}
