using System.Runtime.ExceptionServices;

namespace Orvane.Gameplays.Coloring;

/// <summary>One of the three documents of a picture: its shapes, its spots or its lines.</summary>
public sealed class SVGDocument
{
    private const float Farthest = 100_000;

    // In sides of its box. Nobody could see the gaps of a longer outline, and cutting it into triangles might take hours.
    private const float LongestOutline = 2000;

    // In units. The arcs of its ends and joints grow with it. Ours have a twentieth, and a picture has a thousand.
    private const float WidestLine = 100;

    private SVGElement? rootElement;
    private SVGParser? parser;

    public SVGDocument(string text) : this(new StringParserEntry(text)) { }

    /// <exception cref="FormatException">The text is damaged.</exception>
    public SVGDocument(StringParserEntry text)
    {
        parser = new SVGParser(text);
        while (parser.Next())
        {
            if (parser.Name != "svg") continue;

            rootElement = new SVGElement(parser);
            break;
        }

        var elements = RootElement.ElementList;
        try
        {
            Parallel.For(0, elements.Count, i => ReadOutline(elements[i]));
        }
        catch (AggregateException exception)
        {
            ExceptionDispatchInfo.Throw(exception.InnerExceptions[0]);
        }

        var (min, max) = (new Vector2(9999), new Vector2(-9999));
        foreach (var element in elements)
        {
            min = Vector2.Min(min, element.Rect.Min);
            max = Vector2.Max(max, element.Rect.Max);
        }

        // Triangles of millions of units are damage, and keep whoever cuts them busy for ever.
        if (elements.Count > 0 && !(min.X >= -Farthest && min.Y >= -Farthest && max.X <= Farthest && max.Y <= Farthest)) throw new FormatException("The picture is far too large.");

        Size = max - min;
    }

    public SVGElement RootElement => rootElement ?? throw new FormatException("The picture has no drawing.");
    public SVGParser? Parser => parser;

    /// <summary>What is drawn of it now.</summary>
    public List<SVGLayer> CurrentLayers { get; set; } = [];

    /// <summary>What waits to be drawn at the next refresh.</summary>
    public List<SVGHiddenLayer> LayersToActivate { get; set; } = [];

    /// <summary>The size of all elements together.</summary>
    public Vector2 Size { get; set; }

    /// <summary>Lets go of the parsed drawing.</summary>
    public void Clear() => (rootElement, parser) = (null, null);

    private static void ReadOutline(SVGObject element)
    {
        if (element.Paintable is { HasStroke: true, StrokeWidth: > WidestLine }) throw new FormatException("A line of the picture is far too wide.");

        var length = 0f;
        foreach (var line in element.InitializePath())
            for (var i = 1; i < line.Count; i++) length += Vector2.Distance(line[i - 1], line[i]);
        // The box of an empty one has a negative size.
        if (length > 0 && length > LongestOutline * MathF.Max(element.Rect.Width, element.Rect.Height)) throw new FormatException("An outline of the picture is a tangle.");
    }
}
