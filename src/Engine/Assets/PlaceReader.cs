using System.Numerics;
using System.Xml.Linq;
using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>
/// Places a rectangle by the short forms of a node's attributes: anchor="right top" hangs it into that corner, with its
/// own corner as the pivot; anchor="stretch bottom" spans the width; "stretch" alone fills the parent; "center" is usual.
/// </summary>
internal static class PlaceReader
{
    private static readonly string[] Attributes = ["anchor", "pivot", "at", "size", "inset"];

    public static bool IsPlaced(XElement element) => Attributes.Any(name => element.Attribute(name) is not null);

    /// <param name="element">Has the attributes.</param>
    /// <param name="rectangle">Is placed.</param>
    /// <param name="fault">Makes the exception for a wrong value, of its line and a sentence.</param>
    public static void Place(XElement element, Rectangle rectangle, Func<int, string, Exception> fault)
    {
        if (element.Attribute("anchor") is { } anchor)
        {
            var (min, max, pivot) = ReadAnchor(anchor, fault);
            (rectangle.AnchorMin, rectangle.AnchorMax, rectangle.Pivot) = (min, max, pivot);
            var size = rectangle.SizeDelta;
            rectangle.SizeDelta = new Vector2(min.X == max.X ? size.X : 0, min.Y == max.Y ? size.Y : 0);
        }

        if (Read("pivot", 2) is { } wanted) rectangle.Pivot = new Vector2(wanted[0], wanted[1]);
        var spansX = rectangle.AnchorMin.X != rectangle.AnchorMax.X;
        var spansY = rectangle.AnchorMin.Y != rectangle.AnchorMax.Y;
        if (Read("size", 2) is { } given) rectangle.SizeDelta = new Vector2(spansX ? 0 : given[0], spansY ? 0 : given[1]);
        if (Read("at", 2) is { } at) rectangle.AnchoredPosition = new Vector2(at[0], at[1]);
        if (Read("inset", 4) is { } inset)
        {
            // Margins matter only where the rectangle spans its parent.
            rectangle.OffsetMin = new Vector2(spansX ? inset[0] : rectangle.OffsetMin.X, spansY ? inset[3] : rectangle.OffsetMin.Y);
            rectangle.OffsetMax = new Vector2(spansX ? -inset[2] : rectangle.OffsetMax.X, spansY ? -inset[1] : rectangle.OffsetMax.Y);
        }

        float[]? Read(string name, int count) => element.Attribute(name) is not { } attribute ? null
            : FieldReader.Numbers(attribute.Value, count)
              ?? throw fault(AssetValue.LineOf(attribute), $"'{name}' is {count} numbers with commas, or one for all, not '{attribute.Value}'.");
    }

    private static (Vector2 Min, Vector2 Max, Vector2 Pivot) ReadAnchor(XAttribute attribute, Func<int, string, Exception> fault)
    {
        if (FieldReader.Numbers(attribute.Value, 4) is [var left, var bottom, var right, var top])
            return (new Vector2(left, bottom), new Vector2(right, top), new Vector2(0.5f));

        (float Min, float Max)? x = null, y = null;
        foreach (var word in attribute.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            switch (word)
            {
                case "left": x = (0, 0); break;
                case "right": x = (1, 1); break;
                case "bottom": y = (0, 0); break;
                case "top": y = (1, 1); break;
                case "center": break;
                case "stretch": break;
                default: throw fault(AssetValue.LineOf(attribute), $"an anchor is made of left, right, top, bottom, center and stretch, not '{word}'.");
            }
        }

        // What is not named is centred, or spanned.
        var rest = attribute.Value.Contains("stretch") ? (0f, 1f) : (0.5f, 0.5f);
        var (across, up) = (x ?? rest, y ?? rest);
        return (new Vector2(across.Item1, up.Item1), new Vector2(across.Item2, up.Item2), new Vector2((across.Item1 + across.Item2) / 2, (up.Item1 + up.Item2) / 2));
    }
}
