using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Orvane.ContentMaker.Drawings;

/// <summary>One flat patch of a drawing: closed rings, filled by the non-zero rule.</summary>
public sealed record Patch(SKColor Color, IReadOnlyList<GridPoint[]> Rings)
{
    /// <summary>What is loose belongs to the neighbour with the longest common edge.</summary>
    public static readonly SKColor Loose = SKColors.Empty;
}

/// <summary>A picture as it was drawn: flat patches in painter's order, later ones cover earlier ones.</summary>
public sealed record FlatDrawing
{
    private const double LongestSide = 8192;

    // Of one patch; ours have 1,500 at most. To cut the picture into spots takes longer than the square of them.
    private const int MostPoints = 20_000;

    public required int Width { get; init; }
    public required int Height { get; init; }
    public required IReadOnlyList<Patch> Patches { get; init; }

    public static FlatDrawing Read(string name, Stream svg)
    {
        var root = XDocument.Load(svg).Root!;
        var size = SizeOf(name, Text(root, "viewBox"));
        var board = new DrawingBoard(size.Width, size.Height);
        foreach (var element in root.Descendants())
        {
            if (element.Attribute("transform") is not null) throw new InvalidDataException($"{name}: a flat drawing has no 'transform'.");

            using var outline = Outline(name, element);
            if (outline is null) continue;

            var fill = Text(element, "fill");
            board.Paint(SKColor.TryParse(fill, out var color) ? color : throw new InvalidDataException($"{name}: '{fill}' is no colour like #a0c4ff."), outline);
        }

        var drawing = board.Drawing;
        if (drawing.Patches.Count == 0) throw new InvalidDataException($"{name}: the drawing is empty.");

        var longest = drawing.Patches.Max(patch => patch.Rings.Sum(ring => ring.Length));
        return longest <= MostPoints ? drawing : throw new InvalidDataException($"{name}: an outline has {longest} points, and may have {MostPoints}.");
    }

    /// <summary>Reads no further than the view box.</summary>
    public static SKSizeI ReadSize(string name, Stream svg)
    {
        using var reader = XmlReader.Create(svg, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        return SizeOf(name, reader.GetAttribute("viewBox") ?? "");
    }

    private static SKSizeI SizeOf(string name, string viewBox) =>
        viewBox.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => double.Parse(part, CultureInfo.InvariantCulture)).ToArray()
            is [0, 0, >= 1 and <= LongestSide and var width, >= 1 and <= LongestSide and var height]
            ? new SKSizeI((int)width, (int)height)
            : throw new InvalidDataException($"{name}: the view box must start at 0 0 and have sides of 1 to {LongestSide} units.");

    private static SKPath? Outline(string name, XElement element)
    {
        // A place that is left out is 0; a size must be given.
        float Number(string attribute) => attribute is "x" or "y" or "cx" or "cy" && element.Attribute(attribute) is null
            ? 0
            : float.Parse(Text(element, attribute), CultureInfo.InvariantCulture);

        using var path = new SKPathBuilder();
        switch (element.Name.LocalName)
        {
            case "g":
                return null;
            case "path":
                return SKPath.ParseSvgPathData(Text(element, "d"));
            case "circle":
                path.AddCircle(Number("cx"), Number("cy"), Number("r"));
                return path.Detach();
            case "ellipse":
                path.AddOval(new SKRect(Number("cx") - Number("rx"), Number("cy") - Number("ry"), Number("cx") + Number("rx"), Number("cy") + Number("ry")));
                return path.Detach();
            case "rect":
                path.AddRect(SKRect.Create(Number("x"), Number("y"), Number("width"), Number("height")));
                return path.Detach();
            case "polygon":
                return SKPath.ParseSvgPathData("M" + Text(element, "points") + "Z");
            default:
                throw new InvalidDataException($"{name}: a flat drawing has no '{element.Name.LocalName}'.");
        }
    }

    private static string Text(XElement element, string attribute) =>
        element.Attribute(attribute)?.Value ?? throw new InvalidDataException($"'{element.Name.LocalName}' has no '{attribute}'.");
}
