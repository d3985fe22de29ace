namespace Orvane.Gameplays.Coloring;

/// <summary>The place of a shape in a mesh that many share. Counts and starts of triangles are those of their indices.</summary>
public sealed class SVGShapePlacementMeshInfo
{
    public Mesh? mesh { get; set; }
    public int trianglesStartIndex { get; set; }
    public int verticesStartIndex { get; set; }
    public int verticesCount { get; set; }
    public int trianglesCount { get; set; }
    public LayersGridBasedDivider.MeshData? meshData { get; set; }

    public override string ToString() =>
        $"VertivesStart: {verticesStartIndex}, c: {verticesCount}, TrianglesStart: {trianglesStartIndex}, c: {trianglesCount}, mesh: {mesh != null}, data: {meshData is not null}";
}
