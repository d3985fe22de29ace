using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Cutting;

/// <summary>The lines between areas, to be asked whether something stays clear of them.</summary>
internal sealed class Borders
{
    private const int Size = 16 * GridPoint.StepsPerUnit;
    private readonly Dictionary<(int, int), List<(GridPoint From, GridPoint To)>> buckets = [];

    public void Add(GridPoint from, GridPoint to)
    {
        foreach (var bucket in Around(from, to, 0))
        {
            if (!buckets.TryGetValue(bucket, out var sides)) buckets[bucket] = sides = [];
            sides.Add((from, to));
        }
    }

    public bool ComesWithin(double distance, GridPoint point)
    {
        foreach (var bucket in Around(point, point, (int)distance))
        {
            if (!buckets.TryGetValue(bucket, out var sides)) continue;
            foreach (var (from, to) in sides)
                if (point.DistanceTo(from, to) < distance) return true;
        }
        return false;
    }

    public bool Cross(GridPoint a, GridPoint b)
    {
        foreach (var bucket in Around(a, b, 0))
            if (buckets.TryGetValue(bucket, out var sides))
                foreach (var (from, to) in sides)
                    if (Math.Sign(GridPoint.Side(a, b, from)) * Math.Sign(GridPoint.Side(a, b, to)) <= 0 &&
                        Math.Sign(GridPoint.Side(from, to, a)) * Math.Sign(GridPoint.Side(from, to, b)) <= 0) return true;
        return false;
    }

    private static IEnumerable<(int, int)> Around(GridPoint a, GridPoint b, int margin)
    {
        for (var x = Math.Max(0, Math.Min(a.X, b.X) - margin) / Size; x <= (Math.Max(a.X, b.X) + margin) / Size; x++)
            for (var y = Math.Max(0, Math.Min(a.Y, b.Y) - margin) / Size; y <= (Math.Max(a.Y, b.Y) + margin) / Size; y++)
                yield return (x, y);
    }
}
