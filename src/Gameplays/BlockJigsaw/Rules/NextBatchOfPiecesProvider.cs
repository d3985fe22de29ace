namespace Orvane.Gameplays.BlockJigsaw;

public interface INextBatchOfPiecesProvider : IDisposable
{
    IReadOnlyList<IPuzzlePiece> GetNextBatchOfPieces(int count);
}

/// <summary>Picks one piece at the edge of what lies, and those at that edge that are nearest to it.</summary>
[AutoRegisterUseCase]
public sealed class NextBatchOfPiecesProvider : OrvaneUseCase, INextBatchOfPiecesProvider
{
    [Inject] private readonly IPuzzlePieces _puzzlePieces = null!;
    [Inject] private readonly IPieceDestinationPositionProvider _piecePositionProvider = null!;

    public IReadOnlyList<IPuzzlePiece> GetNextBatchOfPieces(int count)
    {
        var (available, placed) = (_puzzlePieces.AvailablePieces, _puzzlePieces.PlacedPieces);
        List<IPuzzlePiece> frontier = [.. placed.SelectMany(piece => piece.Neighbours).Where(piece => !piece.IsPlaced).Distinct()];

        // A package need not name neighbours, and the game must not end there.
        if (frontier.Count == 0) return [.. available.OrderBy(piece => placed.Select(other => Distance(piece, other)).DefaultIfEmpty().Min()).Take(count)];

        var seed = Chance.Shared.Of(frontier);
        return [seed, .. available.Intersect(frontier).Where(piece => piece != seed).OrderBy(piece => Distance(piece, seed)).Take(count - 1)];
    }

    private float Distance(IPuzzlePiece a, IPuzzlePiece b) =>
        BoardPosition.Distance(_piecePositionProvider.GetFinalPosition(a.Id), _piecePositionProvider.GetFinalPosition(b.Id));
}
