using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

public interface INextBatchOfPiecesProvider : IDisposable
{
    IReadOnlyList<IPuzzlePiece> GetNextBatchOfPieces(int count);
}

[AutoRegisterUseCase]
public sealed class NextBatchOfPiecesProvider : OrvaneUseCase, INextBatchOfPiecesProvider
{
    public IReadOnlyList<IPuzzlePiece> GetNextBatchOfPieces(int count)
    {
        using var finder = new ClosePiecesClusterFinder();
        finder.Find(count);
        return finder.Clusters;
    }
}

/// <summary>Picks one piece at the edge of what lies, and those at that edge that are nearest to it.</summary>
public sealed class ClosePiecesClusterFinder : OrvaneObject
{
    [Inject] private readonly IPuzzlePieces _puzzlePieces = null!;
    [Inject] private readonly IPieceDestinationPositionProvider _piecePositionProvider = null!;

    public IReadOnlyList<IPuzzlePiece> Clusters { get; private set; } = [];

    public void Find(int count) => Clusters = FindCluster(count) ?? FindNearest(count);

    /// <returns>None if no loose piece touches one that lies.</returns>
    private List<IPuzzlePiece>? FindCluster(int count)
    {
        List<IPuzzlePiece> frontier = [.. _puzzlePieces.PlacedPieces.SelectMany(piece => piece.Neighbours).Where(piece => !piece.IsPlaced).Distinct()];
        if (frontier.Count == 0) return null;

        var seed = Chance.Shared.Of(frontier);
        var others = _puzzlePieces.AvailablePieces.Intersect(frontier).Where(piece => piece != seed);
        return [seed, .. others.OrderBy(piece => Distance(piece, seed)).Take(count - 1)];
    }

    /// <summary>A package need not name neighbours, and the game must not end there.</summary>
    private List<IPuzzlePiece> FindNearest(int count) =>
    [
        .. _puzzlePieces.AvailablePieces
            .OrderBy(piece => _puzzlePieces.PlacedPieces.Select(other => Distance(piece, other)).DefaultIfEmpty().Min()).Take(count),
    ];

    private float Distance(IPuzzlePiece a, IPuzzlePiece b) =>
        BoardPosition.Distance(_piecePositionProvider.GetFinalPosition(a.Id), _piecePositionProvider.GetFinalPosition(b.Id));
}
