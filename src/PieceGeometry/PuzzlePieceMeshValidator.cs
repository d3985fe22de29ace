/*
 * Checks a finished piece mesh against the outline it should have, without changing it.
 * IsMeshValid tests the top first and the walls only if the top passes. Both work on corner
 * positions, not indices, which TrianglesOf looks up and EdgesOf joins into directed edges. The
 * outline must therefore run in the same direction as the triangles. IsUVMappingCorrect stands
 * apart and compares the picture coordinates with those that MeshBuilder would make.
 */
namespace Orvane.PieceGeometry;

/// <summary>Tells those who make content whether a mesh is the solid form of an outline, given at the height of the top.</summary>
public static class PuzzlePieceMeshValidator
{
    /// <summary>
    /// Both numbers must follow the order in which MeshBuilder sets its submeshes, the wall before
    /// the top.
    /// </summary>
    public const int EXTRUDE_SUB_MESH_ID = 0;
    public const int SURFACE_SUB_MESH_ID = 1;

    public static bool IsMeshValid(Mesh mesh, IReadOnlyList<Vector3> outlineInput, float height) =>
        IsSurfaceMeshValid(mesh, outlineInput, SURFACE_SUB_MESH_ID, height) && IsExtrudeMeshValid(mesh, outlineInput, EXTRUDE_SUB_MESH_ID, height);

    /// <summary>All triangles face up at that height, and their unshared edges are exactly the outline.</summary>
    public static bool IsSurfaceMeshValid(Mesh mesh, IReadOnlyList<Vector3> outline, int subMeshId, float height)
    {
        ArgumentOutOfRangeException.ThrowIfZero(outline.Count);
        var triangles = TrianglesOf(mesh, subMeshId);
        if (!triangles.All(corners => MeshUtilities.IsTriangleFacingUp(corners[0], corners[1], corners[2]) && corners.All(corner => corner.Y == height)))
            return false;

        var edges = triangles.SelectMany(EdgesOf).CountBy(edge => edge).ToDictionary();
        var border = EdgesOf(outline).CountBy(edge => edge).ToDictionary();
        // Neighbouring triangles run along a shared edge in opposite directions, so an inner edge
        // needs its reverse exactly once; any other must be in the outline. The second test finds
        // outline edges that no triangle covers. Positions must match exactly here, while the
        // walls allow the tolerance of AreSame.
        return edges.Keys.All(edge => edges.GetValueOrDefault((edge.To, edge.From)) == 1 || border.GetValueOrDefault(edge) == 1)
            && border.Keys.All(edge => edges.GetValueOrDefault(edge) == 1);
    }

    public static bool IsExtrudeMeshValid(Mesh mesh, IReadOnlyList<Vector3> outlineInput, int submeshId, float height)
    {
        var down = -Vector3.UnitY * height;
        // Asks only that each outline edge has its wall; further triangles in the submesh do not
        // make it fail.
        return EdgesOf(outlineInput).All(edge => IsRectanglePresentInMesh(mesh, submeshId, edge.From, edge.To, edge.From + down, edge.To + down));
    }

    public static bool IsRectanglePresentInMesh(Mesh mesh, int subMeshId, Vector3 topRight, Vector3 topLeft, Vector3 bottomRight, Vector3 bottomLeft)
    {
        var triangles = TrianglesOf(mesh, subMeshId);
        // A rectangle may be cut along either diagonal: first from top left to bottom right, then
        // from top right to bottom left.
        return (Has(topLeft, topRight, bottomRight) && Has(topLeft, bottomRight, bottomLeft))
            || (Has(topLeft, topRight, bottomLeft) && Has(topRight, bottomRight, bottomLeft));

        bool Has(params Vector3[] wanted) => triangles.Any(triangle => AreTrianglesTheSame(triangle, wanted));
    }

    /// <summary>The same corners in the same direction, wherever each begins.</summary>
    public static bool AreTrianglesTheSame(Vector3[] firstTriangle, Vector3[] secondTriangle) =>
        Enumerable.Range(0, 3).Any(turn => Enumerable.Range(0, 3).All(j => MeshUtilities.AreSame(secondTriangle[j], firstTriangle[(turn + j) % 3])));

    /// <summary>For a top alone: walls have no place in the picture.</summary>
    public static bool IsUVMappingCorrect(Mesh mesh, Rect uvRect)
    {
        var found = mesh.GetUv(0).ToArray();
        // The lengths are compared first because Zip stops silently at the shorter one.
        return found.Length == mesh.VertexCount && MeshBuilder.RecreateUVs(mesh.Points.ToArray(), uvRect).Zip(found)
            .All(pair => IsClose(pair.First.X, pair.Second.X) && IsClose(pair.First.Y, pair.Second.Y));

        // The tolerance is a millionth of the larger value. The tiny floor lets two zeros pass, as
        // 0 < 0 would be false.
        static bool IsClose(float a, float b) => Math.Abs(a - b) < Math.Max(1e-6f * Math.Max(Math.Abs(a), Math.Abs(b)), 8 * float.Epsilon);
    }

    private static IEnumerable<(Vector3 From, Vector3 To)> EdgesOf(IReadOnlyList<Vector3> ring) =>
        ring.Select((point, i) => (point, ring[(i + 1) % ring.Count]));

    private static List<Vector3[]> TrianglesOf(Mesh mesh, int submesh) =>
        [.. mesh.GetTriangles(submesh).ToArray().Select(corner => mesh.Points[corner]).Chunk(3)];
}
