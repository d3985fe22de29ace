namespace Orvane.Gameplays.Coloring;

/// <summary>Where the numbers of a shape stand, as shares of the picture from its upper left corner.</summary>
public sealed class NumbersPositionsInShape
{
    public List<Vector2> numbers { get; } = [];
}
