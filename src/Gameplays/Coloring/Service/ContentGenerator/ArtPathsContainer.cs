namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.ContentGenerator;

/// <summary>All elements of the picture by their shapes.</summary>
public sealed class ArtPathsContainer(int shapesCount, List<int> spotsCountInShapes)
{
    public ShapePathElementContainer[] Shapes { get; } = [.. Enumerable.Range(0, shapesCount).Select(shape => new ShapePathElementContainer(spotsCountInShapes[shape]))];

    public List<BorderPathContainer> BorderPathsContainers { get; } = [];

    public void InitShapePath(int shapeID, SVGObject shapePath) => Find(shapeID, shapePath)?.InitShapePath(shapePath);

    public void InitSpotPath(int shapeID, int spotLocalID, SVGObject spotPath) => Find(shapeID, spotPath)?.InitSpotPath(spotLocalID, spotPath);

    public void InitBorderPath(List<int> connectedShapes, SVGObject borderPath)
    {
        var border = new BorderPathContainer(connectedShapes, borderPath);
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

/// <summary>A shape with its spots and the lines around it.</summary>
public sealed class ShapePathElementContainer(int spotsCountInShape)
{
    public SVGObject? ShapePath { get; private set; }
    public SVGObject?[] SpotPaths { get; } = new SVGObject?[spotsCountInShape];
    public List<BorderPathContainer> ConnectedBorderPaths { get; } = [];

    public void InitShapePath(SVGObject shapePath) => ShapePath = shapePath;

    public void InitSpotPath(int spotLocalID, SVGObject spotPath)
    {
        if ((uint)spotLocalID < (uint)SpotPaths.Length) SpotPaths[spotLocalID] = spotPath;
        else OVL.Error($"{spotPath} is one too many for its shape.");
    }

    public void AddConnectedBorder(BorderPathContainer border) => ConnectedBorderPaths.Add(border);

    public void SetEntireShapeColor(Color color)
    {
        ShapePath?.Paintable.SetVisible(true);
        ShapePath?.Paintable.SetColor(color);
    }

    public void DisableAllSpots()
    {
        foreach (var spot in SpotPaths) spot?.Paintable.SetVisible(false);
    }

    public void DisableEntireShape() => ShapePath?.Paintable.SetVisible(false);
}

/// <summary>A line with the shapes that it parts.</summary>
public sealed class BorderPathContainer(List<int> connectedShapes, SVGObject path)
{
    public List<int> ConnectedShapes => connectedShapes;

    public void SetPathVisible(bool value) => path.Paintable.SetVisible(value);
}
