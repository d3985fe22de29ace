using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Platform;

/// <summary>Finds where on the screen something may lie for a while without taking anybody's clicks.</summary>
internal static class QuietPlace
{
    private const float Margin = 24;
    private const float Step = 12;

    /// <summary>Of what is higher, such as the tile of a picture, enough stays free to be clicked.</summary>
    private const float HighestButton = 300;

    /// <summary>What may be covered sooner comes first. A list can be moved, so its buttons come back.</summary>
    private enum Worth { Tile, ButtonInAList, Button }

    /// <summary>
    /// The lower left corner of the first place that covers nothing, from the screen's lower right corner on. Where a list fills
    /// the screen it covers a part of that.
    /// </summary>
    /// <param name="size">Of what is to lie there.</param>
    /// <param name="own">That thing itself.</param>
    /// <param name="present">Where it lies already: it moves only for a better place.</param>
    public static Vector2 Find(Vector2 size, Node own, Vector2? present)
    {
        List<(Rect Bounds, Worth Worth)> clickable = [];
        foreach (var component in Node.FindComponents<Behaviour>())
        {
            if (!Hears(component) || component.Node.IsWithin(own) || FindBounds(component.Node) is not { } bounds) continue;

            var seen = bounds.Within(new Rect(0, 0, Screen.Width, Screen.Height));
            if (seen is not { Width: > 0, Height: > 0 } || !IsOnTop(component.Node, seen.Center, own)) continue;

            clickable.Add((seen, bounds.Height > HighestButton ? Worth.Tile : component.Node.GetInParents<ScrollView>() != null ? Worth.ButtonInAList : Worth.Button));
        }

        foreach (var least in Enum.GetValues<Worth>())
            if (FindBeside([.. clickable.Where(thing => thing.Worth >= least).Select(static thing => thing.Bounds)], size, present) is { } place)
                return place;
        return new Vector2(Screen.Width - size.X - Margin, Margin);
    }

    private static Vector2? FindBeside(List<Rect> taken, Vector2 size, Vector2? present)
    {
        if (present is { } here && !taken.Exists(new Rect(here, size).Overlaps)) return here;

        for (var x = Screen.Width - size.X - Margin; x >= Margin; x -= Step)
        {
            for (var y = Margin; y + size.Y < Screen.Height;)
            {
                var place = new Rect(x, y, size.X, size.Y);
                var under = taken.FindIndex(place.Overlaps);
                if (under < 0) return place.Min;

                y = taken[under].YMax + Step;
            }
        }

        return null;
    }

    private static bool Hears(Behaviour component) => component is Control control ? control.CanReact : component is IPointerClick && component.IsActiveAndEnabled;

    /// <summary>None for a popup's dimmed ground, which closes it by a click anywhere.</summary>
    private static Rect? FindBounds(Node node)
    {
        if (node.Rectangle is not { WorldBounds: var world }) return null;

        var canvas = HitTest.CanvasOf(node);
        var (min, max) = (HitTest.ToScreen(canvas, new Vector3(world.Min, 0)), HitTest.ToScreen(canvas, new Vector3(world.Max, 0)));
        return max.Y - min.Y < Screen.Height * 0.8f ? Rect.FromCorners(min, max) : null;
    }

    private static bool IsOnTop(Node node, Vector2 point, Node own) =>
        HitTest.At(point).Find(hit => !hit.Node.IsWithin(own)) is { Node: { } top } && top.IsWithin(node);
}
