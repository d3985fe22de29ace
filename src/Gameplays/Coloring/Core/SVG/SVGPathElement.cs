/*
 * Builds the outline of a path and, for a spot, replaces edges that look like a hexagon's sides by
 * arcs. BuildPath reads the points, then RoundAppriopriateEdges keeps the raw cell, finds the
 * circles, rounds their edges and writes the outline anew. The circles hold the same CircledEdge
 * objects that edges lists, and RefreshNotOptimizedPath makes the outline from edges. PlaceIn
 * comes later and needs the cell; once it has set Paint, Optimize takes the outline from the
 * paint, within the area of ParentShape, which must be set by then.
 */
using System.Runtime.InteropServices;

namespace Orvane.Gameplays.Coloring;

/// <summary>
/// A free outline. As a spot it is what a shape's border left of a hexagon: the hexagon's edges are bent into arcs, and
/// its paint flows into that of coloured neighbours.
/// </summary>
public sealed class SVGPathElement(AttributeList attributes, SVGPaintable inheritedPaint, Matrix3x2 inheritedTransform)
    : SVGObject(attributes, inheritedPaint, inheritedTransform)
{
    /// <summary>
    /// Share of the round area that a merged outline must keep: of 100, 70 is enough, 69 brings the
    /// round outline back.
    /// </summary>
    private const float LeastShare = 0.7f;

    private List<Edge> edges = [];
    private List<SVGCirclePart> circles = [];

    /// <summary>The outline before it flows anywhere.</summary>
    private Vector2[] roundOutline = [];

    /// <summary>A spot as it was cut.</summary>
    private Vector2[] cell = [];

    public override string DefaultName => "Path Element";

    protected override bool IsMerging => SpotSettings is { MergeSpotsOnShapeEdges: true, MergeWithNeighbours: true };

    public override void PlaceIn(Honeycomb? honeycomb)
    {
        // The cell stays empty unless the edges were rounded, so plain shapes get no paint here.
        if (cell.Length > 2) (Paint, isOutputStale) = (new Paint(honeycomb, cell, SpotSettings.RoundDensity + 1), true);
    }

    protected override List<Vector2[]> Optimize(float vpm) => Paint is { } paint ? paint.Spread(FindJoined(), ParentShape!.Area, out _) : base.Optimize(vpm);

    protected override List<List<Vector2>> BuildPath()
    {
        notOptimizedPath = SVGPathData.Read(AttrList["d"], transformMatrix);
        RoundAppriopriateEdges();
        return notOptimizedPath;
    }

    private void RoundAppriopriateEdges()
    {
        if (PathType != PathType.Spot || SVGRenderSettingsGlobal.Conversion || SpotSettings.RoundDensity <= 0 || notOptimizedPath!.Count == 0) return;

        // Copied first, because the outline list is refilled in place below.
        cell = [.. notOptimizedPath[0]];
        DetectCirclesInside();
        RefreshNotOptimizedPath();
    }

    private void DetectCirclesInside()
    {
        edges = GetEdges(notOptimizedPath![0]);
        circles = GetCircles(edges, ArtMetaData.hexSize);
        foreach (var circle in circles) circle.RoundEdges(SpotSettings.RoundDensity + 1);
        RefreshNotOptimizedPath();
        // Taken between rounding and merging, as the measure for the refresh that follows the
        // merging.
        roundOutline = [.. notOptimizedPath![0]];
        if (SpotSettings.MergeSpotsOnShapeEdges) MergeCirclesInside();
    }

    private static List<Edge> GetEdges(List<Vector2> points)
    {
        List<Edge> edges = new(points.Count);
        // The last point is joined to the first; where a path repeats its first point at the end,
        // that edge has no length and is left out.
        for (var i = 0; i < points.Count; i++)
            if (points[i] != points[(i + 1) % points.Count]) edges.Add(new Edge(points[i], points[(i + 1) % points.Count]));
        return edges;
    }

    /// <summary>Edges about as long as a hexagon's side come from the honeycomb; those of one hexagon share a circle.</summary>
    private static List<SVGCirclePart> GetCircles(List<Edge> edges, float radius)
    {
        List<CircledEdge> bent = [];
        for (var i = 0; i < edges.Count; i++)
        {
            // With a radius of 10, edges longer than 7 and shorter than 11 count.
            if (edges[i].Lenght <= 0.7f * radius || edges[i].Lenght >= 1.1f * radius) continue;

            var edge = new CircledEdge(edges[i].Point1, edges[i].Point2);
            // Put back in place, so that what a circle does to the edge shows when the outline is
            // rebuilt.
            edges[i] = edge;
            // The longest first; of equals the earlier.
            var place = bent.Count;
            while (place > 0 && bent[place - 1].Lenght < edge.Lenght) place--;
            bent.Insert(place, edge);
        }

        List<SVGCirclePart> circles = [];
        foreach (var edge in bent)
        {
            // The first circle that contains the edge takes it; since the longest edges come
            // first, they set the centres.
            var circle = GetAppropiateCircle(circles, edge);
            if (circle is null) circles.Add(circle = CreateNewCircleWithEdge(edge, radius));
            circle.Edges.Add(edge);
        }

        return RemoveBadGroups(circles, radius);
    }

    private static SVGCirclePart? GetAppropiateCircle(List<SVGCirclePart> circles, Edge edge)
    {
        foreach (var circle in circles)
            if (circle.Contains(edge)) return circle;
        return null;
    }

    /// <summary>
    /// The middle of a hexagon's side lies radius * √3 / 2 from its centre, about 8.66 for a radius
    /// of 10.
    /// </summary>
    private static SVGCirclePart CreateNewCircleWithEdge(Edge edge, float radius) => new(edge.Center + edge.RightNormal * (radius * MathF.Sqrt(3) / 2), radius);

    /// <summary>Circles that lie almost on each other belong to one hexagon: the one with more edges knows better.</summary>
    private static List<SVGCirclePart> RemoveBadGroups(List<SVGCirclePart> circles, float radius)
    {
        for (var i = 0; i < circles.Count - 1; i++)
            for (var j = i + 1; j < circles.Count; j++)
            {
                var (one, other) = (circles[i], circles[j]);
                // Centres of neighbouring hexagons lie √3, about 1.73 radii, apart, so two that
                // are nearer than 1.3 stand for one hexagon.
                if (Vector2.Distance(one.Center, other.Center) >= 1.3f * radius) continue;

                if (one.Edges.Count > other.Edges.Count)
                {
                    // The next circle moves into the gap, so j steps back to meet it.
                    circles.RemoveAt(j--);
                    continue;
                }

                circles.RemoveAt(one.Edges.Count == other.Edges.Count ? j : i);
                if (one.Edges.Count == other.Edges.Count)
                {
                    circles[i] = new SVGCirclePart((one.Center + other.Center) / 2, (one.Radius + other.Radius) / 2);
                    circles[i].Edges.AddRange([.. one.Edges, .. other.Edges]);
                }

                // Slot i holds another circle now, so it is compared afresh with those after it.
                i--;
                break;
            }

        return circles;
    }

    private void MergeCirclesInside()
    {
        foreach (var circle in circles) circle.ClearAdditionalOffsets();
        if (circles.Count < 2 || !SpotSettings.MergeWithNeighbours) return;

        for (var i = 0; i < circles.Count - 1; i++)
            for (var j = i + 1; j < circles.Count; j++)
            {
                // Circles that just touch are still merged.
                if (Vector2.Distance(circles[i].Center, circles[j].Center) > circles[i].Radius + circles[j].Radius) continue;

                circles[i].MergeWith(circles[j], addConnectionPoints: true);
                circles[j].MergeWith(circles[i], addConnectionPoints: true);
            }
    }

    private void RefreshNotOptimizedPath()
    {
        var outline = notOptimizedPath![0];
        outline.Clear();
        foreach (var edge in edges)
        {
            if (edge is CircledEdge bent) bent.AddTo(outline);
            else
            {
                outline.Add(edge.Point1);
                outline.Add(edge.Point2);
            }
        }

        // Small cells lie wholly within the circles around them and would vanish, but those circles are not drawn that far.
        if (GetArea(CollectionsMarshal.AsSpan(outline)) < LeastShare * GetArea(roundOutline))
        {
            outline.Clear();
            outline.AddRange(roundOutline);
        }

        // Further outlines are dropped, as the edges came from the first alone.
        if (notOptimizedPath.Count > 1) notOptimizedPath.RemoveRange(1, notOptimizedPath.Count - 1);
        isOutputStale = true;
    }

    private static float GetArea(ReadOnlySpan<Vector2> outline) => MathF.Abs(Outline2D.Area(outline));
}
