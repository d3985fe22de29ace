using System.Numerics;
using Clipper2Lib;
using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Cutting;

/// <summary>Gives a pointed tip to petals, waves and rays that end as if they had been cut off.</summary>
internal static class Tips
{
    // Picture units and degrees: the two corners of a cut end lie close together, and the sides behind them draw apart.
    private const double Narrowest = 2.5, Widest = 11, SharpestBend = 50, LeastTurn = 140, MostTurn = 176;
    private const float Length = 1.5f, Room = 2.5f;

    public static IEnumerable<Patch> For(IReadOnlyList<Patch> areas)
    {
        foreach (var area in areas)
        {
            foreach (var ring in area.Rings)
            {
                var points = Clipper.SimplifyPath(new Path64(ring.Select(point => new Point64(point.X, point.Y))), 0.6 * GridPoint.StepsPerUnit)
                    .Select(point => new Vector2(point.X, point.Y) / GridPoint.StepsPerUnit).ToArray();
                for (var i = 0; i < points.Length && points.Length > 4; i++)
                {
                    Vector2 before = At(i - 1), first = At(i), second = At(i + 1), after = At(i + 2);
                    double width = Vector2.Distance(first, second), bend = Bend(before, first, second), nextBend = Bend(first, second, after);
                    if (width < Narrowest || width > Widest || bend < SharpestBend || nextBend < SharpestBend || bend + nextBend is < LeastTurn or > MostTurn) continue;

                    var end = (second - first) / (float)width;
                    var apex = (first + second) / 2 + new Vector2(end.Y, -end.X) * (float)width * Length;
                    if (HasRoom(areas, area, apex, (first + second) / 2)) yield return new Patch(area.Color, [Draw(before, first, apex, second, after)]);
                }

                Vector2 At(int index) => points[(index + points.Length) % points.Length];
            }
        }
    }

    /// <summary>Outlines keep their area on the left, with y upward: an end turns left twice.</summary>
    private static double Bend(Vector2 from, Vector2 by, Vector2 to)
    {
        Vector2 first = by - from, second = to - by;
        return Math.Atan2(first.X * second.Y - first.Y * second.X, Vector2.Dot(first, second)) * 180 / Math.PI;
    }

    /// <summary>The tip must not reach beyond the one neighbour into which it grows.</summary>
    private static bool HasRoom(IReadOnlyList<Patch> areas, Patch own, Vector2 apex, Vector2 foot)
    {
        var middle = Vector2.Lerp(foot, apex, 0.5f) * GridPoint.StepsPerUnit;
        apex *= GridPoint.StepsPerUnit;
        return areas.Any(area => area != own && InnerCircle.Depth(area.Rings, apex.X, apex.Y) > Room * GridPoint.StepsPerUnit && InnerCircle.Depth(area.Rings, middle.X, middle.Y) > 0);
    }

    private static GridPoint[] Draw(Vector2 before, Vector2 first, Vector2 apex, Vector2 second, Vector2 after)
    {
        const int steps = 6;
        // Both sides go on in their direction and bend towards the tip.
        var reach = Vector2.Distance(first, second) * Length / 2;
        Vector2 left = first + Vector2.Normalize(first - before) * reach, right = second + Vector2.Normalize(second - after) * reach;
        var tip = new List<GridPoint>();
        for (var i = 0; i < steps; i++) tip.Add(Curve(first, left, apex, (float)i / steps));
        for (var i = 0; i <= steps; i++) tip.Add(Curve(apex, right, second, (float)i / steps));
        return [.. tip];

        static GridPoint Curve(Vector2 from, Vector2 by, Vector2 to, float part)
        {
            var point = Vector2.Lerp(Vector2.Lerp(from, by, part), Vector2.Lerp(by, to, part), part);
            return GridPoint.FromUnits(point.X, point.Y);
        }
    }
}
