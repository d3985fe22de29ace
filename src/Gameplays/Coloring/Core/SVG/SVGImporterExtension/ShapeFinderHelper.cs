namespace Orvane.Gameplays.Coloring;

/// <summary>Where a found spot stands in the list that was searched.</summary>
public readonly record struct CachedResultEntry(SVGObject shape, List<SVGObject> list, int index);

/// <summary>Tests what lies under a finger.</summary>
public static class ShapeFinderHelper
{
    private const float SamePoint = 1e-10f;

    /// <summary>Appends the spots of the list that the finger touches.</summary>
    public static void FindShapesOverlappingArea(List<SVGObject> spots, FingerArea area, List<SVGObject> found, List<CachedResultEntry> entries)
    {
        for (var i = 0; i < spots.Count; i++)
        {
            if (!Intersect(area, spots[i])) continue;

            found.Add(spots[i]);
            entries.Add(new CachedResultEntry(spots[i], spots, i));
        }
    }

    public static bool Intersect(FingerArea area, SVGObject shape) =>
        shape.Radius > 0 ? area.Circle.Intersect(shape.Rect.Center, shape.Radius) : area.Circle.Intersect(shape.Rect);

    /// <summary>Appends all spots within the rectangle that are seen, and those of finished shapes.</summary>
    public static void FindShapesOverlappingArea(List<SVGLayer> shapes, Rect area, List<SVGObject> found)
    {
        foreach (var shape in shapes)
        {
            if (!shape.svgObject.Rect.Overlaps(area)) continue;

            var isFinished = shape.svgObject.Progress?.isFinished == true;
            foreach (var spot in shape.svgObject.SpotsInside)
                if (spot.Rect.Overlaps(area) && (isFinished || !IsHidden(spot))) found.Add(spot);
        }
    }

    /// <summary>Appends the spots within the rectangle that wait to be coloured.</summary>
    public static void FindHiddenLayersOverlappingArea(List<SVGLayer> shapes, Rect area, List<SVGObject> found)
    {
        foreach (var shape in shapes)
        {
            if (shape.svgObject.Progress?.isFinished == true || !shape.svgObject.Rect.Overlaps(area)) continue;

            var spots = shape.svgObject.SpotsInside;
            for (var i = 0; i < spots.Count; i++)
            {
                if (!IsHidden(spots[i]) || !spots[i].Rect.Overlaps(area)) continue;

                if (spots[i].HiddenLayer is { } layer) layer.index = i;
                found.Add(spots[i]);
            }
        }
    }

    /// <summary>The topmost area at a point; none when there is none.</summary>
    public static SVGShape? GetHighestShapeAtPoint(List<SVGLayer> layers, Vector2 point)
    {
        for (var i = layers.Count - 1; i >= 0; i--)
            if (GetShapesContaingPointInLayer(layers[i], point) is { } shape) return shape;
        return null;
    }

    /// <summary>The first area of the layer that holds the point.</summary>
    public static SVGShape? GetShapesContaingPointInLayer(SVGLayer layer, Vector2 point) => Array.Find(layer.shapes, shape => InsideShape(shape, point));

    public static bool InsideShape(SVGShape shape, Vector2 point)
    {
        if (!shape.bounds.Contains(point)) return false;

        for (var i = 0; i + 2 < shape.triangles.Length; i += 3)
            if (PointInTriangle(point, shape.vertices[shape.triangles[i]], shape.vertices[shape.triangles[i + 1]], shape.vertices[shape.triangles[i + 2]])) return true;
        return false;
    }

    public static bool PointInTriangle(Vector2 point, Vector2 a, Vector2 b, Vector2 c)
    {
        if (Vector2.DistanceSquared(a, b) < SamePoint && Vector2.DistanceSquared(a, c) < SamePoint) return Vector2.DistanceSquared(a, point) < SamePoint;

        var isLeft = Sign(point, a, b) < 0;
        return isLeft == Sign(point, b, c) < 0 && isLeft == Sign(point, c, a) < 0;
    }

    private static float Sign(Vector2 a, Vector2 b, Vector2 c) => (a.X - c.X) * (b.Y - c.Y) - (b.X - c.X) * (a.Y - c.Y);

    private static bool IsHidden(SVGObject spot) => spot.Paintable.visibility == SVGVisibility.Hidden;
}
