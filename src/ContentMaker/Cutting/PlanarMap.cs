using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Cutting;

/// <summary>
/// The plane cut along strokes: points, the sides between them, and the faces that these enclose. Every side exists once and
/// has two directions, 2n and 2n + 1, each with the face on its left (y upward); so whatever is put together from faces fits exactly.
/// </summary>
public sealed class PlanarMap
{
    private readonly int[] origins, next, faces;
    private readonly int[] ownerStarts;
    private readonly (int Owner, int Turns)[] owners;

    public IReadOnlyList<GridPoint> Points { get; }
    public int SideCount => origins.Length / 2;
    public int FaceCount { get; }

    /// <param name="strokes">Must hang together, or a face would have an outline in two parts.</param>
    public PlanarMap(IReadOnlyList<Stroke> strokes)
    {
        var rounding = new SnapRounding(strokes);
        Points = rounding.Points;

        var pieces = rounding.Pieces;
        var order = pieces.Select((piece, index) => (Low: Math.Min(piece.From, piece.To), High: Math.Max(piece.From, piece.To), Index: index)).ToArray();
        Array.Sort(order);

        var ends = new List<(int Low, int High)>(order.Length);
        var starts = new List<int>(order.Length);
        owners = new (int, int)[order.Length];
        for (var i = 0; i < order.Length; i++)
        {
            var (low, high, index) = order[i];
            if (i == 0 || ends[^1] != (low, high))
            {
                ends.Add((low, high));
                starts.Add(i);
            }
            owners[i] = (pieces[index].Owner, pieces[index].From == low ? 1 : -1);
        }
        starts.Add(order.Length);
        ownerStarts = [.. starts];

        origins = new int[ends.Count * 2];
        for (var side = 0; side < ends.Count; side++) (origins[2 * side], origins[2 * side + 1]) = ends[side];
        next = LinkAroundPoints();
        (faces, FaceCount) = NumberFaces();
        DoubleAreas = MeasureFaces();
    }

    public int Origin(int direction) => origins[direction];
    public int Target(int direction) => origins[direction ^ 1];
    public int FaceLeftOf(int direction) => faces[direction];

    /// <summary>The direction that follows on the outline of the same face.</summary>
    public int Next(int direction) => next[direction];

    /// <summary>Whose strokes run along this side; turns is 1 for strokes in direction 2n, -1 for the others.</summary>
    public ReadOnlySpan<(int Owner, int Turns)> OwnersOf(int side) => owners.AsSpan(ownerStarts[side]..ownerStarts[side + 1]);

    public double Length(int side) => Points[origins[2 * side]].DistanceTo(Points[origins[2 * side + 1]]);

    /// <summary>Twice the area of every face, in grid steps; negative for the endless one outside.</summary>
    public IReadOnlyList<long> DoubleAreas { get; }

    private int[] LinkAroundPoints()
    {
        var around = new int[origins.Length];
        for (var direction = 0; direction < around.Length; direction++) around[direction] = direction;
        Array.Sort(around, (first, second) =>
        {
            if (origins[first] != origins[second]) return origins[first].CompareTo(origins[second]);
            GridPoint centre = Points[origins[first]], a = Points[Target(first)], b = Points[Target(second)];
            bool aIsLow = a.Y < centre.Y || a.Y == centre.Y && a.X < centre.X, bIsLow = b.Y < centre.Y || b.Y == centre.Y && b.X < centre.X;
            return aIsLow != bIsLow ? aIsLow.CompareTo(bIsLow) : -Math.Sign(GridPoint.Side(centre, a, b));
        });

        // Arriving at a point, the outline of the face on the left goes on with the first side clockwise from the one it came by.
        var links = new int[origins.Length];
        for (int from = 0, to; from < around.Length; from = to)
        {
            for (to = from; to < around.Length && origins[around[to]] == origins[around[from]]; to++) { }
            for (var i = from; i < to; i++) links[around[i] ^ 1] = around[i == from ? to - 1 : i - 1];
        }
        return links;
    }

    private (int[] Faces, int Count) NumberFaces()
    {
        var numbers = new int[origins.Length];
        Array.Fill(numbers, -1);
        var count = 0;
        for (var first = 0; first < numbers.Length; first++)
        {
            if (numbers[first] >= 0) continue;
            for (var direction = first; numbers[direction] < 0; direction = next[direction]) numbers[direction] = count;
            count++;
        }
        return (numbers, count);
    }

    private long[] MeasureFaces()
    {
        var areas = new long[FaceCount];
        for (var direction = 0; direction < origins.Length; direction++)
        {
            GridPoint from = Points[Origin(direction)], to = Points[Target(direction)];
            areas[faces[direction]] += (long)from.X * to.Y - (long)to.X * from.Y;
        }
        return areas;
    }
}
