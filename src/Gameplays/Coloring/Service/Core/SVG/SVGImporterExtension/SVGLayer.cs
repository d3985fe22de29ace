namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.SVG.SVGImporterExtension;

public enum SVGShapeType { NONE = 0, FILL = 1, STROKE = 2, ANTIALIASING = 3 }

/// <summary>The triangles of one element: each area followed by its soft rim.</summary>
public sealed record SVGLayer(string name, SVGShape[] shapes, SVGObject svgObject);

/// <summary>Triangles in the plane, with y running up once they belong to a layer.</summary>
public sealed class SVGShape
{
    public required SVGShapeType type { get; init; }
    public required Vector2[] vertices { get; init; }
    public required int[] triangles { get; init; }
    public required Color color { get; init; }

    /// <summary>For rims, the way in which each vertex moves out; those that stay have none.</summary>
    public Vector2[]? angles { get; init; }

    public Rect bounds { get; set; }

    /// <summary>Where the shape lies in the mesh that it shares with others.</summary>
    public SVGShapePlacementMeshInfo placmentMeshInfo { get; set; } = new();
}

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

/// <summary>Stands for an element that is not drawn yet.</summary>
public sealed class SVGHiddenLayer
{
    public SVGHiddenLayer(SVGObject svgObject, float vpm)
    {
        (this.svgObject, this.vpm) = (svgObject, vpm);
        svgObject.HiddenLayer = this;
    }

    public SVGObject svgObject { get; }

    /// <summary>The detail in which it is to be drawn.</summary>
    public float vpm { get; set; }

    /// <summary>The spot's place in its shape, once somebody has looked for it.</summary>
    public int index { get; set; } = -1;
}
