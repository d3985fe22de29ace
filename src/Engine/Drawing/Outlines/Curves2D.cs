using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>Turns curves into lines of points, as many as the eye needs.</summary>
public static class Curves2D
{
    private const int Deepest = 12;

    /// <summary>Appends a curve with two control points, without its start.</summary>
    public static void AddCubic(List<Vector2> line, Vector2 start, Vector2 control1, Vector2 control2, Vector2 end, float tolerance = 0.05f)
    {
        Split(line, start, control1, control2, end, tolerance * tolerance * 16, 0);
        line.Add(end);
    }

    /// <summary>Appends a curve with one control point, without its start.</summary>
    public static void AddQuadratic(List<Vector2> line, Vector2 start, Vector2 control, Vector2 end, float tolerance = 0.05f) =>
        AddCubic(line, start, start + (control - start) * (2 / 3f), end + (control - end) * (2 / 3f), end, tolerance);

    /// <summary>Appends a part of an ellipse from its start to its end, as vector files describe it, without its start.</summary>
    public static void AddArc(List<Vector2> line, Vector2 start, Vector2 radius, float turnDegrees, bool isLarge, bool isPositive, Vector2 end, float tolerance = 0.05f)
    {
        radius = Vector2.Abs(radius);
        if (start == end) return;
        if (radius.X < 1e-6f || radius.Y < 1e-6f)
        {
            line.Add(end);
            return;
        }

        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turnDegrees));
        var half = (start - end) / 2;
        var p = new Vector2(cos * half.X + sin * half.Y, cos * half.Y - sin * half.X);
        var reach = p.X * p.X / (radius.X * radius.X) + p.Y * p.Y / (radius.Y * radius.Y);
        // Radii that cannot span the way grow until they just do.
        if (reach > 1) radius *= MathF.Sqrt(reach);
        var (rx, ry) = (radius.X * radius.X, radius.Y * radius.Y);
        var under = Math.Max(0, (rx * ry - rx * p.Y * p.Y - ry * p.X * p.X) / (rx * p.Y * p.Y + ry * p.X * p.X));
        var c = MathF.Sqrt(under) * (isLarge == isPositive ? -1 : 1) * new Vector2(radius.X * p.Y / radius.Y, -radius.Y * p.X / radius.X);
        var center = new Vector2(cos * c.X - sin * c.Y, sin * c.X + cos * c.Y) + (start + end) / 2;

        var from = MathF.Atan2((p.Y - c.Y) / radius.Y, (p.X - c.X) / radius.X);
        var to = MathF.Atan2((-p.Y - c.Y) / radius.Y, (-p.X - c.X) / radius.X);
        if (isPositive && to < from) to += MathF.Tau;
        if (!isPositive && to > from) to -= MathF.Tau;
        var largest = Math.Max(radius.X, radius.Y);
        var step = 2 * MathF.Acos(Math.Clamp(1 - tolerance / largest, 0, 0.9999f));
        var count = Math.Max(1, (int)MathF.Ceiling(MathF.Abs(to - from) / step));
        for (var i = 1; i < count; i++)
        {
            var (y, x) = MathF.SinCos(from + (to - from) * i / count);
            (x, y) = (x * radius.X, y * radius.Y);
            line.Add(center + new Vector2(cos * x - sin * y, sin * x + cos * y));
        }

        line.Add(end);
    }

    private static void Split(List<Vector2> line, Vector2 a, Vector2 b, Vector2 c, Vector2 d, float flat, int depth)
    {
        // How far the control points are from where a straight line would have them.
        var (u, v) = (3 * b - 2 * a - d, 3 * c - 2 * d - a);
        var bend = Math.Max(u.X * u.X, v.X * v.X) + Math.Max(u.Y * u.Y, v.Y * v.Y);
        if (bend <= flat || depth == Deepest) return;

        var (ab, bc, cd) = ((a + b) / 2, (b + c) / 2, (c + d) / 2);
        var (abc, bcd) = ((ab + bc) / 2, (bc + cd) / 2);
        var middle = (abc + bcd) / 2;
        Split(line, a, ab, abc, middle, flat, depth + 1);
        line.Add(middle);
        Split(line, middle, bcd, cd, d, flat, depth + 1);
    }
}
