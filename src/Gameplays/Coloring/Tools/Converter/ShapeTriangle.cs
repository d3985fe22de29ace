namespace Orvane.Gameplays.Coloring;

/// <summary>One triangle of an element's area.</summary>
public readonly record struct ShapeTriangle(Vector2 Pos1, Vector2 Pos2, Vector2 Pos3)
{
    public Rect Rect => Rect.FromCorners(Vector2.Min(Pos1, Vector2.Min(Pos2, Pos3)), Vector2.Max(Pos1, Vector2.Max(Pos2, Pos3)));

    /// <summary>That of the box around it; its own is <see cref="Area"/>.</summary>
    public float SurfaceArea => Rect.Width * Rect.Height;

    public float Area => MathF.Abs((Pos2.X - Pos1.X) * (Pos3.Y - Pos1.Y) - (Pos2.Y - Pos1.Y) * (Pos3.X - Pos1.X)) / 2;
    public Vector2 Center => (Pos1 + Pos2 + Pos3) / 3;

    public static ShapeTriangle At(SVGShape mesh, int start) =>
        new(mesh.vertices[mesh.triangles[start]], mesh.vertices[mesh.triangles[start + 1]], mesh.vertices[mesh.triangles[start + 2]]);

    public static IEnumerable<ShapeTriangle> AllOf(SVGShape mesh) => Enumerable.Range(0, mesh.triangles.Length / 3).Select(index => At(mesh, 3 * index));
}

/// <summary>A place for the number of a shape that is too small for any other search.</summary>
public static class ShapeNumberPositionsAlternativeDetector
{
    public static Vector2 DetectNumberPosition(SVGObject svgObject) => ShapeTriangle.AllOf(svgObject.Shapes![0]).MaxBy(triangle => triangle.SurfaceArea).Center;
}
