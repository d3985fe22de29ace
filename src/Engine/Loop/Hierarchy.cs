using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>Hears what changes in the node trees, for those who keep lists of them: the interface's drawing and layout.</summary>
internal sealed class Hierarchy
{
    /// <summary>Grows with each node that is moved in the tree, switched or destroyed.</summary>
    public int Version { get; private set; }

    /// <summary>Rectangles that have to be measured again before the next layout step.</summary>
    public List<Rectangle> StaleRectangles { get; } = [];

    /// <summary>Rectangles whose measured size has changed since the last layout step.</summary>
    public List<Rectangle> ResizedRectangles { get; } = [];

    public void Changed() => Version++;

    public void Resized(Rectangle rectangle) => ResizedRectangles.Add(rectangle);
}
