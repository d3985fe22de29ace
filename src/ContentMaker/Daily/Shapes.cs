using Orvane.Engine;
using SkiaSharp;

namespace Orvane.ContentMaker.Daily;

/// <summary>The shapes of which daily pictures are made. All angles are degrees, 0 points up and they grow clockwise.</summary>
internal static class Shapes
{
    public static SKPath Circle(float x, float y, float radius) => Ellipse(x, y, radius, radius);

    public static SKPath Ellipse(float x, float y, float halfWidth, float halfHeight)
    {
        using var path = new SKPathBuilder();
        path.AddOval(new SKRect(x - halfWidth, y - halfHeight, x + halfWidth, y + halfHeight));
        return path.Detach();
    }

    public static SKPath Box(float x, float y, float width, float height, float corner = 0)
    {
        using var path = new SKPathBuilder();
        path.AddRoundRect(SKRect.Create(x, y, width, height), corner, corner);
        return path.Detach();
    }

    public static SKPath Polygon(params float[] coordinates)
    {
        using var path = new SKPathBuilder();
        path.AddPoly([.. coordinates.Chunk(2).Select(pair => new SKPoint(pair[0], pair[1]))]);
        return path.Detach();
    }

    /// <summary>A smooth line through points, from the left edge to the right one, and all that lies below it.</summary>
    public static SKPath Below(float bottom, params SKPoint[] points)
    {
        using var line = Curve(points);
        using var path = new SKPathBuilder(line);
        path.LineTo(points[^1].X, bottom);
        path.LineTo(points[0].X, bottom);
        path.Close();
        return path.Detach();
    }

    /// <summary>A smooth line through points, open.</summary>
    public static SKPath Curve(params SKPoint[] points)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(points[0]);
        for (var i = 0; i + 1 < points.Length; i++)
        {
            SKPoint before = points[Math.Max(0, i - 1)], from = points[i], to = points[i + 1], after = points[Math.Min(points.Length - 1, i + 2)];
            path.CubicTo(from.X + (to.X - before.X) / 6, from.Y + (to.Y - before.Y) / 6, to.X - (after.X - from.X) / 6, to.Y - (after.Y - from.Y) / 6, to.X, to.Y);
        }
        return path.Detach();
    }

    /// <summary>A smooth closed outline through points, given as x and y by turns.</summary>
    public static SKPath Closed(params float[] coordinates)
    {
        var points = coordinates.Chunk(2).Select(pair => new SKPoint(pair[0], pair[1])).ToArray();
        var count = points.Length;
        using var path = new SKPathBuilder();
        path.MoveTo(points[0]);
        for (var i = 0; i < count; i++)
        {
            SKPoint before = points[(i + count - 1) % count], from = points[i], to = points[(i + 1) % count], after = points[(i + 2) % count];
            path.CubicTo(from.X + (to.X - before.X) / 6, from.Y + (to.Y - before.Y) / 6, to.X - (after.X - from.X) / 6, to.Y - (after.Y - from.Y) / 6, to.X, to.Y);
        }
        path.Close();
        return path.Detach();
    }

    /// <summary>A smooth closed outline that is the same on both sides of an upright axis; only its right side is given, from top to bottom.</summary>
    public static SKPath Twofold(float middle, params float[] right)
    {
        var points = right.Chunk(2).ToArray();
        return Closed([.. points.SelectMany(point => point), .. points.Reverse().Where(point => point[0] > middle).SelectMany(point => new[] { 2 * middle - point[0], point[1] })]);
    }

    /// <summary>A line with a width, with round ends.</summary>
    public static SKPath Stroke(float width, params SKPoint[] points)
    {
        using var pen = new SKPaint { IsStroke = true, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        using var line = Curve(points);
        using var outline = pen.GetFillPath(line);
        using var simple = outline.Simplify();
        return simple.ToWinding();
    }

    /// <summary>A petal or leaf that grows from a point: pointed at both ends, widest at <paramref name="belly"/> of its length.</summary>
    public static SKPath Petal(float x, float y, float angle, float length, float width, float belly = 0.55f, float roundness = 0)
    {
        using var path = new SKPathBuilder();
        var half = width / 2;
        path.MoveTo(0, 0);
        path.CubicTo(-half * 1.15f, -length * belly * 0.45f, -half * (1 + 0.1f * roundness), -length * (belly + 0.28f + 0.17f * roundness), 0, -length);
        path.CubicTo(half * (1 + 0.1f * roundness), -length * (belly + 0.28f + 0.17f * roundness), half * 1.15f, -length * belly * 0.45f, 0, 0);
        path.Close();
        return Place(path.Detach(), x, y, angle);
    }

    /// <summary>The right half of the same petal, for its side in the shade.</summary>
    public static SKPath HalfPetal(float x, float y, float angle, float length, float width, float belly = 0.55f, float roundness = 0)
    {
        using var path = new SKPathBuilder();
        var half = width / 2;
        path.MoveTo(0, -length);
        path.CubicTo(half * (1 + 0.1f * roundness), -length * (belly + 0.28f + 0.17f * roundness), half * 1.15f, -length * belly * 0.45f, 0, 0);
        path.Close();
        return Place(path.Detach(), x, y, angle);
    }

    public static SKPath Star(float x, float y, int points, float outer, float inner, float angle = 0)
    {
        var corners = Enumerable.Range(0, points * 2).Select(i => Around(x, y, angle + i * 180f / points, i % 2 == 0 ? outer : inner)).ToArray();
        using var path = new SKPathBuilder();
        path.AddPoly(corners);
        return path.Detach();
    }

    /// <summary>A flat-bottomed cloud of a few bumps.</summary>
    public static SKPath Cloud(float x, float y, float width, Chance chance)
    {
        var path = Box(x, y - width * 0.13f, width, width * 0.13f, width * 0.06f);
        var bumps = chance.Range(3, 5);
        for (var i = 0; i < bumps; i++)
        {
            var part = (i + 0.5f) / bumps;
            var radius = width * (0.11f + 0.1f * MathF.Sin(part * MathF.PI)) * (0.9f + 0.25f * chance.Unit());
            using var bump = Circle(x + width * (0.1f + 0.8f * part), y - width * 0.1f - radius * 0.45f, radius);
            path = Join(path, bump);
        }
        using var above = Box(x - width, y - width, 3 * width, width);
        return Cut(path, above);
    }

    /// <summary>A band along the edge of a shape, half of it inside.</summary>
    public static SKPath Rim(SKPath shape, float width)
    {
        using var pen = new SKPaint { IsStroke = true, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round };
        using var outline = pen.GetFillPath(shape);
        using var simple = outline.Simplify();
        return simple.ToWinding();
    }

    public static SKPath Moved(SKPath shape, SKMatrix way)
    {
        var moved = new SKPath();
        shape.Transform(way, moved);
        return moved;
    }

    public static SKPath Join(SKPath first, SKPath second) => Combine(first, second, SKPathOp.Union);

    /// <summary>What both shapes cover.</summary>
    public static SKPath Cut(SKPath shape, SKPath inside) => Combine(shape, inside, SKPathOp.Intersect);

    public static SKPath Without(SKPath shape, SKPath hole) => Combine(shape, hole, SKPathOp.Difference);

    /// <summary>Drawings are filled by the non-zero rule, so holes must run the other way round.</summary>
    private static SKPath Combine(SKPath first, SKPath second, SKPathOp how)
    {
        using var result = first.Op(second, how);
        return result.ToWinding();
    }

    public static bool Covers(SKPath shape, SKPoint point) => shape.Contains(point.X, point.Y);

    public static SKPoint Around(float x, float y, float angle, float distance) =>
        new(x + distance * MathF.Sin(angle * MathF.PI / 180), y - distance * MathF.Cos(angle * MathF.PI / 180));

    private static SKPath Place(SKPath path, float x, float y, float angle)
    {
        path.Transform(SKMatrix.CreateRotationDegrees(angle));
        path.Transform(SKMatrix.CreateTranslation(x, y));
        return path;
    }
}
