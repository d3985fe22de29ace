/*
 * Sets ids, types and links on the elements themselves, for the steps that later look shapes and
 * spots up by these numbers.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Writes the links between the elements of a picture into their attributes.</summary>
public static class SVGShapeAttributsAdder
{
    public static void SetIDs(List<SVGLayer> layers)
    {
        // The id is the position in the list, so another order gives other ids.
        foreach (var (id, layer) in layers.Index()) layer.svgObject.ShapeID = id;
    }

    public static void SetType(List<SVGLayer> layers, PathType pathType)
    {
        foreach (var layer in layers) layer.svgObject.PathType = pathType;
    }

    public static void AssignSpotsToShape(List<SVGObject> spots, SVGObject shape) => AssignSpotsToShape(spots, shape.ShapeID);

    /// <summary>
    /// Local ids start at 0 on each call and follow the list, so pass all spots of a shape at once.
    /// </summary>
    public static void AssignSpotsToShape(List<SVGObject> spots, int shapeID)
    {
        foreach (var (localID, spot) in spots.Index()) (spot.SpotShapeID, spot.SpotLocalID) = (shapeID, localID);
    }

    public static void AssignShapesToBorder(List<int> shapesIDs, SVGObject border) => border.ConnectedShapes = shapesIDs;
}
