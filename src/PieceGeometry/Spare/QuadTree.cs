/*
 * Sorts positioned items into nested rectangles so that a search by area can skip the quarters it
 * does not touch. A quad keeps its items in a list until it is full, then hands them to four
 * quarters that work in the same way. Searches go down through the quarters that overlap the area
 * and also test the items kept at each level. The parser builds such a tree from the vertices of a
 * puzzle, over the smallest rectangle that spans them.
 */
namespace Orvane.PieceGeometry;

public interface IPositionOwner
{
    Vector2 Position { get; }
}

/// <summary>One point of the outline of one piece.</summary>
public sealed record PointOnMesh(int MeshID, PuzzleMeshDataPoint Point) : IPositionOwner
{
    public Vector2 Position => Point.Position;
}

/// <summary>Finds the items in an area without asking all. Left and lower borders are inside, right and upper ones are not.</summary>
public sealed class QuadTree<T>(Rect rect, int itemsLimit) where T : IPositionOwner
{
    private readonly List<T> _items = [];
    private QuadTree<T>[] _innerQuads = [];

    public Rect Rect => rect;

    public void Add(T item)
    {
        if (TryAddToChild(item)) return;

        // Reached in a quad without quarters, or when no quarter holds the item. Points on the
        // right or upper border of the whole rectangle therefore stay in the root's list, where
        // searches still find them.
        _items.Add(item);
        // Items in one place cannot be parted, however small the quarters get.
        if (_innerQuads.Length == 0 && _items.Count >= itemsLimit && _items.Any(other => other.Position != item.Position)) SplitQuadTree();
    }

    public List<T> GetInArea(Rect area) =>
    [
        .. _innerQuads.Where(child => Overlap(area, child.Rect)).SelectMany(child => child.GetInArea(area)),
        .. _items.Where(item => Holds(area, item.Position)),
    ];

    private bool TryAddToChild(T item)
    {
        var child = _innerQuads.FirstOrDefault(quad => Holds(quad.Rect, item.Position));
        child?.Add(item);
        return child is not null;
    }

    private void SplitQuadTree()
    {
        _innerQuads = [.. GetSplittedRects().Select(quarter => new QuadTree<T>(quarter, itemsLimit))];
        // The predicate does the moving: it adds the item to a quarter and returns true, which
        // removes it here. The quarters must exist before this.
        _items.RemoveAll(TryAddToChild);
    }

    /// <summary>
    /// A rectangle from (0, 0) with size (8, 4) gives quarters of (4, 2) that start at (0, 0), (0,
    /// 2), (4, 0) and (4, 2).
    /// </summary>
    private IEnumerable<Rect> GetSplittedRects() =>
        new Vector2[] { new(0, 0), new(0, 1), new(1, 0), new(1, 1) }.Select(step => new Rect(rect.Min + step * rect.Size / 2, rect.Size / 2));

    private static bool Holds(Rect area, Vector2 point) => point.X >= area.XMin && point.X < area.XMax && point.Y >= area.YMin && point.Y < area.YMax;

    private static bool Overlap(Rect a, Rect b) => a.XMax > b.XMin && a.XMin < b.XMax && a.YMax > b.YMin && a.YMin < b.YMax;
}

public static class MeshDataToQuadTreeParser
{
    private const int ItemsLimit = 50;

    public static QuadTree<PointOnMesh> Parse(MeshDataSet meshDataSet)
    {
        var tree = new QuadTree<PointOnMesh>(GetWholePuzzleRect(meshDataSet), ItemsLimit);
        foreach (var (id, mesh) in meshDataSet.Meshes.Index())
            foreach (var point in mesh.Vertices) tree.Add(new PointOnMesh(id, point));
        return tree;
    }

    /// <summary>
    /// Starts at a real vertex, as a start at the origin could stretch the result. The first mesh
    /// must therefore have a vertex.
    /// </summary>
    public static Rect GetWholePuzzleRect(MeshDataSet meshDataSet) => meshDataSet.Meshes.SelectMany(mesh => mesh.Vertices)
        .Aggregate(new Rect(meshDataSet.Meshes[0].Vertices[0].Position, Vector2.Zero), (rect, point) => ExpandTo(rect, point.Position));

    public static Rect ExpandTo(Rect rect, Vector2 p) => Rect.FromCorners(Vector2.Min(rect.Min, p), Vector2.Max(rect.Max, p));
}
