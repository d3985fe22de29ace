namespace Orvane.PieceGeometry;

/// <summary>The mesh of a piece around its pivot; pivot and label point are places on the board.</summary>
public readonly record struct MeshWithMarkers(Mesh Mesh, Vector3 Pivot, Vector3 LabelPoint);

/// <summary>Makes solid pieces of outlines: submesh 0 is the wall, submesh 1 the top.</summary>
public sealed class MeshBuilder(MeshDataSet meshDataSet, float averagePieceSize)
{
    private readonly BoundsTracker _boundsTracker = new();
    private readonly float _scale = meshDataSet.ComputeScaleFromAveragePieceSize(averagePieceSize);

    /// <summary>Of the pieces built so far, flat on the board.</summary>
    public Bounds Bounds => new(_boundsTracker.Min.AtHeight(0), _boundsTracker.Max.AtHeight(0));

    public static Vector3 DataToWorld(PuzzleMeshDataPoint point, float scale, float height) =>
        new(point.X * scale / short.MaxValue * 0.5f, height, point.Y * scale / short.MaxValue * 0.5f);

    /// <summary>The points of a piece's top, around its pivot.</summary>
    public Vector3[] GetOutline(int meshId, float height)
    {
        var piece = meshDataSet.Meshes[meshId];
        var pivot = DataToWorld(piece.Pivot, _scale, 0);
        return [.. piece.Vertices.Select(point => DataToWorld(point, _scale, height) - pivot)];
    }

    /// <param name="extrudeHeight">Without a height the mesh is the top alone.</param>
    public MeshWithMarkers BuildPieceMesh(int meshId, float extrudeHeight)
    {
        var piece = meshDataSet.Meshes[meshId];
        if (piece.Vertices.Length == 0) throw new InvalidOperationException($"Piece {meshId} has no outline.");

        foreach (var point in piece.Vertices) _boundsTracker.AddPoint(DataToWorld(point, _scale, 0));
        var top = GetOutline(meshId, extrudeHeight);
        var triangles = new MeshTriangulator(top).Triangulate();
        var (wall, wallTriangles) = extrudeHeight > 0 ? CreateExtrudeMesh(top, extrudeHeight) : ([], []);

        var mesh = new Mesh($"Piece {meshId}");
        mesh.SetPoints([.. wall, .. top]);
        mesh.SetUv(0, [.. new Vector2[wall.Length], .. RecreateUVs(top, piece.UVRect)]);
        mesh.SetTriangles([.. wallTriangles, .. triangles.Select(corner => corner + wall.Length)]);
        if (wall.Length > 0)
            mesh.SetSubmeshes([new(0, wallTriangles.Length, 0, wall.Length), new(wallTriangles.Length, triangles.Length, wall.Length, top.Length)]);
        mesh.RecomputeNormals();
        return new MeshWithMarkers(mesh, DataToWorld(piece.Pivot, _scale, 0), DataToWorld(piece.LabelPoint, _scale, 0));
    }

    /// <summary>One flat rectangle over the pieces built so far.</summary>
    public Mesh BuildOutlineOfAllPieces()
    {
        var (min, max) = Bounds;
        var mesh = new Mesh("Outline");
        mesh.SetPoints([min, min with { Z = max.Z }, max, max with { Z = min.Z }]);
        mesh.SetUv(0, [new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);
        mesh.SetTriangles([0, 1, 2, 2, 3, 0]);
        return mesh;
    }

    /// <summary>Stretches the bounds of the points over a rectangle of the picture.</summary>
    public static Vector2[] RecreateUVs(Vector3[] vertices, Rect uvRect)
    {
        var box = BoundsTracker.Of(vertices).BoundsRect;
        return [.. vertices.Select(point => uvRect.Min + uvRect.Size * Vector2.Clamp((point.OnBoard() - box.Min) / box.Size, Vector2.Zero, Vector2.One))];
    }

    private static (Vector3[] Points, int[] Triangles) CreateExtrudeMesh(Vector3[] top, float height)
    {
        var (points, triangles) = (new Vector3[2 * top.Length], new List<int>(6 * top.Length));
        for (var i = 0; i < top.Length; i++)
        {
            var j = (i + 1) % top.Length;
            (points[2 * i], points[2 * i + 1]) = (top[i], top[i] - Vector3.UnitY * height);
            triangles.AddRange(2 * i + 1, 2 * j + 1, 2 * i, 2 * j + 1, 2 * j, 2 * i);
        }

        return (points, [.. triangles]);
    }
}
