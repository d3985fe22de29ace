namespace Orvane.Gameplays.Coloring;

/// <summary>The root of a document, with all that is drawn in it in the order of the text; groups have dissolved into what they hold.</summary>
public sealed class SVGElement
{
    private const int DeepestGroup = 100;

    public SVGElement(SVGParser parser)
    {
        if (parser.Kind != SVGNodeKind.Single) Read(parser, new SVGPaintable(new SVGPaintable(), parser.Attributes), SVGTransformList.Parse(parser.Attributes["transform"]), 0);
    }

    public List<SVGObject> ElementList { get; } = [];

    private void Read(SVGParser parser, SVGPaintable inheritedPaint, Matrix3x2 inheritedTransform, int depth)
    {
        while (parser.Next() && parser.Kind != SVGNodeKind.Close)
        {
            var attributes = parser.Attributes;
            SVGObject? made = parser.Name switch
            {
                "path" => new SVGPathElement(attributes, inheritedPaint, inheritedTransform),
                "polygon" => new SVGPolygonElement(attributes, inheritedPaint, inheritedTransform),
                "polyline" => new SVGPolylineElement(attributes, inheritedPaint, inheritedTransform),
                "line" => new SVGLineElement(attributes, inheritedPaint, inheritedTransform),
                _ => null,
            };
            if (made is not null) ElementList.Add(made);
            if (parser.Kind == SVGNodeKind.Single) continue;
            if (depth == DeepestGroup) throw new FormatException("The groups of the picture lie too deep in each other.");

            // Groups hand on their paint and place; other elements may hold remarks for readers.
            var isGroup = made is null;
            Read(parser, isGroup ? new SVGPaintable(inheritedPaint, attributes) : inheritedPaint,
                isGroup ? SVGTransformList.Parse(attributes["transform"]) * inheritedTransform : inheritedTransform, depth + 1);
        }
    }
}
