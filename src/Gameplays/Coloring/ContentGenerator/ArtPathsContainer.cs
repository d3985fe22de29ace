/*
 * Builds a container for every shape at construction, then files shape, spot and line elements
 * under their shape IDs. Find guards each of these steps: an unknown ID is logged and the element
 * is left out of that shape.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>All elements of the picture by their shapes.</summary>
public sealed class ArtPathsContainer(int shapesCount, List<int> spotsCountInShapes)
{
    /// <summary>
    /// The index is the shape ID, so spotsCountInShapes needs an entry for each ID below
    /// shapesCount.
    /// </summary>
    public ShapePathElementContainer[] Shapes { get; } = [.. Enumerable.Range(0, shapesCount).Select(shape => new ShapePathElementContainer(spotsCountInShapes[shape]))];

    public List<BorderPathContainer> BorderPathsContainers { get; } = [];

    public void InitShapePath(int shapeID, SVGObject shapePath) => Find(shapeID, shapePath)?.InitShapePath(shapePath);

    public void InitSpotPath(int shapeID, int spotLocalID, SVGObject spotPath) => Find(shapeID, spotPath)?.InitSpotPath(spotLocalID, spotPath);

    public void InitBorderPath(List<int> connectedShapes, SVGObject borderPath)
    {
        var border = new BorderPathContainer(connectedShapes, borderPath);
        // Listed even if no shape is known; the shapes share this same object.
        BorderPathsContainers.Add(border);
        foreach (var shape in connectedShapes) Find(shape, borderPath)?.AddConnectedBorder(border);
    }

    private ShapePathElementContainer? Find(int shapeID, SVGObject element)
    {
        if ((uint)shapeID < (uint)Shapes.Length) return Shapes[shapeID];

        OVL.Error($"{element} belongs to shape {shapeID}, which the picture lacks.");
        return null;
    }
}
