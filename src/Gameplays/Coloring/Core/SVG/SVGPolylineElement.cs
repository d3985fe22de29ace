/*
 * Turns the "points" of a polyline into one transformed line, read by SVGPolygonElement.ReadPoints
 * but not closed, and simplifies it for output.
 */
using System.Runtime.InteropServices;

namespace Orvane.Gameplays.Coloring;

/// <summary>Straight lines from point to point, whose ends stay apart.</summary>
public sealed class SVGPolylineElement(AttributeList attributes, SVGPaintable inheritedPaint, Matrix3x2 inheritedTransform)
    : SVGObject(attributes, inheritedPaint, inheritedTransform)
{
    public override string DefaultName => "Polyline element";

    protected override List<List<Vector2>> BuildPath() =>
        [SVGPolygonElement.ReadPoints(AttrList["points"]).ConvertAll(point => Vector2.Transform(point, transformMatrix))];

    /// <summary>
    /// Fewer than two points make no line, so the result is empty.
    /// </summary>
    protected override List<Vector2[]> Optimize(float vpm) =>
        notOptimizedPath![0] is { Count: > 1 } line ? [Outline2D.Simplify(CollectionsMarshal.AsSpan(line), 0.1f * vpm)] : [];
}
