namespace Orvane.Gameplays.Puzzles;

/// <summary>The number of a piece, from 1.</summary>
public readonly record struct PieceID(int Value)
{
    public int Value { get; } = Value >= 1 ? Value : throw new ArgumentException($"No piece has the number {Value}.");

    public override string ToString() => Value.ToString(System.Globalization.CultureInfo.InvariantCulture);
}

public readonly record struct PremiumShapeID(int Value)
{
    public int Value { get; } = Value >= 0 ? Value : throw new ArgumentException($"Invalid premium shape id {Value}");
}

/// <summary>A figure in the picture that lights up when all its pieces lie.</summary>
public readonly record struct PremiumShape(PremiumShapeID ID, IReadOnlyList<PieceID> Pieces);

public static class PieceIDExtensions
{
    public static List<PieceID> ToPieceIDs(this IEnumerable<int> values) => [.. values.Select(value => new PieceID(value))];
}
