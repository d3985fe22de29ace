/*
 * Takes each line's mesh, narrows the spots to those whose bounds overlap it, and tests sample
 * points along its triangles against them. Each hit counts for the spot's shape, and the leading
 * ids are written to the line.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Finds the two shapes that each line parts, by the spots that lie under it. The spots need their shapes first.</summary>
public sealed class SVGShapesToBordersAssignation(List<SVGLayer> borders, List<SVGLayer> spots)
{
    /// <summary>
    /// In a 10 by 2 rectangle cut into two triangles, the longest edge is the diagonal; its samples
    /// (2.5, 0.5) and (7.5, 1.5) fall on either side of the middle line.
    /// </summary>
    private static readonly float[] Samples = [0.25f, 0.75f];

    public void Assign()
    {
        foreach (var layer in borders) AnalyzeBorder(layer.svgObject);
    }

    /// <summary>Most hits first; of equals the one that was hit first.</summary>
    private static List<int> FindSpotsConnectedWithBorder(SVGShape line, List<SVGObject> candidates)
    {
        OrderedDictionary<int, int> hits = [];
        foreach (var edge in ShapeTriangle.AllOf(line).Select(GetTriangleLongestEdge))
            foreach (var share in Samples)
            {
                var point = Vector2.Lerp(edge.Point1, edge.Point2, share);
                foreach (var spot in candidates)
                    if (ShapeFinderHelper.InsideShape(spot.Shapes![0], point)) hits[spot.SpotShapeID] = hits.GetValueOrDefault(spot.SpotShapeID) + 1;
            }

        // The sort is stable and the dictionary keeps the order of insertion, which settles ties:
        // hits of 4:3, 7:5, 2:3 give 7 and 4. Fewer than two ids result if fewer shapes were hit.
        return [.. hits.OrderByDescending(shape => shape.Value).Take(2).Select(shape => shape.Key)];
    }

    private static TriangleEdge GetTriangleLongestEdge(ShapeTriangle triangle) =>
        ((TriangleEdge[])[new(triangle.Pos1, triangle.Pos2), new(triangle.Pos1, triangle.Pos3), new(triangle.Pos2, triangle.Pos3)]).MaxBy(edge => edge.Lenght);

    private void AnalyzeBorder(SVGObject border)
    {
        var line = border.Shapes![0];
        SVGShapeAttributsAdder.AssignShapesToBorder(FindSpotsConnectedWithBorder(line, FindSpotsInBorderRect(line.bounds)), border);
    }

    private List<SVGObject> FindSpotsInBorderRect(Rect bounds) =>
        [.. spots.Select(layer => layer.svgObject).Where(spot => spot.Shapes![0].bounds.Overlaps(bounds))];

    private readonly record struct TriangleEdge(Vector2 Point1, Vector2 Point2)
    {
        public float Lenght => Vector2.Distance(Point1, Point2);

        public override string ToString() => $"P1: {Point1} P2: {Point2} Lenght: {Lenght}";
    }
}
