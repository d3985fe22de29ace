using System.Numerics;
using System.Xml.Linq;

namespace Orvane.Engine.Interface;

/// <summary>
/// Places its node otherwise while the screen is wide. Its attributes are those of a node; what it leaves out stays as the
/// node has it. Of several on one node, the one for the greatest width that the screen reaches holds.
/// </summary>
public sealed class OnWideScreen : Behaviour
{
    private readonly record struct Placement(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 Size, Vector2 At, Vector3 Position, Vector3 Angles, Vector3 Scale);

    /// <summary>The width from which on this holds.</summary>
    [Field] private float from;

    /// <summary>It also holds in an upright window that is so wide.</summary>
    [Field] private bool isForUpright;

    [Field] private string? anchor;
    [Field] private string? pivot;
    [Field] private string? at;
    [Field] private string? size;
    [Field] private string? inset;

    [Field] private Vector3? scale;

    /// <summary>Like the angles for nodes that are no rectangles.</summary>
    [Field] private Vector3? position;

    [Field] private Vector3? angles;

    /// <summary>On a wide screen the node is not there.</summary>
    [Field] private bool isHidden;

    /// <summary>The node is there on a wide screen only.</summary>
    [Field] private bool isOnly;

    // The first one on a node keeps these for all of them.
    private OnWideScreen[] all = [];
    private Placement own;
    private Placement last;
    private bool isThere = true;

    protected override void OnWake()
    {
        all = [.. Node.GetAll<OnWideScreen>()];
        if (all[0] != this) return;

        own = last = Current;
        Apply();
    }

    /// <summary>Once it is awake: before that, nobody has seen the node.</summary>
    internal void Apply()
    {
        if (all.Length == 0 || all[0] != this) return;

        var held = all.Where(static rule => (Screen.IsWide || rule.isForUpright) && Screen.Width >= rule.from).MaxBy(static rule => rule.from);
        Place(held);
        var isNowThere = held is null ? !Array.Exists(all, static rule => rule.isOnly) : !held.isHidden;
        if (isNowThere != isThere) Node.SetActive(isThere = isNowThere);
    }

    private Placement Current => Node.Rectangle is { } rectangle
        ? new(rectangle.AnchorMin, rectangle.AnchorMax, rectangle.Pivot, rectangle.SizeDelta, rectangle.AnchoredPosition, default, default, Node.LocalScale)
        : new(default, default, default, default, default, Node.LocalPosition, Node.LocalAngles, Node.LocalScale);

    /// <summary>
    /// Changes only what the last placement and this one have apart. So an animation may move the node at any time, and a panel
    /// that has slid out of the screen stays outside.
    /// </summary>
    private void Place(OnWideScreen? held)
    {
        var now = Current;
        var next = held is null ? own : held.PlacementFrom(own);
        if (next == last) return;

        if (Node.Rectangle is { } rectangle)
        {
            (rectangle.AnchorMin, rectangle.AnchorMax, rectangle.Pivot) = (next.AnchorMin, next.AnchorMax, next.Pivot);
            rectangle.SizeDelta = new(next.Size.X == last.Size.X ? now.Size.X : next.Size.X, next.Size.Y == last.Size.Y ? now.Size.Y : next.Size.Y);
            rectangle.AnchoredPosition = now.At + next.At - last.At;
        }
        else
        {
            Node.LocalPosition = now.Position + next.Position - last.Position;
            if (next.Angles != last.Angles) Node.LocalAngles = next.Angles;
        }

        if (next.Scale != last.Scale) Node.LocalScale = next.Scale;
        last = next;
    }

    private Placement PlacementFrom(Placement start)
    {
        start = start with { Position = position ?? start.Position, Angles = angles ?? start.Angles, Scale = scale ?? start.Scale };
        if (Node.Rectangle is not { } rectangle) return start;

        var now = Current;
        Take(start);
        var element = new XElement("Node");
        foreach (var (name, value) in (ReadOnlySpan<(string, string?)>)[("anchor", anchor), ("pivot", pivot), ("at", at), ("size", size), ("inset", inset)])
            if (value is not null) element.SetAttributeValue(name, value);
        PlaceReader.Place(element, rectangle, (_, text) => new FormatException($"{Node.Path}, {nameof(OnWideScreen)}: {text}"));
        var placed = Current with { Scale = start.Scale };
        Take(now);
        return placed;

        void Take(Placement wanted)
        {
            (rectangle.AnchorMin, rectangle.AnchorMax, rectangle.Pivot) = (wanted.AnchorMin, wanted.AnchorMax, wanted.Pivot);
            (rectangle.SizeDelta, rectangle.AnchoredPosition) = (wanted.Size, wanted.At);
        }
    }
}
