using System.Runtime.InteropServices;

namespace Orvane.Gameplays.Coloring;

/// <summary>The content of a mesh, to be changed.</summary>
public sealed class MeshParts
{
    public List<Vector3> vertices { get; } = [];
    public List<Rgba> colors32 { get; } = [];
    public List<Vector3> normals { get; } = [];
    public List<int> triangles { get; } = [];

    public void Load(Mesh mesh)
    {
        Clear();
        vertices.AddRange(mesh.Points);
        colors32.AddRange(mesh.Colors);
        normals.AddRange(mesh.Normals);
        triangles.AddRange(mesh.Indices);
    }

    public void WriteTo(Mesh mesh)
    {
        mesh.Clear();
        mesh.ChangesOften = true;
        mesh.SetPoints(CollectionsMarshal.AsSpan(vertices));
        mesh.SetColors(CollectionsMarshal.AsSpan(colors32));
        mesh.SetNormals(CollectionsMarshal.AsSpan(normals));
        mesh.SetTriangles(CollectionsMarshal.AsSpan(triangles));
    }

    public void Clear()
    {
        vertices.Clear();
        colors32.Clear();
        normals.Clear();
        triangles.Clear();
    }

    /// <summary>Appends the triangles of a layer and notes at each shape where they lie.</summary>
    public void Add(SVGLayer layer)
    {
        foreach (var shape in layer.shapes)
        {
            var place = shape.placmentMeshInfo;
            (place.verticesStartIndex, place.trianglesStartIndex) = (vertices.Count, triangles.Count);
            (place.verticesCount, place.trianglesCount) = (shape.vertices.Length, shape.triangles.Length);

            Rgba color = shape.color;
            for (var i = 0; i < shape.vertices.Length; i++)
            {
                var angle = shape.angles is null ? default : shape.angles[i];
                vertices.Add(new Vector3(shape.vertices[i], 0));
                // What moves out fades to nothing there: that makes the edge soft.
                colors32.Add(angle == default ? color : color with { A = 0 });
                normals.Add(new Vector3(angle, 0));
            }

            foreach (var index in shape.triangles) triangles.Add(index + place.verticesStartIndex);
        }
    }
}
