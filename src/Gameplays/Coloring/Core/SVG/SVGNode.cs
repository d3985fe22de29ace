/*
 * Holds one tag with its attributes, tells which known element it is, and can write it back as
 * text.
 */
using System.Net;

namespace Orvane.Gameplays.Coloring;

public enum SVGNodeKind { Open, Close, Single }

public enum SVGNodeName { Other = -1, Rect = 0, Line = 1, Circle = 2, Ellipse = 3, PolyLine = 4, Polygon = 5, Path = 6, SVG = 7, G = 8, Style = 21 }

/// <summary>One tag of a document.</summary>
public readonly record struct SVGNode(string Tag, SVGNodeKind Kind, AttributeList Attributes)
{
    /// <summary>
    /// Enum.TryParse also takes numbers, so a tag "3" would pass as Circle without the letter test.
    /// An empty tag fails the parse first, and Tag[0] is not reached.
    /// </summary>
    public SVGNodeName Name => Enum.TryParse<SVGNodeName>(Tag, ignoreCase: true, out var name) && char.IsLetter(Tag[0]) ? name : SVGNodeName.Other;

    public override string ToString()
    {
        if (Kind == SVGNodeKind.Close) return $"</{Tag}>";

        var attributes = string.Concat(Attributes.All.Select(attribute => $" {attribute.Name}=\"{WebUtility.HtmlEncode(attribute.Value)}\""));
        return $"<{Tag}{attributes}{(Kind == SVGNodeKind.Single ? "/" : "")}>";
    }
}
