using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>Places pieces as a player would, batch by batch. It gives up when none is offered for a second.</summary>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class ProgressSimulator : OrvaneObject, IProgressSimulator
{
    private const float SecondsToRise = 0.4f, Patience = 1;

    [Inject] private readonly IPuzzlePieces _puzzlePieces = null!;
    [Inject] private readonly IPlacePieceTransaction _placePieceTransaction = null!;
    [Inject] private readonly IPuzzlePiecesFactory _puzzlePiecesFactory = null!;
    [Inject] private readonly IPuzzlePiecesFeederComponent _puzzlePiecesFeederComponent = null!;
    [Inject] private readonly IBoardAnimations _boardAnimations = null!;

    public void Simulate(float targetPercentage) => Async.Run(() => SimulateAsync(targetPercentage));

    private async Task SimulateAsync(float targetPercentage)
    {
        var total = _puzzlePieces.PlacedPieces.Count + _puzzlePieces.AvailablePieces.Count;
        var target = Math.Min(total, (int)(targetPercentage * total / 100));
        for (var idle = 0f; _puzzlePieces.PlacedPieces.Count < target && idle < Patience;)
        {
            List<IPuzzlePieceComponent> waiting = [.. _puzzlePieces.OfferedPieces.Select(_puzzlePiecesFactory.Get).OfType<IPuzzlePieceComponent>()];
            await Async.Delay(SecondsToRise);
            idle = waiting.Count == 0 ? idle + SecondsToRise : 0;
            foreach (var piece in waiting)
                if (piece.Controller.IsInteractive && !piece.Piece.IsPlaced && _puzzlePieces.PlacedPieces.Count < target) Place(piece);
        }
    }

    private void Place(IPuzzlePieceComponent piece)
    {
        _puzzlePiecesFeederComponent.Controller.RemovePiece(piece);
        _placePieceTransaction.PlacePieceStart(piece.Piece);
        _boardAnimations.PlacePieceAnimation(piece);
        _placePieceTransaction.PlacePieceEnd(piece.Piece);
    }
}
