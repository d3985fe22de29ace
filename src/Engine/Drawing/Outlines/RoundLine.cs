using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>
/// Draws a line with round joins and ends as triangles, together with its soft rim. Its parts may cover each other, so it
/// is for opaque lines; in return it takes a small share of the time that the true outline would.
/// </summary>
internal sealed class RoundLine(float halfWidth)
{
    // Softer turns need no arc.
    private const float SoftTurn = 0.9f;

    // Nobody sees the corners of hairlines.
    private readonly float arcStep = halfWidth < 0.25f ? MathF.PI / 6 : MathF.PI / 20;
    private readonly List<Vector2> points = [];
    private readonly List<int> triangles = [];
    private readonly List<Vector2> rimPoints = [];
    private readonly List<Vector2> rimNormals = [];
    private readonly List<int> rimTriangles = [];

    public void Add(ReadOnlySpan<Vector2> line, bool isClosed)
    {
        List<Vector2> way = new(line.Length);
        foreach (var point in line)
            if (way.Count == 0 || Vector2.DistanceSquared(way[^1], point) > 1e-6f) way.Add(point);
        if (isClosed && way.Count > 2 && Vector2.DistanceSquared(way[^1], way[0]) <= 1e-6f) way.RemoveAt(way.Count - 1);
        if (way.Count < 2) return;

        var pieces = isClosed ? way.Count : way.Count - 1;
        var first = Aside(way[0], way[1]);
        var previous = isClosed ? Aside(way[^1], way[0]) : first;
        if (!isClosed) AddArc(way[0], first, -MathF.PI);
        StartAt(way[0], isClosed ? Join(way[0], previous, first) : first);
        for (var i = 0; i < pieces; i++)
        {
            var (to, here) = (way[(i + 1) % way.Count], Aside(way[i], way[(i + 1) % way.Count]));
            if (i == pieces - 1 && !isClosed)
            {
                GoOn(to, here);
                AddArc(to, here, MathF.PI);
                break;
            }

            var next = Aside(to, way[(i + 2) % way.Count]);
            if (Vector2.Dot(here, next) > SoftTurn) GoOn(to, Middle(here, next));
            else
            {
                GoOn(to, here);
                if (i < pieces - 1) StartAt(to, Join(to, here, next));
            }
        }
    }

    public (FlatMesh Fill, FlatMesh Rim) Finish() =>
        (new FlatMesh([.. points], [.. triangles]), new FlatMesh([.. rimPoints], [.. rimTriangles], [.. rimNormals]));

    /// <summary>Fills the outer side of a turn; gives the direction aside with which the line goes on.</summary>
    private Vector2 Join(Vector2 at, Vector2 before, Vector2 after)
    {
        if (Vector2.Dot(before, after) > SoftTurn) return Middle(before, after);

        var turn = MathF.Atan2(before.X * after.Y - before.Y * after.X, Vector2.Dot(before, after));
        AddArc(at, turn > 0 ? before : -before, turn);
        return after;
    }

    private void StartAt(Vector2 at, Vector2 aside)
    {
        points.Add(at + aside * halfWidth);
        points.Add(at - aside * halfWidth);
        AddRim(at, aside);
        AddRim(at, -aside);
    }

    private void GoOn(Vector2 to, Vector2 aside)
    {
        StartAt(to, aside);
        var (here, rim) = (points.Count - 4, rimPoints.Count - 8);
        triangles.AddRange([here, here + 1, here + 3, here, here + 3, here + 2]);
        rimTriangles.AddRange([rim, rim + 1, rim + 5, rim, rim + 5, rim + 4, rim + 2, rim + 3, rim + 7, rim + 2, rim + 7, rim + 6]);
    }

    private void AddArc(Vector2 center, Vector2 from, float sweep)
    {
        var steps = Math.Max(1, (int)MathF.Ceiling(MathF.Abs(sweep) / arcStep));
        var middle = points.Count;
        points.Add(center);
        for (var step = 0; step <= steps; step++)
        {
            var aside = Vector2.Transform(from, Matrix3x2.CreateRotation(sweep * step / steps));
            points.Add(center + aside * halfWidth);
            AddRim(center, aside);
            if (step == 0) continue;

            triangles.AddRange([middle, middle + step, middle + step + 1]);
            var rim = rimPoints.Count - 4;
            rimTriangles.AddRange([rim, rim + 1, rim + 3, rim, rim + 3, rim + 2]);
        }
    }

    private void AddRim(Vector2 at, Vector2 aside)
    {
        rimPoints.Add(at + aside * halfWidth);
        rimPoints.Add(at + aside * halfWidth);
        rimNormals.Add(Vector2.Zero);
        rimNormals.Add(aside);
    }

    // Longer than the others, so that the line keeps its width.
    private static Vector2 Middle(Vector2 one, Vector2 other) => (one + other) / (1 + Vector2.Dot(one, other));

    private static Vector2 Aside(Vector2 from, Vector2 to)
    {
        var way = Vector2.Normalize(to - from);
        return new Vector2(way.Y, -way.X);
    }
}
