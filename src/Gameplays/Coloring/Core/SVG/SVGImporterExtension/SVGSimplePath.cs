namespace Orvane.Gameplays.Coloring;

/// <summary>Makes triangles of outlines.</summary>
public static class SVGSimplePath
{
    // Shapes that touch must not show the paper between them where their soft rims meet.
    private const float Finest = 1e-3f;

    /// <summary>The area and its soft rim; none when there is nothing to fill.</summary>
    /// <param name="middle">From where the whole outline can be seen, if that is known.</param>
    public static SVGShape[]? CreatePolygon(List<Vector2[]> path, Color color, bool isStroke, Vector2? middle = null) =>
        CreateShapes(middle is { } point && path.Count == 1 ? Outline2D.FillRound(path[0], point) : Outline2D.FillWithRim(path), color, isStroke);

    /// <summary>A line of the paint's width, with its soft rim.</summary>
    public static SVGShape[]? CreateLine(List<Vector2[]> path, SVGPaintable paint, ClosePathRule closePathRule, float roundQuality)
    {
        var color = paint.StrokeColor;
        // The converter asks what lies under a line, and a cap reaches into the shapes beyond its end.
        if (SVGRenderSettingsGlobal.Conversion) return CreatePolygon(Outline2D.Stroke(path, paint.StrokeWidth, StrokeJoin.Bevel), color, isStroke: true);

        return paint is { Join: StrokeJoin.Round, Cap: StrokeCap.Round } && color.A == 1
            ? CreateShapes(Outline2D.StrokeRound(path, paint.StrokeWidth, IsClosed(path, closePathRule)), color, isStroke: true)
            : CreatePolygon(CreateStroke(path, paint, closePathRule, roundQuality), color, isStroke: true);
    }

    /// <summary>The outline of lines of the paint's width.</summary>
    public static List<Vector2[]> CreateStroke(List<Vector2[]> path, SVGPaintable paint, ClosePathRule closePathRule, float roundQuality)
    {
        var isClosed = IsClosed(path, closePathRule);
        var lines = isClosed ? path.ConvertAll(static line => line[0] == line[^1] ? line[..^1] : line) : path;
        return Outline2D.Stroke(lines, paint.StrokeWidth, paint.Join, paint.Cap, isClosed, detail: 0.05f / roundQuality);
    }

    private static SVGShape[]? CreateShapes((FlatMesh Fill, FlatMesh Rim) meshes, Color color, bool isStroke)
    {
        var (fill, rim) = meshes;
        if (fill.IsEmpty) return null;

        var bounds = BoundsOf(fill.Points);
        if (bounds.Width < Finest || bounds.Height < Finest) return null;

        return
        [
            new SVGShape { type = isStroke ? SVGShapeType.STROKE : SVGShapeType.FILL, vertices = fill.Points, triangles = fill.Triangles, color = color, bounds = bounds },
            new SVGShape { type = SVGShapeType.ANTIALIASING, vertices = rim.Points, triangles = rim.Triangles, angles = rim.Normals, color = color, bounds = bounds },
        ];
    }

    // A line whose ends meet has no ends.
    private static bool IsClosed(List<Vector2[]> path, ClosePathRule rule) =>
        rule == ClosePathRule.ALWAYS || (rule == ClosePathRule.AUTO && path.TrueForAll(static line => line.Length > 3 && line[0] == line[^1]));

    private static Rect BoundsOf(Vector2[] points)
    {
        var (min, max) = (points[0], points[0]);
        foreach (var point in points) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        return Rect.FromCorners(min, max);
    }
}
