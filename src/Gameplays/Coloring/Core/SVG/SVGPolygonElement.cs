using System.Runtime.InteropServices;

namespace Orvane.Gameplays.Coloring;

/// <summary>A polygon; as a spot of six corners it becomes a blob of paint that flows into its neighbours.</summary>
public sealed class SVGPolygonElement(AttributeList attributes, SVGPaintable inheritedPaint, Matrix3x2 inheritedTransform)
    : SVGObject(attributes, inheritedPaint, inheritedTransform)
{
    // Vertices farther round than this do not face the neighbour.
    private const float FacingAngle = 89;

    private readonly List<Vector2> verticesFitOffsets = [];

    public override string DefaultName => "Polygon element";

    /// <summary>A hexagon amid six others is far enough from the border to need no cutting.</summary>
    public override bool IsRound => Neighbours.Count >= 6;

    /// <summary>The grid that a whole hexagon is part of.</summary>
    public Honeycomb? Honeycomb { get; private set; }

    public override void FindNeighbours()
    {
        if (PolygonType != PolygonSpotType.Hex || ParentShape is not { } shape) return;

        var reach = 1.1f * Rect.Width;
        SpotsNearby.Of(shape).Visit(Rect.Center, reach, this, static (self, other) =>
        {
            var spot = (SVGPolygonElement)self;
            if (other is SVGPolygonElement { PolygonType: PolygonSpotType.Hex } && Vector2.Distance(spot.Rect.Center, other.Rect.Center) <= 1.1f * spot.Rect.Width) spot.Neighbours.Add(other);
        });
    }

    public override void FitToNeighbours(bool informNeighbours)
    {
        if (!SpotSettings.MergeWithNeighbours) return;

        var ring = notOptimizedPath![0];
        CollectionsMarshal.AsSpan(verticesFitOffsets).Clear();
        foreach (var neighbour in Neighbours)
            if (neighbour.Paintable.visibility == SVGVisibility.Visible)
            {
                if (informNeighbours) neighbour.NeedFitToNeighbours = true;
                FitTo(ring, neighbour);
            }

        (NeedFitToNeighbours, isOutputStale) = (false, true);
    }

    protected override List<List<Vector2>> BuildPath()
    {
        var listPoints = ReadPoints(AttrList["points"]);
        ChooseType(listPoints);
        if (PolygonType == PolygonSpotType.Hex && !SVGRenderSettingsGlobal.Conversion) IncreaseDensity(listPoints);
        for (var i = 0; i < listPoints.Count; i++) listPoints[i] = Vector2.Transform(listPoints[i], transformMatrix);
        if (listPoints.Count > 0) listPoints.Add(listPoints[0]);
        CollectionsMarshal.SetCount(verticesFitOffsets, listPoints.Count);
        CollectionsMarshal.AsSpan(verticesFitOffsets).Clear();
        return [listPoints];
    }

    protected override List<Vector2[]> Optimize(float vpm)
    {
        List<Vector2[]> outline = [Outline2D.Simplify(SumPathWithFitValues(), 0.1f * vpm)];
        return IsRound || ParentShape is null ? outline : Outline2D.Intersect(outline, ParentShape.Area);
    }

    private Vector2[] SumPathWithFitValues()
    {
        var ring = notOptimizedPath![0];
        var sum = new Vector2[ring.Count];
        for (var i = 0; i < sum.Length; i++) sum[i] = ring[i] + verticesFitOffsets[i];
        return sum;
    }

    private void ChooseType(List<Vector2> points)
    {
        var isWhole = points.Count == 6;
        foreach (var point in points)
            isWhole &= point.X >= 1 && point.Y >= 1 && point.X <= ArtMetaData.artSize.X - 1 && point.Y <= ArtMetaData.artSize.Y - 1;
        PolygonType = isWhole ? PolygonSpotType.Hex : PolygonSpotType.Edge;
    }

    /// <summary>Makes the hexagon round, a little larger than it was.</summary>
    private void IncreaseDensity(List<Vector2> points)
    {
        var settings = SpotSettings;
        var center = (points[0] + points[3]) / 2;
        Honeycomb = new Honeycomb(Vector2.Transform(center, transformMatrix), Vector2.TransformNormal(points[0] - center, transformMatrix));
        Radius = Vector2.Distance(points[0], center) * (1 + (settings.RadiusMaxSizeRatio - 1) * Chance.Shared.Unit());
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

    private void FitTo(List<Vector2> ring, SVGObject neighbour)
    {
        var (center, other) = (Rect.Center, neighbour.Rect.Center);
        var apart = Vector2.Distance(center, other);
        var way = CirclesMergingUtil.Unit(other - center);
        var firstRemoved = -1;
        for (var i = 0; i < ring.Count; i++)
        {
            if (Vector2.DistanceSquared(ring[i], other) > neighbour.Radius * neighbour.Radius) continue;

            if (firstRemoved < 0) firstRemoved = i;
            ring.RemoveAt(i);
            verticesFitOffsets.RemoveAt(i--);
        }

        if (firstRemoved >= 0)
        {
            var (first, second) = CirclesMergingUtil.DetectCirclesIntersectionPoints(center, Radius, other, neighbour.Radius);
            ring.Insert(firstRemoved, first);
            ring.Insert(firstRemoved + 1, second);
            verticesFitOffsets.Insert(firstRemoved, default);
            verticesFitOffsets.Insert(firstRemoved + 1, default);
        }

        // The vertices that face the neighbour move onto the hull around both circles.
        for (var i = 0; i < ring.Count; i++)
        {
            var place = ring[i] - center;
            if (MathF.Abs(CirclesMergingUtil.GetAngle(way, place)) > FacingAngle) continue;

            var share = apart <= 0 ? 0 : Math.Clamp(Vector2.Dot(way, place) / apart, 0, 1);
            var aside = ring[i] - (center + (other - center) * share);
            verticesFitOffsets[i] += CirclesMergingUtil.Unit(aside) * (Radius + (neighbour.Radius - Radius) * share) - aside;
        }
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
            if (!IsBlank(rest[0]))
            {
                var number = FloatMethodsForSvg.FloatFromString(rest[..end]);
                if (x is { } known) points.Add(new Vector2(known, number));
                x = x is null ? number : null;
            }

            rest = rest[end..];
        }

        return points;

        static bool IsBlank(char character) => character is ' ' or ',' or '\t' or '\n' or '\r';
    }
}
