namespace Orvane.Gameplays.Coloring;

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
