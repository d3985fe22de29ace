namespace Orvane.PieceGeometry;

/// <summary>An outline has no ear left: it crosses itself or runs anticlockwise.</summary>
public sealed class InfiniteLoopException() : Exception("The outline of a piece crosses itself or runs anticlockwise.");

/// <summary>Cuts a clockwise outline into triangles that face up, ear by ear.</summary>
public sealed class MeshTriangulator(Vector3[] vertices)
{
    public Mesh Build()
    {
        var mesh = new Mesh("Top");
        mesh.SetPoints(vertices);
        mesh.SetTriangles(Triangulate());
        return mesh;
    }

    /// <summary>The corners of the triangles; may be asked on any thread.</summary>
    public int[] Triangulate()
    {
        if (vertices.Length < 3) return [];

        var ring = new DoubleLinkedList<int>([.. Enumerable.Range(0, vertices.Length)]);
        var triangles = new List<int>(3 * vertices.Length);
        var at = ring.GetIterator();
        var marker = -1;
        while (ring.Count >= 3)
        {
            var (before, tip, after) = (vertices[at.Previous.Value], vertices[at.Value], vertices[at.Next.Value]);
            if (MeshUtilities.IsTriangleFacingUp(before, tip, after) && !MeshUtilities.IsAnyPointInTriangle(vertices, before, tip, after))
            {
                triangles.AddRange(at.Previous.Value, at.Value, at.Next.Value);
                (at, marker) = (ring.Remove(at)!.Value, -1);
                continue;
            }

            at = at.Next;
            if (marker == -1) marker = at.Value;
            else if (marker == at.Value) throw new InfiniteLoopException();
        }

        return [.. triangles];
    }
}

/// <summary>Tests on points of the board, which look at x and z alone.</summary>
public static class MeshUtilities
{
    public static Vector2 OnBoard(this Vector3 point) => new(point.X, point.Z);

    public static Vector3 AtHeight(this Vector2 point, float height) => new(point.X, height, point.Y);

    public static bool AreSame(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 9.9999994e-11f;

    public static float TriangleNormalVectorSign(Vector3 p1, Vector3 p2, Vector3 p3) => (p1.X - p3.X) * (p2.Z - p3.Z) - (p2.X - p3.X) * (p1.Z - p3.Z);

    public static bool IsTriangleFacingUp(Vector3 p1, Vector3 p2, Vector3 p3) => TriangleNormalVectorSign(p1, p2, p3) < 0;

    /// <summary>Edges and corners count as inside.</summary>
    public static bool IsPointInTriangle(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var (ab, bc, ca) = (TriangleNormalVectorSign(point, a, b), TriangleNormalVectorSign(point, b, c), TriangleNormalVectorSign(point, c, a));
        return !((ab < 0 || bc < 0 || ca < 0) && (ab > 0 || bc > 0 || ca > 0));
    }

    /// <summary>The triangle's own corners do not count.</summary>
    public static bool IsAnyPointInTriangle(ReadOnlySpan<Vector3> points, Vector3 a, Vector3 b, Vector3 c)
    {
        var (min, max) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
        foreach (var point in points)
        {
            if (point.X < min.X || point.X > max.X || point.Z < min.Z || point.Z > max.Z) continue;
            if (IsPointInTriangle(point, a, b, c) && !AreSame(point, a) && !AreSame(point, b) && !AreSame(point, c)) return true;
        }

        return false;
    }
}
