/*
 * Goes through the shapes in order, picks the spots inside each by bounds and then by triangles,
 * and writes the shape's id and a local number into them. A later shape can take a spot from an
 * earlier one, so the numbering is repaired once all shapes are done. Last comes the check for
 * spots left over.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Finds the shape that each spot lies in. The shapes need their ids first.</summary>
public sealed class SVGSpotsToShapesMerger(List<SVGLayer> shapes, List<SVGLayer> spots)
{
    private readonly List<SVGObject> allSpots = spots.ConvertAll(layer => layer.svgObject);
    private readonly List<int> shapesToOrderSpots = [];

    /// <exception cref="InvalidDataException">A spot lies in no shape.</exception>
    public void Merge()
    {
        foreach (var layer in shapes) AnalyzeShape(layer.svgObject);
        // Losing a spot leaves a gap: 0, 1, 2 without 1 is 0, 2 and becomes 0, 1 again. This has
        // to wait until no more spots can move.
        foreach (var shapeID in shapesToOrderSpots.Distinct()) ReOrderShapeSpots(shapeID);
        FindSpotsWithoutConnectedShape();
    }

    /// <summary>
    /// One triangle's centre inside is enough, so a spot across a border is found for both shapes.
    /// </summary>
    private static List<SVGObject> FindSpotsInShape(List<SVGObject> candidates, SVGShape area) =>
        candidates.FindAll(spot => ShapeTriangle.AllOf(spot.Shapes![0]).Any(triangle => ShapeFinderHelper.InsideShape(area, triangle.Center)));

    /// <summary>
    /// Three entries make a triangle, so the triangle at index 2 starts at 6.
    /// </summary>
    private static int GetBiggestTriangleStart(SVGShape mesh) => 3 * ShapeTriangle.AllOf(mesh).Index().MaxBy(triangle => triangle.Item.Area).Index;

    private void AnalyzeShape(SVGObject shape)
    {
        var area = shape.Shapes![0];
        var inside = FindSpotsInShape(FindSpotsInShapeRect(area.bounds), area);
        // Has to run before the assignment, which overwrites the local id and the former owner
        // that it reads.
        ResolveMultipleShapeConnectedToSpot(inside, area);
        SVGShapeAttributsAdder.AssignSpotsToShape(inside, shape);
    }

    private List<SVGObject> FindSpotsInShapeRect(Rect bounds) => allSpots.FindAll(spot => spot.Shapes![0].bounds.Overlaps(bounds));

    /// <summary>A spot that an earlier shape has taken goes to this one only with its largest triangle.</summary>
    private void ResolveMultipleShapeConnectedToSpot(List<SVGObject> inside, SVGShape area) => inside.RemoveAll(spot =>
    {
        // A negative local id means that no shape has taken the spot yet.
        if (spot.SpotLocalID < 0) return false;

        var mesh = spot.Shapes![0];
        if (!ShapeFinderHelper.InsideShape(area, ShapeTriangle.At(mesh, GetBiggestTriangleStart(mesh)).Center)) return true;

        shapesToOrderSpots.Add(spot.SpotShapeID);
        return false;
    });

    private void ReOrderShapeSpots(int shapeID) => SVGShapeAttributsAdder.AssignSpotsToShape(allSpots.FindAll(spot => spot.SpotShapeID == shapeID), shapeID);

    private void FindSpotsWithoutConnectedShape()
    {
        var orphans = allSpots.FindAll(spot => spot.SpotShapeID == -1);
        // Logs each orphan before the throw, so one run shows them all.
        foreach (var (place, spot) in orphans.Index()) Log.Error($"Spot without shape found [{place}] bounds: {spot.Shapes![0].bounds}");
        if (orphans.Count > 0) throw new InvalidDataException("Spots without found shape count = " + orphans.Count);
    }
}
