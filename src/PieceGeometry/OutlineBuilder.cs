/*
 * Finds the border of a flat triangle mesh by counting how many triangle sides lie on each edge: a
 * side that no other triangle shares is border. The constructor does all the work: it checks the
 * input, fills the two maps in PrepareMaps, and lets Build step from vertex to vertex with
 * FindNextVertex until it is back at the start. GetOutline only hands out the finished list.
 */
using System.Globalization;

namespace Orvane.PieceGeometry;

public sealed class InvalidMeshException(string message, Vector3 vertexAtFault) : Exception(message)
{
    public Vector3 VertexAtFault => vertexAtFault;
}

/// <summary>Walks round the border of a flat mesh, in the direction of its triangles.</summary>
public sealed class OutlineBuilder
{
    /// <summary>
    /// Counts sides by the positions of their ends, not by index, so two vertices at the same place
    /// still share an edge. One means border, two an inner edge.
    /// </summary>
    private readonly Dictionary<(Vector3, Vector3), int> _edgesMap = [];
    /// <summary>
    /// Holds only the direction from a corner to the next of its triangle, which gives the outline
    /// its direction.
    /// </summary>
    private readonly Dictionary<int, List<int>> _vertexIdxNeighboursMap = [];
    private readonly List<Vector3> _outline;

    public OutlineBuilder(IReadOnlyList<Vector3> vertices, IReadOnlyList<int> triangles)
    {
        if (triangles.Any(corner => corner < 0 || corner >= vertices.Count))
            throw new ArgumentException("Vertex referenced in triangles list is out of range");
        if (vertices.FirstOrDefault(vertex => vertex.Y != 0).Y is var y and not 0)
            throw new ArgumentException("Only vertexes on horizontal plane (y=0) are allowed. Encountered y = " + y.ToString(CultureInfo.InvariantCulture));

        PrepareMaps(vertices, triangles);
        // Every corner is a key of the map, so a smaller count means that some vertex belongs to
        // no triangle.
        if (_vertexIdxNeighboursMap.Count != vertices.Count) throw new ArgumentException("No dangling vertexes allowed");

        _outline = Build(vertices);
    }

    public List<Vector3> GetOutline() => _outline;

    private void PrepareMaps(IReadOnlyList<Vector3> vertices, IReadOnlyList<int> triangles)
    {
        for (var i = 0; i < triangles.Count; i++)
        {
            // The third corner leads back to the first: for i = 5 the side runs from corner 5 to
            // corner 3.
            var (from, to) = (triangles[i], triangles[i % 3 == 2 ? i - 2 : i + 1]);
            var edge = EdgeFacingConsistentDirection(vertices[from], vertices[to]);
            _edgesMap[edge] = _edgesMap.GetValueOrDefault(edge) + 1;
            if (!_vertexIdxNeighboursMap.TryAdd(from, [to])) _vertexIdxNeighboursMap[from].Add(to);
        }
    }

    private List<Vector3> Build(IReadOnlyList<Vector3> vertices)
    {
        var start = Enumerable.Range(0, vertices.Count).FirstOrDefault(vertex => FindNextVertex(vertices, vertex) is not null, -1);
        if (start < 0) throw new InvalidMeshException("Couldn't find any outside edge.", vertices.LastOrDefault());

        List<Vector3> outline = [];
        var at = start;
        do
        {
            // A closed walk visits each vertex at most once; a longer one circles in a loop that
            // misses the start.
            if (outline.Count >= vertices.Count) throw new InvalidMeshException("Infinite loop - outline doesn't close.", vertices[at]);

            outline.Add(vertices[at]);
            at = FindNextVertex(vertices, at) ?? throw new InvalidMeshException("Couldn't find connected edge.", vertices[at]);
        }
        while (at != start);

        return outline;
    }

    private int? FindNextVertex(IReadOnlyList<Vector3> vertices, int vertex) =>
        _vertexIdxNeighboursMap[vertex].FindAll(next => _edgesMap[EdgeFacingConsistentDirection(vertices[vertex], vertices[next])] == 1) switch
        {
            [] => null,
            [var next] => next,
            _ => throw new InvalidMeshException("Edge has two or more connected outline edges.", vertices[vertex]),
        };

    /// <summary>
    /// Puts the end with the larger X first, then the larger Z, so that both directions of a side
    /// give one key: (0,0,0) to (1,0,0) and its reverse both start with (1,0,0).
    /// </summary>
    private static (Vector3, Vector3) EdgeFacingConsistentDirection(Vector3 first, Vector3 second) =>
        first.X > second.X || (first.X == second.X && first.Z > second.Z) ? (first, second) : (second, first);
}
