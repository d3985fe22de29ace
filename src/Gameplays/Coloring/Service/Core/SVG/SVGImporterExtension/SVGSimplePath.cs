namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.SVG.SVGImporterExtension;

/// <summary>Makes triangles of outlines.</summary>
public static class SVGSimplePath
{
    // Shapes that touch must not show the paper between them where their soft rims meet.
    private const float Finest = 1e-3f;

    /// <summary>The area and its soft rim; none when there is nothing to fill.</summary>
    public static SVGShape[]? CreatePolygon(List<Vector2[]> path, Color color, bool isStroke, bool isRound)
    {
        var (fill, rim) = isRound && path.Count == 1 ? Outline2D.FillRound(path[0]) : Outline2D.FillWithRim(path);
        if (fill.IsEmpty) return null;

        var bounds = BoundsOf(fill.Points);
        if (bounds.Width < Finest || bounds.Height < Finest) return null;

        return
        [
            new SVGShape { type = isStroke ? SVGShapeType.STROKE : SVGShapeType.FILL, vertices = fill.Points, triangles = fill.Triangles, color = color, bounds = bounds },
            new SVGShape { type = SVGShapeType.ANTIALIASING, vertices = rim.Points, triangles = rim.Triangles, angles = rim.Normals, color = color, bounds = bounds },
        ];
    }

    /// <summary>The outline of lines of the paint's width.</summary>
    public static List<Vector2[]> CreateStroke(List<Vector2[]> path, SVGPaintable paint, ClosePathRule closePathRule, float roundQuality)
    {
        // A line whose ends meet has no ends.
        var isClosed = closePathRule == ClosePathRule.ALWAYS || (closePathRule == ClosePathRule.AUTO && path.TrueForAll(static line => line.Length > 3 && line[0] == line[^1]));
        var lines = isClosed ? path.ConvertAll(static line => line[0] == line[^1] ? line[..^1] : line) : path;
        return Outline2D.Stroke(lines, paint.StrokeWidth, paint.Join, paint.Cap, isClosed, detail: 0.05f / roundQuality);
    }

    private static Rect BoundsOf(Vector2[] points)
    {
        var (min, max) = (points[0], points[0]);
        foreach (var point in points) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        return Rect.FromCorners(min, max);
    }
}
