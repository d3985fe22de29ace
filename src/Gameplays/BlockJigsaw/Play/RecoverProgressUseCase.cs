namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>Lets the pieces of a saved game rain into their slots, and calls back when the last has landed.</summary>
public interface IRecoverProgress : IDisposable
{
    /// <summary>The next batch comes without waiting for the rain.</summary>
    void RecoverPlacedPieces(Action onComplete);

    /// <summary>All pieces, whatever was saved; the feeder stays empty.</summary>
    void RecoverFinishedProgress(Action onComplete);
}

[AutoRegisterUseCase]
public sealed class RecoverProgressUseCase : OrvaneUseCase, IRecoverProgress
{
    [Inject] private readonly IPuzzlePieces _puzzlePieces = null!;
    [Inject] private readonly IPuzzlePiecesFactory _puzzlePiecesFactory = null!;
    [Inject] private readonly IReplenishAvailablePiecesTransaction _replenishAvailablePiecesTransaction = null!;
    [Inject] private readonly IBoardAnimations _boardAnimations = null!;

    public void RecoverPlacedPieces(Action onComplete)
    {
        Rain(_puzzlePieces.PlacedPieces, onComplete);
        _replenishAvailablePiecesTransaction.ReplenishPieces();
    }

    public void RecoverFinishedProgress(Action onComplete) => Rain(_puzzlePieces.PlacedPieces.Concat(_puzzlePieces.AvailablePieces), onComplete);

    private void Rain(IEnumerable<IPuzzlePiece> pieces, Action onComplete) =>
        _boardAnimations.PlaceStartPiecesAnimation([.. pieces.Select(_puzzlePiecesFactory.Create)], onComplete);
}
