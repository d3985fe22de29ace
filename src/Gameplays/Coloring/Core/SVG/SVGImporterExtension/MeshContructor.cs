namespace Orvane.Gameplays.Coloring;

/// <summary>Carries the content of a mesh from where it is made to the main thread, which writes it.</summary>
public sealed class MeshContructor(Vector3[] vertices, Rgba[] colors32, Vector3[]? normals, int[][] triangles)
{
    /// <summary>Of several layers together; one that has more by itself gets a mesh of its own.</summary>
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

    public void ContructMesh(Mesh mesh)
    {
        mesh.Clear();
        mesh.ChangesOften = true;
        mesh.SetPoints(vertices);
        mesh.SetColors(colors32);
        if (normals is not null) mesh.SetNormals(normals);
        if (triangles.Length == 1) mesh.SetTriangles(triangles[0]);
        else
            for (var i = 0; i < triangles.Length; i++) mesh.SetTriangles(i, triangles[i]);
    }
}
