using System.Numerics;
using Orvane.Engine.Interface;
using Orvane.PieceGeometry;

namespace Orvane.ContentMaker.Jigsaw;

internal enum LineKind { Rim, Inner, Seam, Figure }

/// <summary>The way of the saw between two meeting points.</summary>
internal sealed class SawLine
{
    public SawLine(LineKind kind, params Vector2[] points) => (Kind, Points) = (kind, points);

    public LineKind Kind { get; }

    public Vector2[] Points
    {
        get;
        set => (field, Box) = (value, BoundsTracker.Of(value).BoundsRect);
    }

    public Rect Box { get; private set; }
    public Vector2 Start => Points[0];
    public Vector2 End => Points[^1];
    public Vector2 StartWay { get; private init; }
    public Vector2 EndWay { get; private init; }

    /// <summary>Where a knob would like to be: 1 on the left, −1 on the right.</summary>
    public int Side { get; private init; }

    /// <summary>A gentle bow that leaves and arrives in the given directions.</summary>
    public static SawLine Plain(LineKind kind, Vector2 start, Vector2 end, Vector2 startWay, Vector2 endWay, int side)
    {
        var reach = 0.3f * Vector2.Distance(start, end);
        return new SawLine(kind, Plane.Smooth(start, start + reach * startWay, end - reach * endWay, end)) { StartWay = startWay, EndWay = endWay,
            Side = side };
    }
}

/// <summary>A line, walked from its start or from its end.</summary>
internal readonly record struct Walk(SawLine Line, bool IsForward)
{
    public Vector2 From => IsForward ? Line.Start : Line.End;
    public Vector2 FirstStep => (IsForward ? Line.Points[1] : Line.Points[^2]) - From;
    public Walk Back => new(Line, !IsForward);
    public IEnumerable<Vector2> PointsBeforeEnd => (IsForward ? Line.Points : Enumerable.Reverse(Line.Points)).SkipLast(1);
}

/// <summary>A mesh of the net, walked clockwise.</summary>
internal sealed class Face(List<Walk> walks)
{
    public List<Walk> Walks => walks;
    public Vector2[] Ring { get; } = [.. walks.SelectMany(walk => walk.PointsBeforeEnd)];
    public float Area => area ??= Plane.Area(Ring);

    private float? area;
}

/// <summary>All lines of a cut. Each exists once and the pieces are the meshes between them, so neighbours share their points.</summary>
internal sealed class SawNet
{
    // Lines that meet are bound to be close near their ends.
    private const float FreeEnd = 0.17f;

    public List<SawLine> Lines { get; } = [];

    /// <summary>Whether a row crosses no line and stays that far from all, apart from the line that it would replace.</summary>
    public bool KeepsGap(Vector2[] row, float gap, SawLine? replaced = null)
    {
        var box = BoundsTracker.Of(row);
        var reach = Rect.FromCorners(box.Min - new Vector2(gap), box.Max + new Vector2(gap));
        Vector2[] middle =
            [.. Plane.Divide(row, 0.05f).Where(point => Vector2.Distance(point, row[0]) > FreeEnd && Vector2.Distance(point, row[^1]) > FreeEnd)];
        foreach (var line in Lines)
        {
            if (line == replaced || !line.Box.Overlaps(reach)) continue;

            var near = Rect.FromCorners(line.Box.Min - new Vector2(gap), line.Box.Max + new Vector2(gap));
            if (middle.Any(point => near.Contains(point) && Plane.IsNear(point, line.Points, gap)) || Plane.DoCross(row, line.Points)) return false;
        }

        return true;
    }

    /// <summary>The face on the right of every walk; the one round the whole puzzle has a negative area.</summary>
    public Dictionary<Walk, Face> FindFaces()
    {
        List<Walk> all = [.. Lines.SelectMany(line => new Walk[] { new(line, true), new(line, false) })];
        var leaving = all.GroupBy(walk => walk.From)
            .ToDictionary(group => group.Key, group => group.OrderBy(walk => MathF.Atan2(walk.FirstStep.Y, walk.FirstStep.X)).ToList());
        Dictionary<Walk, Face> faces = [];
        foreach (var first in all.Where(walk => !faces.ContainsKey(walk)))
        {
            List<Walk> round = [];
            for (var walk = first; round.Count == 0 || walk != first;)
            {
                round.Add(walk);
                var choices = leaving[walk.Back.From];
                walk = choices[(choices.IndexOf(walk.Back) + 1) % choices.Count];
            }

            var face = new Face(round);
            foreach (var walk in round) faces[walk] = face;
        }

        return faces;
    }
}
