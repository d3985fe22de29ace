using System.Numerics;
using Orvane.PieceGeometry;

namespace Orvane.ContentMaker.Jigsaw;

/// <summary>Rows and rings of points, with x to the right and y up.</summary>
internal static class Plane
{
    public static Vector2 Unit(this Vector2 way) => Vector2.Normalize(way);

    public static Vector2 Left(this Vector2 way) => new(-way.Y, way.X);

    public static Vector2 Turned(this Vector2 way, float degrees) => Vector2.Transform(way, Matrix3x2.CreateRotation(float.DegreesToRadians(degrees)));

    /// <summary>Positive for a ring that runs clockwise.</summary>
    public static float Area(IReadOnlyList<Vector2> ring) => ring.Select((point, i) => Cross(ring[(i + 1) % ring.Count], point)).Sum() / 2;

    /// <summary>The distance from a ring: positive inside.</summary>
    public static float Depth(Vector2 point, IReadOnlyList<Vector2> ring) => Cell.PointToPolygonDist(point.X, point.Y, ring);

    /// <summary>Cuts every corner four times; the two ends stay.</summary>
    public static Vector2[] Smooth(params Vector2[] row)
    {
        for (var round = 0; round < 4; round++)
        {
            var finer = new Vector2[2 * (row.Length - 1)];
            for (var i = 0; i < row.Length - 1; i++)
                (finer[2 * i], finer[2 * i + 1]) = (Vector2.Lerp(row[i], row[i + 1], 0.25f), Vector2.Lerp(row[i], row[i + 1], 0.75f));
            (finer[0], finer[^1]) = (row[0], row[^1]);
            row = finer;
        }

        return Thin(row);
    }

    /// <summary>Leaves out the points without which the row strays by less than 0.002.</summary>
    public static Vector2[] Thin(Vector2[] row)
    {
        List<Vector2> kept = [row[0]];
        Keep(0, row.Length - 1);
        return [.. kept];

        void Keep(int first, int last)
        {
            var (farthest, most) = (-1, 0.002f * 0.002f);
            for (var i = first + 1; i < last; i++)
                if (Cell.GetSegDistSq(row[i].X, row[i].Y, row[first], row[last]) is var away && away > most) (farthest, most) = (i, away);
            if (farthest < 0)
            {
                kept.Add(row[last]);
                return;
            }

            Keep(first, farthest);
            Keep(farthest, last);
        }
    }

    /// <summary>The row with no side longer than that, and without its last point.</summary>
    public static IEnumerable<Vector2> Divide(IReadOnlyList<Vector2> row, float longest)
    {
        for (var i = 0; i < row.Count - 1; i++)
        {
            var parts = (int)MathF.Ceiling(Vector2.Distance(row[i], row[i + 1]) / longest);
            for (var part = 0; part < parts; part++) yield return part == 0 ? row[i] : Vector2.Lerp(row[i], row[i + 1], (float)part / parts);
        }
    }

    /// <summary>Rows that only meet in a common point do not cross.</summary>
    public static bool DoCross(Vector2[] first, Vector2[] second)
    {
        for (var i = 1; i < first.Length; i++)
            for (var j = 1; j < second.Length; j++)
                if (Parts(first[i - 1], first[i], second[j - 1], second[j]) && Parts(second[j - 1], second[j], first[i - 1], first[i])) return true;
        return false;

        static bool Parts(Vector2 a, Vector2 b, Vector2 c, Vector2 d) =>
            c != a && c != b && d != a && d != b && Cross(b - a, c - a) * Cross(b - a, d - a) < 0;
    }

    public static bool IsNear(Vector2 point, Vector2[] row, float distance)
    {
        for (var i = 1; i < row.Length; i++)
            if (Cell.GetSegDistSq(point.X, point.Y, row[i - 1], row[i]) < distance * distance) return true;
        return false;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
