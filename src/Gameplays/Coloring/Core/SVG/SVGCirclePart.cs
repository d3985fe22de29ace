namespace Orvane.Gameplays.Coloring;

/// <summary>The edges of a spot's outline that lie on one circle.</summary>
public sealed class SVGCirclePart(Vector2 center, float radius)
{
    private const float FacingAngle = 91;

    public Vector2 Center { get; } = center;
    public float Radius { get; } = radius;
    public List<CircledEdge> Edges { get; } = [];

    public bool Contains(Edge edge) => Contains(edge.Point1) && Contains(edge.Point2);

    public bool Contains(Vector2 point) => MathF.Abs(Vector2.Distance(point, Center) - Radius) < 1;

    public void RoundEdges(int polygonsAdditionalDensity)
    {
        foreach (var edge in Edges) edge.Round(Center, Radius, polygonsAdditionalDensity);
    }

    public void ClearAdditionalOffsets()
    {
        foreach (var edge in Edges) edge.ClearOffsets();
    }

    /// <summary>Opens the outline toward another circle, so that both look like one blob.</summary>
    /// <param name="addConnectionPoints">Close the gap where points were lost inside the other circle.</param>
    public void MergeWith(SVGCirclePart neighbour, bool addConnectionPoints)
    {
        var way = CirclesMergingUtil.Unit(neighbour.Center - Center);
        var (isPositiveOpen, isNegativeOpen) = FindOpenSides(neighbour, way);
        // Of the other circle only the edge between both is left: without our own points there would be a notch.
        if (!isPositiveOpen && !isNegativeOpen) return;

        var (gapEdge, gapPlace) = RemovePointsInside(neighbour);
        var (positive, negative) = (0, 0);
        foreach (var edge in Edges)
            for (var i = 0; i < edge.Count; i++)
            {
                var point = edge.GetPointWithoutOffset(i);
                var angle = CirclesMergingUtil.GetAngle(way, point - Center);
                var isPositive = isPositiveOpen && angle is >= 0 and <= FacingAngle;
                if (!isPositive && !(isNegativeOpen && angle is <= 0 and >= -FacingAngle)) continue;

                edge.AddOffset(i, CirclesMergingUtil.GetOffsetToSmoothedLine(this, neighbour, point));
                if (isPositive) positive++;
                else negative++;
            }

        if (!addConnectionPoints || gapEdge is null) return;

        var (first, second) = CirclesMergingUtil.DetectCirclesIntersectionPoints(Center, Radius, neighbour.Center, Radius);
        var isFirstPositive = CirclesMergingUtil.GetAngle(way, first - Center) > 0;
        if (positive > 0) Insert(isFirstPositive ? first : second);
        if (negative > 0) Insert(isFirstPositive ? second : first);

        void Insert(Vector2 point)
        {
            gapEdge.InsertPoint(gapPlace, point);
            gapEdge.AddOffset(gapPlace, CirclesMergingUtil.GetOffsetToSmoothedLine(this, neighbour, point));
        }
    }

    private (CircledEdge? Edge, int Place) RemovePointsInside(SVGCirclePart neighbour)
    {
        (CircledEdge? Edge, int Place) first = default;
        foreach (var edge in Edges)
            for (var i = 0; i < edge.Count; i++)
            {
                if (Vector2.Distance(edge.GetPoint(i), neighbour.Center) > neighbour.Radius) continue;

                edge.RemoveAt(i);
                if (first.Edge is null) first = (edge, i);
                i--;
            }

        return first;
    }

    /// <summary>The sides on which the neighbour has an outline, too, and no border of the shape.</summary>
    private (bool Positive, bool Negative) FindOpenSides(SVGCirclePart neighbour, Vector2 way)
    {
        var (positive, negative) = (false, false);
        foreach (var edge in neighbour.Edges)
        {
            var (first, second) = (CirclesMergingUtil.GetAngle(way, edge.Point1 - Center), CirclesMergingUtil.GetAngle(way, edge.Point2 - Center));
            positive |= first > 0 && second > 0;
            negative |= first < 0 && second < 0;
        }

        return (positive, negative);
    }
}
