using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Cutting;

/// <summary>What faces with a common label look like together. Lengths and sizes are in picture units.</summary>
internal sealed class Regions
{
    private readonly PlanarMap map;
    private readonly int[] labels;
    private readonly double[] sizes;
    private readonly Dictionary<int, List<int>> borders = [];
    private readonly int[] meetings;

    public Regions(PlanarMap map, int[] labels)
    {
        this.map = map;
        this.labels = labels;
        sizes = new double[labels.Length];
        for (var face = 0; face < labels.Length; face++)
            sizes[labels[face]] += map.DoubleAreas[face] / (2.0 * GridPoint.StepsPerUnit * GridPoint.StepsPerUnit);

        meetings = new int[map.Points.Count];
        for (var direction = 0; direction < map.SideCount * 2; direction++)
        {
            var label = labels[map.FaceLeftOf(direction)];
            if (labels[map.FaceLeftOf(direction ^ 1)] == label) continue;
            if (!borders.TryGetValue(label, out var border)) borders[label] = border = [];
            border.Add(direction);
            meetings[map.Origin(direction)]++;
        }
    }

    public IEnumerable<int> Labels => borders.Keys;
    public int Of(int face) => labels[face];
    public double Size(int label) => sizes[label];
    public IReadOnlyList<int> Border(int label) => borders[label];
    public double BorderLength(int label) => borders[label].Sum(direction => map.Length(direction / 2)) / GridPoint.StepsPerUnit;

    /// <summary>The label on the other side of a border.</summary>
    public int Beyond(int direction) => labels[map.FaceLeftOf(direction ^ 1)];

    /// <summary>The outer ring first, then those of holes, as directions of the map.</summary>
    public List<List<int>> Rings(int label)
    {
        var rings = new List<List<int>>();
        var done = new HashSet<int>();
        foreach (var first in borders[label])
        {
            if (done.Contains(first)) continue;
            var ring = new List<int>();
            var direction = first;
            do
            {
                done.Add(direction);
                ring.Add(direction);
                direction = map.Next(direction);
                // Between two faces of the region there is no border: on to the next side around the point.
                while (labels[map.FaceLeftOf(direction ^ 1)] == label) direction = map.Next(direction ^ 1);
            }
            while (direction != first);
            rings.Add(ring);
        }
        if (rings.Count > 1) rings.Sort((first, second) => DoubleArea(second).CompareTo(DoubleArea(first)));
        return rings;
    }

    /// <summary>
    /// A ring cut where more than two borders meet: every line has one neighbour, who sees the same line from the other side.
    /// A ring that meets no other begins at its first point on the map, whoever looks at it.
    /// </summary>
    public IEnumerable<(int Neighbour, List<int> Directions)> Lines(List<int> ring)
    {
        var start = ring.FindIndex(direction => meetings[map.Origin(direction)] != 2);
        if (start < 0) start = ring.IndexOf(ring.MinBy(map.Origin));

        for (int from = 0, to; from < ring.Count; from = to)
        {
            var line = new List<int>();
            to = from;
            do line.Add(ring[(start + to++) % ring.Count]);
            while (to < ring.Count && meetings[map.Origin(ring[(start + to) % ring.Count])] == 2);
            yield return (Beyond(line[0]), line);
        }
    }

    public List<GridPoint[]> Outlines(int label) =>
        [.. Rings(label).Select(ring => ring.Select(direction => map.Points[map.Origin(direction)]).ToArray())];

    private long DoubleArea(List<int> ring) => ring.Sum(direction =>
    {
        GridPoint from = map.Points[map.Origin(direction)], to = map.Points[map.Target(direction)];
        return (long)from.X * to.Y - (long)to.X * from.Y;
    });
}
