/*
 * Reads the two ends from x1, y1, x2 and y2 and keeps them, moved by the transform, as one outline
 * of two points.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>A straight line.</summary>
public sealed class SVGLineElement(AttributeList attributes, SVGPaintable inheritedPaint, Matrix3x2 inheritedTransform)
    : SVGObject(attributes, inheritedPaint, inheritedTransform)
{
    public override string DefaultName => "Line element";

    protected override List<List<Vector2>> BuildPath() =>
        [[Vector2.Transform(new Vector2(Length("x1"), Length("y1")), transformMatrix), Vector2.Transform(new Vector2(Length("x2"), Length("y2")), transformMatrix)]];

    /// <summary>
    /// The inherited version drops lines of fewer than three points and would lose this one, so
    /// both ends are kept at any detail.
    /// </summary>
    protected override List<Vector2[]> Optimize(float vpm) => [[.. notOptimizedPath![0]]];

    private float Length(string attribute) => AttrList[attribute] is { Length: > 0 } text ? FloatMethodsForSvg.FloatFromString(text) : 0;
}
