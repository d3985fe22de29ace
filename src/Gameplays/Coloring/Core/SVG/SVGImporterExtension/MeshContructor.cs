namespace Orvane.Gameplays.Coloring;

/// <summary>Carries the content of a mesh from where it is made to the main thread, which writes it.</summary>
public sealed class MeshContructor(Vector3[] vertices, Rgba[] colors32, Vector3[]? normals, int[][] triangles)
{
    public const int MESH_MAX_VERTICES_COUNT = 10000;

    public int VerticesCount => vertices.Length;

    /// <summary>The layer, when the mesh holds only one.</summary>
    public SVGLayer? layer { get; init; }

    /// <summary>All layers in one mesh.</summary>
    public static MeshContructor Combine(IEnumerable<SVGLayer> layers)
    {
        var parts = new MeshParts();
        foreach (var layer in layers) parts.Add(layer);
        return new MeshContructor([.. parts.vertices], [.. parts.colors32], [.. parts.normals], [[.. parts.triangles]]);
    }

    /// <summary>None when combined layers have too many vertices; then the mesh stays empty.</summary>
    public Mesh? ContructMesh(Mesh mesh)
    {
        mesh.Clear();
        mesh.ChangesOften = true;
        // A shape's mesh cannot be split, and without it the shape would never show its colour.
        if (layer is null && vertices.Length > MESH_MAX_VERTICES_COUNT)
        {
            OVL.Error($"A mesh may not have more than {MESH_MAX_VERTICES_COUNT} vertices. Please try to reduce quality or split SVG file.");
            return null;
        }

        mesh.SetPoints(vertices);
        mesh.SetColors(colors32);
        if (normals is not null) mesh.SetNormals(normals);
        if (triangles.Length == 1) mesh.SetTriangles(triangles[0]);
        else
            for (var i = 0; i < triangles.Length; i++) mesh.SetTriangles(i, triangles[i]);
        return mesh;
    }
}
