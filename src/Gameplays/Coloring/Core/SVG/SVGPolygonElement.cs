/*
 * Reads a polygon's points and turns a whole hexagon into a round blob. BuildPath settles
 * PolygonType first, and for a Hex IncreaseDensity sets Honeycomb and Radius, from which PlaceIn
 * makes Paint. FindNeighbours decides whether the spot lies inside, and Optimize goes by that to
 * choose whether the paint is held to the border of ParentShape. Middle depends on isCut, so its
 * answer can change with Optimize. Without paint the outline comes from the base class, cut to the
 * parent shape if there is one.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>A polygon; as a spot of six corners it becomes a blob of paint that flows into its neighbours.</summary>
public sealed class SVGPolygonElement(AttributeList attributes, SVGPaintable inheritedPaint, Matrix3x2 inheritedTransform)
    : SVGObject(attributes, inheritedPaint, inheritedTransform)
{
    private bool isInside, isCut;

    public override string DefaultName => "Polygon element";

    public override Vector2? Middle => Paint is null || isCut ? null : Rect.Center;

    /// <summary>The grid that a whole hexagon is part of.</summary>
    public Honeycomb? Honeycomb { get; private set; }

    public override void PlaceIn(Honeycomb? honeycomb)
    {
        if (PolygonType == PolygonSpotType.Hex && honeycomb is not null && !SVGRenderSettingsGlobal.Conversion)
            (Paint, isOutputStale) = (new Paint(honeycomb, Rect.Center, Radius, SpotSettings.RoundDensity + 1), true);
    }

    public override void FindNeighbours()
    {
        base.FindNeighbours();
        // Amid six others it is far enough from the border.
        isInside = Neighbours.Count(static neighbour => neighbour.PolygonType == PolygonSpotType.Hex) >= 6;
    }

    protected override List<List<Vector2>> BuildPath()
    {
        var listPoints = ReadPoints(AttrList["points"]);
        // Must come before the points are multiplied, as it counts six corners, and before the
        // transform, as it measures the points as they were read.
        ChooseType(listPoints);
        if (PolygonType == PolygonSpotType.Hex && !SVGRenderSettingsGlobal.Conversion) IncreaseDensity(listPoints);
        for (var i = 0; i < listPoints.Count; i++) listPoints[i] = Vector2.Transform(listPoints[i], transformMatrix);
        if (listPoints.Count > 0) listPoints.Add(listPoints[0]);
        return [listPoints];
    }

    protected override List<Vector2[]> Optimize(float vpm)
    {
        if (Paint is not { } paint) return ParentShape is { } shape ? Outline2D.Intersect(base.Optimize(vpm), shape.Area) : base.Optimize(vpm);

        var outlines = paint.Spread(FindJoined(), isInside ? null : ParentShape!.Area, out isCut);
        return isCut ? outlines : outlines.ConvertAll(outline => Outline2D.Simplify(outline, 0.1f * vpm));
    }

    private void ChooseType(List<Vector2> points)
    {
        // One corner too near the picture's edge makes the whole polygon an Edge: with a width of
        // 100, X must lie from 1 to 99.
        var isWhole = points.Count == 6;
        foreach (var point in points)
            isWhole &= point.X >= 1 && point.Y >= 1 && point.X <= ArtMetaData.artSize.X - 1 && point.Y <= ArtMetaData.artSize.Y - 1;
        PolygonType = isWhole ? PolygonSpotType.Hex : PolygonSpotType.Edge;
    }

    /// <summary>Makes the hexagon round, a little larger than it was.</summary>
    private void IncreaseDensity(List<Vector2> points)
    {
        var settings = SpotSettings;
        // Corners 0 and 3 face each other; ChooseType has made sure of six.
        var center = (points[0] + points[3]) / 2;
        Honeycomb = new Honeycomb(Vector2.Transform(center, transformMatrix), Vector2.TransformNormal(points[0] - center, transformMatrix));
        // The factor runs from 1 towards RadiusMaxSizeRatio: a ratio of 1.2 and a draw of 0.5 make
        // 1.1.
        Radius = Vector2.Distance(points[0], center) * (1 + (settings.RadiusMaxSizeRatio - 1) * Chance.Shared.Unit());
        // A RoundDensity of 3 gives 4 pieces a side and 24 points in all; below 0 it counts as 0,
        // which leaves the six corners.
        var pieces = Math.Max(0, settings.RoundDensity) + 1;
        List<Vector2> round = new(points.Count * pieces + 1);
        for (var i = 0; i < points.Count; i++)
        {
            var (from, to) = (OnCircle(points[i]), OnCircle(points[(i + 1) % points.Count]));
            for (var piece = 0; piece < pieces; piece++) round.Add(piece == 0 ? from : OnCircle(from + (to - from) * ((float)piece / pieces)));
        }

        points.Clear();
        points.AddRange(round);

        Vector2 OnCircle(Vector2 point) => center + CirclesMergingUtil.Unit(point - center) * Radius;
    }

    internal static List<Vector2> ReadPoints(string text)
    {
        List<Vector2> points = new(8);
        var rest = text.AsSpan();
        float? x = null;
        while (!rest.IsEmpty)
        {
            // A minus that belongs to no exponent begins a number of its own.
            var end = 1;
            while (end < rest.Length && !IsBlank(rest[end]) && !IsBlank(rest[0]) && (rest[end] != '-' || rest[end - 1] == 'e')) end++;
            // A blank comes as a piece of one character and is passed over.
            if (!IsBlank(rest[0]))
            {
                var number = FloatMethodsForSvg.FloatFromString(rest[..end]);
                if (x is { } known) points.Add(new Vector2(known, number));
                // Numbers are X and Y in turn; a last X without Y makes no point, so '1,2 3' gives
                // just (1,2).
                x = x is null ? number : null;
            }

            rest = rest[end..];
        }

        return points;

        static bool IsBlank(char character) => character is ' ' or ',' or '\t' or '\n' or '\r';
    }
}
