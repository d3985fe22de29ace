using System.Globalization;
using System.Xml.Linq;
using Clipper2Lib;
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
    // Curves become lines that stay this close to them, in picture units: a fifth of a pixel at the closest zoom.
    private const double FlatteningTolerance = 0.05;

    public required int Width { get; init; }
    public required int Height { get; init; }
    public required IReadOnlyList<Patch> Patches { get; init; }

    public static FlatDrawing Read(string name, Stream svg)
    {
        var root = XDocument.Load(svg).Root!;
        var box = Text(root, "viewBox").Split(' ').Select(part => double.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        if (box is not [0, 0, > 0, > 0]) throw new InvalidDataException($"{name}: the view box must start at 0 0 and have a size.");

        var drawing = new FlatDrawing { Width = (int)box[2], Height = (int)box[3], Patches = [] };
        var frame = new Rect64(0, 0, drawing.Width * GridPoint.StepsPerUnit, drawing.Height * GridPoint.StepsPerUnit);
        var patches = new List<Patch>();
        foreach (var element in root.Descendants())
        {
            using var outline = Outline(name, element);
            if (outline == null) continue;

            var rings = Clipper.RectClip(frame, new Paths64(Flatten(outline)))
                .Select(ring => ring.Select(point => new GridPoint((int)point.X, (int)point.Y)).ToArray())
                .Where(ring => ring.Length > 2).ToArray();
            if (rings.Length > 0) patches.Add(new Patch(SKColor.Parse(Text(element, "fill")), rings));
        }
        return drawing with { Patches = patches };
    }

    private static SKPath? Outline(string name, XElement element)
    {
        float Number(string attribute) => float.Parse(Text(element, attribute), CultureInfo.InvariantCulture);

        var path = new SKPath();
        switch (element.Name.LocalName)
        {
            case "g":
                return null;
            case "path":
                return SKPath.ParseSvgPathData(Text(element, "d"));
            case "circle":
                path.AddCircle(Number("cx"), Number("cy"), Number("r"));
                return path;
            case "ellipse":
                path.AddOval(new SKRect(Number("cx") - Number("rx"), Number("cy") - Number("ry"), Number("cx") + Number("rx"), Number("cy") + Number("ry")));
                return path;
            case "rect":
                path.AddRect(SKRect.Create(Number("x"), Number("y"), Number("width"), Number("height")));
                return path;
            case "polygon":
                return SKPath.ParseSvgPathData("M" + Text(element, "points") + "Z");
            default:
                throw new InvalidDataException($"{name}: a flat drawing has no '{element.Name.LocalName}'.");
        }
    }

    private static string Text(XElement element, string attribute) =>
        element.Attribute(attribute)?.Value ?? throw new InvalidDataException($"'{element.Name.LocalName}' has no '{attribute}'.");

    private static IEnumerable<Path64> Flatten(SKPath outline)
    {
        var ring = new Path64();
        using var walk = outline.CreateRawIterator();
        var points = new SKPoint[4];
        for (var verb = walk.Next(points); verb != SKPathVerb.Done; verb = walk.Next(points))
        {
            switch (verb)
            {
                case SKPathVerb.Move:
                    if (ring.Count > 2) yield return ring;
                    ring = [At(points[0])];
                    break;
                case SKPathVerb.Line:
                    ring.Add(At(points[1]));
                    break;
                case SKPathVerb.Quad:
                    AddCurve(ring, points[0], Between(points[0], points[1]), Between(points[2], points[1]), points[2]);
                    break;
                case SKPathVerb.Conic:
                    var quads = SKPath.ConvertConicToQuads(points[0], points[1], points[2], walk.ConicWeight(), 2);
                    for (var i = 0; i + 2 < quads.Length; i += 2)
                        AddCurve(ring, quads[i], Between(quads[i], quads[i + 1]), Between(quads[i + 2], quads[i + 1]), quads[i + 2]);
                    break;
                case SKPathVerb.Cubic:
                    AddCurve(ring, points[0], points[1], points[2], points[3]);
                    break;
            }
        }
        if (ring.Count > 2) yield return ring;
    }

    private static SKPoint Between(SKPoint end, SKPoint control) =>
        new(end.X + (control.X - end.X) * 2 / 3, end.Y + (control.Y - end.Y) * 2 / 3);

    private static void AddCurve(Path64 ring, SKPoint a, SKPoint b, SKPoint c, SKPoint d)
    {
        var bend = Math.Max(SKPoint.Distance(a + c, b + b), SKPoint.Distance(b + d, c + c));
        var steps = Math.Max(1, (int)Math.Ceiling(Math.Sqrt(0.75 * bend / FlatteningTolerance)));
        for (var i = 1; i <= steps; i++)
        {
            float t = (float)i / steps, s = 1 - t;
            float wa = s * s * s, wb = 3 * s * s * t, wc = 3 * s * t * t, wd = t * t * t;
            ring.Add(At(new SKPoint(wa * a.X + wb * b.X + wc * c.X + wd * d.X, wa * a.Y + wb * b.Y + wc * c.Y + wd * d.Y)));
        }
    }

    private static Point64 At(SKPoint point)
    {
        var onGrid = GridPoint.FromUnits(point.X, point.Y);
        return new Point64(onGrid.X, onGrid.Y);
    }
}
