namespace Orvane.Gameplays.Coloring;

/// <summary>A line with the shapes that it parts.</summary>
public sealed class BorderPathContainer(List<int> connectedShapes, SVGObject path)
{
    public List<int> ConnectedShapes => connectedShapes;

    public void SetPathVisible(bool value) => path.Paintable.SetVisible(value);
}
