namespace Orvane.Gameplays.Jigsaw;

public interface IPieceFinder
{
    /// <summary>Always names the closest of the candidates, the first of equals, and tells whether it is close enough.</summary>
    /// <param name="maxDistance">Is compared with the square of the distance.</param>
    bool TryToGetClosestPieceID(IReadOnlyDictionary<PieceID, Vector3> candidates, Vector3 position, out PieceID pieceID, float maxDistance);
}

public sealed class PieceFinder : IPieceFinder
{
    public bool TryToGetClosestPieceID(IReadOnlyDictionary<PieceID, Vector3> candidates, Vector3 position, out PieceID pieceID, float maxDistance)
    {
        (pieceID, var closest) = candidates.MinBy(candidate => Vector3.DistanceSquared(candidate.Value, position));
        return Vector3.DistanceSquared(closest, position) <= maxDistance;
    }
}

/// <summary>The numbers on the board that a tap or a pinch may mean.</summary>
public sealed class OpenSlots(IAllPieceIDsProvider allPieces, IPuzzleStateReader state, ILabelOnGroundPositionProvider labels)
{
    public Dictionary<PieceID, Vector3> Get() => allPieces.GetPieceIDs().Except(state.GetAllFinishedPieces()).ToDictionary(id => id, labels.GetPosition);
}
