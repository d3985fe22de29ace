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
}
