using System.Numerics;
using System.Xml.Linq;

namespace Orvane.Engine.Interface;

/// <summary>
/// Places its node otherwise while the screen is wider than high. The attributes are those of a node; what is left out stays
/// as the node itself has it.
/// </summary>
public sealed class OnWideScreen : Behaviour
{
    private sealed record Placement(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 SizeDelta, Vector2 At);

    [Field] private string? anchor;
    [Field] private string? pivot;
    [Field] private string? at;
    [Field] private string? size;
    [Field] private string? inset;

    /// <summary>For nodes that are no rectangles.</summary>
    [Field] private Vector3? position;

    [Field] private Vector3? angles;

    /// <summary>It is not there at all.</summary>
    [Field] private bool isHidden;

    /// <summary>From this width on, another place.</summary>
    [Field] private float wider = float.PositiveInfinity;

    [Field] private string? widerAnchor;
    [Field] private string? widerAt;
    [Field] private string? widerSize;

    /// <summary>It is there on a wide screen only.</summary>
    [Field] private bool isOnly;

    /// <summary>The width from which on this holds.</summary>
    [Field] private float from;

    private Placement? tall;

    private bool Holds => Screen.IsWide && Screen.Width >= from;

    protected override void OnWake()
    {
        Screen.Changed += Apply;
        Apply();
    }

    protected override void OnDestroyed() => Screen.Changed -= Apply;

    private void Apply()
    {
        if (isHidden || isOnly) Node.SetActive(Holds == isOnly);
        if (Holds && position is { } place) Node.LocalPosition = place;
        if (Holds && angles is { } turn) Node.LocalAngles = turn;
        if (Node.Rectangle is not { } rectangle) return;

        if (Holds == tall is not null) return;

        if (Holds)
        {
            tall = new(rectangle.AnchorMin, rectangle.AnchorMax, rectangle.Pivot, rectangle.SizeDelta, rectangle.AnchoredPosition);
            var element = new XElement("Node");
            var isWider = Screen.Width >= wider;
            (string, string?)[] values =
                [("anchor", isWider ? widerAnchor : anchor), ("pivot", pivot), ("at", isWider ? widerAt : at), ("size", isWider ? widerSize : size), ("inset", inset)];
            foreach (var (name, value) in values)
                if (value is not null) element.SetAttributeValue(name, value);
            PlaceReader.Place(element, rectangle, null!);
        }
        else
        {
            (rectangle.AnchorMin, rectangle.AnchorMax, rectangle.Pivot) = (tall!.AnchorMin, tall.AnchorMax, tall.Pivot);
            rectangle.SizeDelta = tall.SizeDelta;
            // What moves by itself stays where it has come to.
            if (at is not null || inset is not null || widerAt is not null) rectangle.AnchoredPosition = tall.At;
            tall = null;
        }
    }
}
