namespace Orvane.Gameplays.GridPainting;

/// <summary>A place in a pattern, or its size. Row 0 is the lowest.</summary>
public readonly record struct Cell(int X, int Y)
{
    public static Cell operator +(Cell left, Cell right) => new(left.X + right.X, left.Y + right.Y);

    public Vector2 ToVector() => new(X, Y);

    public override string ToString() => $"({X}, {Y})";
}
