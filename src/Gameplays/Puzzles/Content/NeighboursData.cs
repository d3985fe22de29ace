namespace Orvane.Gameplays.Puzzles;

/// <summary>Which pieces touch each other.</summary>
public sealed class NeighboursData(IReadOnlyDictionary<PieceID, PieceID[]> neighbours)
{
    public List<PieceID> GetPieceNeighbours(PieceID id) => [.. neighbours.GetValueOrDefault(id, [])];
}

public static class NeighboursParser
{
    /// <param name="positions">For each piece of the outline file, where its neighbours stand in that.</param>
    public static Dictionary<PieceID, PieceID[]> Parse(IReadOnlyList<int[]> positions, IReadOnlyList<PieceData> pieces) =>
        positions.Index().ToDictionary(list => pieces[list.Index].ID, list => list.Item.Select(position => pieces[position].ID).ToArray());
}
