namespace Orvane.Engine.Interface;

/// <summary>Works out the layouts that have changed, once a frame before the drawing, or at once when code needs them.</summary>
public static class Layouts
{
    private static readonly HashSet<Rectangle> Changed = [];
    private static readonly List<Rectangle> Rebuilding = [];

    /// <summary>Sizes and places everything below the rectangle now.</summary>
    public static void Rebuild(Rectangle rectangle)
    {
        Apply(rectangle, 0);
        Apply(rectangle, 1);
        Changed.Remove(rectangle);
    }

    /// <summary>Works out all pending layouts now, until nothing changes any more.</summary>
    public static void RebuildAll()
    {
        // A layout may change sizes that others hang on; a few rounds settle everything that can settle.
        for (var round = 0; round < 4; round++)
        {
            TellSizes();
            if (Changed.Count == 0) return;

            foreach (var rectangle in Changed) Rebuilding.Add(rectangle);
            Changed.Clear();
            Rebuilding.Sort(static (left, right) => DepthOf(left).CompareTo(DepthOf(right)));
            foreach (var rectangle in Rebuilding)
                if (rectangle != null && !rectangle.IsDestroyed && rectangle.Node.IsActive) Guarded.Run(rectangle, static part => Rebuild(part));
            Rebuilding.Clear();
        }

        TellSizes();
    }

    /// <summary>The room that the rectangle wants at least.</summary>
    public static float GetMinimum(Rectangle rectangle, int axis) => Measure(rectangle.Node, axis, minimum: true);

    /// <summary>The room that the rectangle would like to have.</summary>
    public static float GetPreferred(Rectangle rectangle, int axis) =>
        Math.Max(Measure(rectangle.Node, axis, minimum: true), Measure(rectangle.Node, axis, minimum: false));

    /// <summary>Something changed that layouts around the component hang on.</summary>
    internal static void Mark(Component component)
    {
        if (component.HasNode) Mark(component.Node);
    }

    internal static void Mark(Node node)
    {
        if (FindRoot(node) is { } root) Changed.Add(root);
    }

    internal static void Forget()
    {
        Changed.Clear();
        Rebuilding.Clear();
    }

    // The highest of the layouts that hang together from the node upwards.
    private static Rectangle? FindRoot(Node node)
    {
        var root = IsLayout(node) ? node.Rectangle : null;
        for (var above = node.Parent; above is not null && IsLayout(above); above = above.Parent) root = above.Rectangle;
        return root;
    }

    private static bool IsLayout(Node node)
    {
        if (node.Rectangle is null) return false;

        foreach (var component in node.ComponentList)
            if (component is LayoutGroup or SizeFitter) return true;
        return false;
    }

    private static float Measure(Node node, int axis, bool minimum)
    {
        var most = 0f;
        foreach (var component in node.ComponentList)
        {
            if (component is not ILayoutSource source || component is Behaviour { Enabled: false }) continue;

            var value = minimum ? source.GetMinimum(axis) : source.GetPreferred(axis);
            // What an element says goes before what the node shows.
            if (component is LayoutElement)
            {
                if (value >= 0) return value;
            }
            else most = Math.Max(most, value);
        }

        return most;
    }

    private static void Apply(Rectangle rectangle, int axis)
    {
        var node = rectangle.Node;
        foreach (var component in node.ComponentList)
            if (component is SizeFitter { Enabled: true } fitter) fitter.Apply(axis);
        foreach (var component in node.ComponentList)
            if (component is LayoutGroup { Enabled: true } group) group.Arrange(axis);
        foreach (var child in node.ChildList)
            if (child is { IsActiveSelf: true, Rectangle: { } below }) Apply(below, axis);
    }

    private static void TellSizes()
    {
        var stale = GameLoop.Current.Hierarchy.StaleRectangles;
        for (var i = 0; i < stale.Count; i++)
            if (!stale[i].IsDestroyed) stale[i].Resolve();
        stale.Clear();

        var resized = GameLoop.Current.Hierarchy.ResizedRectangles;
        for (var i = 0; i < resized.Count; i++)
        {
            var rectangle = resized[i];
            if (rectangle.IsDestroyed) continue;

            foreach (var component in rectangle.Node.ComponentList)
            {
                if (component is Graphic graphic) graphic.MarkStale();
                if (component is LayoutGroup) Changed.Add(FindRoot(rectangle.Node)!);
            }

            for (var at = 0; at < rectangle.Node.ComponentList.Count && !rectangle.IsDestroyed; at++)
                if (rectangle.Node.ComponentList[at] is Behaviour { IsRunning: true, Callbacks.WatchesSize: true } watcher)
                    Guarded.Run(watcher, static behaviour => behaviour.CallSizeChanged());
        }

        resized.Clear();
    }

    private static int DepthOf(Rectangle rectangle)
    {
        var depth = 0;
        for (var node = rectangle.Node.Parent; node is not null; node = node.Parent) depth++;
        return depth;
    }
}
