/*
 * Holds the elements of one shape in slots that are filled one by one, and passes colour and
 * visibility on to them; slots still empty are skipped.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>A shape with its spots and the lines around it.</summary>
public sealed class ShapePathElementContainer(int spotsCountInShape)
{
    public SVGObject? ShapePath { get; private set; }
    /// <summary>
    /// The index is the spot's local ID; a slot stays null until InitSpotPath fills it, and a
    /// second element with the same ID replaces the first.
    /// </summary>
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
        // Undoes an earlier DisableEntireShape, so colouring a shape also shows it.
        ShapePath?.Paintable.SetVisible(true);
        ShapePath?.Paintable.SetColor(color);
    }

    public void DisableAllSpots()
    {
        foreach (var spot in SpotPaths) spot?.Paintable.SetVisible(false);
    }

    public void DisableEntireShape() => ShapePath?.Paintable.SetVisible(false);
}
