using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

public interface IPieceDroppedUseCase : IDisposable
{
    /// <summary>Places a piece that is near its slot, and flies any other back to the feeder.</summary>
    Task DropPiece(IPuzzlePieceComponent piece);

    /// <summary>Flies it to the feeder, wherever it is.</summary>
    Task SendBack(IPuzzlePieceComponent piece);
}

[AutoRegisterUseCase]
public sealed class PieceDroppedUseCase : OrvaneUseCase, IPieceDroppedUseCase
{
    [Inject] private readonly IPlacePieceTransaction _placePieceTransaction = null!;
    [Inject] private readonly IPuzzlePiecesFeederComponent _puzzlePiecesFeederComponent = null!;
    [Inject] private readonly IBoardAnimations _boardAnimations = null!;
    [Inject] private readonly HapticHintsConfig _config = null!;

    public async Task DropPiece(IPuzzlePieceComponent piece)
    {
        if (BoardPosition.Distance(piece.Controller.FinalBoardPosition, piece.Controller.Position) < PieceSnapper.SnapRadius) Place(piece);
        else await SendBack(piece);
    }

    public async Task SendBack(IPuzzlePieceComponent piece)
    {
        piece.Controller.SetInteractive(false);
        await Async.WaitFor(_boardAnimations.PlayReturnToFeederAnimation(piece, () => _puzzlePiecesFeederComponent.Controller.GetPlace(piece)));
        piece.Controller.DropDown();
        _puzzlePiecesFeederComponent.Controller.ReturnPiece(piece);
        piece.Controller.SetInteractive(true);
    }

    private void Place(IPuzzlePieceComponent piece)
    {
        _placePieceTransaction.PlacePieceStart(piece.Piece);
        _boardAnimations.PlacePieceAnimation(piece);
        _placePieceTransaction.PlacePieceEnd(piece.Piece);
        if (!_config.HapticFeedbackBeforeDroppingPiece) piece.Controller.SnapFeedback();
    }
}
