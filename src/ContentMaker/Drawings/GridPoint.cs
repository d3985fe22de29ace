using SkiaSharp;

namespace Orvane.ContentMaker.Drawings;

/// <summary>A point on the fine grid on which pictures are cut. Whole numbers keep shared edges identical.</summary>
public readonly record struct GridPoint(int X, int Y)
{
    /// <summary>Grid steps in one picture unit.</summary>
    public const int StepsPerUnit = 100;

    public static GridPoint FromUnits(double x, double y) =>
        new((int)Math.Round(x * StepsPerUnit), (int)Math.Round(y * StepsPerUnit));

    /// <summary>Positive when <paramref name="c"/> lies left of the way from a to b, with y growing upward.</summary>
    public static long Side(GridPoint a, GridPoint b, GridPoint c) =>
        (long)(b.X - a.X) * (c.Y - a.Y) - (long)(b.Y - a.Y) * (c.X - a.X);

    public double DistanceTo(GridPoint other) => Math.Sqrt(Math.Pow(other.X - X, 2) + Math.Pow(other.Y - Y, 2));

    /// <summary>Distance to the nearest place on the straight way between two points.</summary>
    public double DistanceTo(GridPoint from, GridPoint to)
    {
        double dx = to.X - from.X, dy = to.Y - from.Y;
        var along = Math.Clamp(((X - from.X) * dx + (Y - from.Y) * dy) / Math.Max(1, dx * dx + dy * dy), 0, 1);
        double awayX = from.X + along * dx - X, awayY = from.Y + along * dy - Y;
        return Math.Sqrt(awayX * awayX + awayY * awayY);
    }

    /// <summary>All these lines as one path, in grid steps.</summary>
    public static SKPath PathOf(IEnumerable<GridPoint[]> lines, SKPathFillType fill = SKPathFillType.Winding, bool isClosed = true)
    {
        using var path = new SKPathBuilder { FillType = fill };
        foreach (var line in lines) path.AddPoly([.. line.Select(point => new SKPoint(point.X, point.Y))], isClosed);
        return path.Detach();
    }
}
