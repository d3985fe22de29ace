using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Cutting;

/// <summary>
/// Where the number of an area stands: first in its roomiest place, then wherever the eye would look for one in vain. What hangs on the
/// rest by a hair's breadth looks like an area of its own, and a long frame is seen piece by piece.
/// </summary>
internal sealed class NumberPlaces
{
    private const int Step = 4 * GridPoint.StepsPerUnit;
    private const int HairBreadth = 3 * GridPoint.StepsPerUnit;
    private const int Most = 20;

    /// <summary>Nearer than this the eye finds the other one: petals of a tiny flower need no number each.</summary>
    private const int Apart = 30 * GridPoint.StepsPerUnit;

    /// <summary>In widths of the picture, on which the zoom depends.</summary>
    private const double Sight = 0.3;

    private readonly Dictionary<(int X, int Y), int> ways = [];
    private readonly List<GridPoint> places;

    private NumberPlaces(IReadOnlyList<GridPoint[]> outlines, Borders borders, int width)
    {
        var sight = (int)(Sight * width * GridPoint.StepsPerUnit / Step);
        places = [InnerCircle.Find(outlines, GridPoint.StepsPerUnit).Centre];
        foreach (var point in PointsWithin(outlines))
            if (!borders.ComesWithin(HairBreadth, At(point))) ways[point] = int.MaxValue;
        Walk(((places[0].X + Step / 2) / Step, (places[0].Y + Step / 2) / Step));

        foreach (var room in (ReadOnlySpan<int>)[16, 11, 7])
        {
            var free = ways.Keys.Where(point => IsMissed(point) && !borders.ComesWithin(room * GridPoint.StepsPerUnit, At(point))).ToList();
            while (places.Count < Most && free.Count > 0)
            {
                var farthest = free.MaxBy(point => (ways[point], -point.Y, -point.X));
                places.Add(At(farthest));
                Walk(farthest);
                free.RemoveAll(point => !IsMissed(point));
            }
        }

        bool IsMissed((int, int) point) => ways[point] > sight && places.TrueForAll(place => place.DistanceTo(At(point)) >= Apart);
    }

    public static IReadOnlyList<GridPoint> In(IReadOnlyList<GridPoint[]> outlines, Borders borders, int width) => new NumberPlaces(outlines, borders, width).places;

    private static GridPoint At((int X, int Y) point) => new(point.X * Step, point.Y * Step);

    /// <summary>Notes how long the way from there is, as far as it is the shortest.</summary>
    private void Walk((int X, int Y) from)
    {
        var open = new Queue<((int X, int Y) Point, int Way)>([(from, 0)]);
        while (open.TryDequeue(out var next))
        {
            if (!ways.TryGetValue(next.Point, out var known) || known <= next.Way) continue;

            ways[next.Point] = next.Way;
            var ((x, y), way) = (next.Point, next.Way + 1);
            foreach (var neighbour in (ReadOnlySpan<(int, int)>)[(x - 1, y), (x + 1, y), (x, y - 1), (x, y + 1)]) open.Enqueue((neighbour, way));
        }
    }

    private static IEnumerable<(int X, int Y)> PointsWithin(IReadOnlyList<GridPoint[]> outlines)
    {
        var crossings = new SortedDictionary<int, List<double>>();
        foreach (var ring in outlines)
        {
            for (var i = 0; i < ring.Length; i++)
            {
                var (from, to) = (ring[i], ring[(i + 1) % ring.Length]);
                if (from.Y > to.Y) (from, to) = (to, from);
                for (var y = (from.Y + Step - 1) / Step; y * Step < to.Y; y++)
                {
                    if (!crossings.TryGetValue(y, out var row)) crossings[y] = row = [];
                    row.Add(from.X + (double)(to.X - from.X) * (y * Step - from.Y) / (to.Y - from.Y));
                }
            }
        }

        foreach (var (y, row) in crossings)
        {
            row.Sort();
            for (var i = 0; i + 1 < row.Count; i += 2)
                for (var x = (int)Math.Ceiling(row[i] / Step); x * Step < row[i + 1]; x++) yield return (x, y);
        }
    }
}
