using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>All graphics in the order of drawing, made anew only when the node trees have changed.</summary>
internal sealed class InterfaceList
{
    private readonly List<Layer> layers = [];
    private readonly List<Entry> items = [];
    private readonly List<Shade> groups = [];
    private readonly List<Cut> masks = [];
    private int version = -1;
    private Hierarchy? hierarchy;

    /// <summary>One canvas's place in the order: a run of the item list.</summary>
    private readonly record struct Layer(Canvas Canvas, CanvasOrder Order, int Place, int First, int Count);

    internal readonly record struct Entry(Graphic Graphic, Node Node, Canvas Canvas, int Group, int Mask, Outline? Outline, Shadow? Shadow);

    /// <summary>A group with those around it.</summary>
    private record struct Shade(Group? Group, int Parent, float Alpha, bool Blocks);

    /// <summary>A mask with those around it: an upright box, and the innermost one with round corners.</summary>
    internal record struct Cut(RectangleMask? Mask, int Parent, Rect Box, int Round);

    public Entry this[int place] => items[place];
    public float AlphaOf(in Entry item) => groups[item.Group].Alpha;
    public Cut CutOf(int mask) => masks[mask];

    public void Forget()
    {
        layers.Clear();
        items.Clear();
        hierarchy = null;
    }

    public bool HasCanvasOf(Camera camera)
    {
        foreach (var layer in layers)
            if (ReferenceEquals(layer.Canvas.Root.Camera, camera)) return true;
        return false;
    }

    public void Update(List<Canvas> canvases)
    {
        var now = GameLoop.Current.Hierarchy;
        if (version != now.Version || !ReferenceEquals(hierarchy, now) || HaveOrdersChanged())
        {
            (version, hierarchy) = (now.Version, now);
            Rebuild(canvases);
        }

        UpdateGroups();
        UpdateMasks();
    }

    public (int First, int Count, Canvas Canvas) GetLayer(int place) => (layers[place].First, layers[place].Count, layers[place].Canvas);
    public int LayerCount => layers.Count;
    public CanvasOrder OrderOf(int layer) => layers[layer].Order;

    /// <summary>Collects what lies under a point, from the top down.</summary>
    public void Find(Vector2 point, List<Hit> hits, Canvas? within, bool onlyFirst)
    {
        // Layers are kept in another order than their items are listed.
        var drawnBefore = items.Count;
        for (var layer = layers.Count - 1; layer >= 0; layer--)
        {
            var canvas = layers[layer].Canvas;
            drawnBefore -= layers[layer].Count;
            if (within is not null && !IsWithin(canvas, within)) continue;

            var place = point;
            var camera = canvas.Root.Camera;
            for (var i = layers[layer].First + layers[layer].Count - 1; i >= layers[layer].First; i--)
            {
                var item = items[i];
                if (!item.Graphic.TakesInput || !item.Graphic.Enabled || !groups[item.Group].Blocks) continue;

                if (camera != null)
                {
                    var world = camera.ScreenToWorld(new Vector3(point, item.Node.Position.Z - camera.Node.Position.Z));
                    place = new Vector2(world.X, world.Y);
                }

                if (item.Graphic.IsMaskable && !masks[item.Mask].Box.Contains(place)) continue;
                if (!item.Node.Rectangle!.Contains(place)) continue;

                hits.Add(new Hit(item.Node, item.Graphic, canvas, drawnBefore + i - layers[layer].First));
                if (onlyFirst) return;
            }
        }
    }

    private static bool IsWithin(Canvas canvas, Canvas outer)
    {
        for (var node = canvas.Node; node is not null; node = node.Parent)
            if (ReferenceEquals(node, outer.Node)) return true;
        return false;
    }

    private bool HaveOrdersChanged()
    {
        foreach (var layer in layers)
            if (layer.Canvas.ActualOrder != layer.Order) return true;
        return false;
    }

    private void Rebuild(List<Canvas> canvases)
    {
        layers.Clear();
        items.Clear();
        groups.Clear();
        masks.Clear();
        groups.Add(new Shade(null, -1, 1, true));
        masks.Add(new Cut(null, -1, Rect.Everywhere, -1));
        foreach (var canvas in canvases)
            if (canvas.IsRoot) AddLayer(canvas, 0, 0);
        layers.Sort(static (left, right) => left.Order != right.Order ? left.Order - right.Order : left.Place.CompareTo(right.Place));
    }

    private void AddLayer(Canvas canvas, int group, int mask)
    {
        // Canvases inside that stand in another place of the order come after this one, as runs of their own.
        List<(Canvas, int, int)>? inner = null;
        var first = items.Count;
        var place = layers.Count;
        layers.Add(default);
        AddNode(canvas.Node, canvas, group, mask, ref inner);
        layers[place] = new Layer(canvas, canvas.ActualOrder, place, first, items.Count - first);
        if (inner is null) return;

        foreach (var (below, itsGroup, itsMask) in inner) AddLayer(below, itsGroup, itsMask);
    }

    private void AddNode(Node node, Canvas canvas, int group, int mask, ref List<(Canvas, int, int)>? inner)
    {
        if (!node.IsActiveSelf || node.IsDoomed) return;

        Graphic? graphic = null;
        Outline? outline = null;
        Shadow? shadow = null;
        RectangleMask? cut = null;
        foreach (var component in node.ComponentList)
        {
            switch (component)
            {
                case Canvas { Enabled: false }: return;
                case Canvas { OverridesOrder: true } own when !ReferenceEquals(own, canvas):
                    (inner ??= []).Add((own, group, mask));
                    return;
                case Group shade:
                    groups.Add(new Shade(shade, group, 1, true));
                    group = groups.Count - 1;
                    break;
                case RectangleMask found: cut = found; break;
                case Graphic found: graphic = found; break;
                case Outline found: outline = found; break;
                case Shadow found: shadow = found; break;
            }
        }

        if (cut is not null)
        {
            masks.Add(new Cut(cut, mask, Rect.Everywhere, -1));
            mask = masks.Count - 1;
        }

        if (graphic is not null && node.Rectangle is not null) items.Add(new Entry(graphic, node, canvas, group, mask, outline, shadow));
        foreach (var child in node.ChildList) AddNode(child, canvas, group, mask, ref inner);
    }

    private void UpdateGroups()
    {
        for (var i = 1; i < groups.Count; i++)
        {
            var shade = groups[i];
            var above = groups[shade.Parent];
            var group = shade.Group!;
            var (alpha, blocks) = group.Enabled ? (group.Alpha, group.BlocksInput) : (1, true);
            if (!group.Enabled || !group.IgnoresParents) (alpha, blocks) = (alpha * above.Alpha, blocks && above.Blocks);
            groups[i] = shade with { Alpha = alpha, Blocks = blocks };
        }
    }

    private void UpdateMasks()
    {
        for (var i = 1; i < masks.Count; i++)
        {
            var cut = masks[i];
            var above = masks[cut.Parent];
            var mask = cut.Mask!;
            if (!mask.Enabled || mask.Node.Rectangle is not { } rectangle)
            {
                masks[i] = cut with { Box = above.Box, Round = above.Round };
                continue;
            }

            var box = rectangle.WorldBounds;
            var scale = mask.Node.WorldScale;
            var (min, max) = (box.Min + new Vector2(mask.Insets.Left * scale.X, mask.Insets.Bottom * scale.Y), box.Max - new Vector2(mask.Insets.Right * scale.X, mask.Insets.Top * scale.Y));
            (min, max) = (Vector2.Max(min, above.Box.Min), Vector2.Min(max, above.Box.Max));
            var isTurned = mask.Node.World.M12 != 0;
            masks[i] = cut with { Box = Rect.FromCorners(min, Vector2.Max(min, max)), Round = mask.Corners > 0 || isTurned ? i : above.Round };
        }
    }
}
