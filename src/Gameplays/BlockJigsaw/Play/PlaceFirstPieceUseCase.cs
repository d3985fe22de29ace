namespace Orvane.Gameplays.BlockJigsaw;

public interface IPlaceFirstPieceUseCase : IDisposable
{
    /// <summary>Any piece; the first batch is drawn around it.</summary>
    void PlaceFirstPiece();
}

[AutoRegisterUseCase]
public sealed class PlaceFirstPieceUseCase : OrvaneUseCase, IPlaceFirstPieceUseCase
{
    [Inject] private readonly IPuzzlePieces _puzzlePieces = null!;
    [Inject] private readonly IPuzzlePiecesFactory _puzzlePiecesFactory = null!;
    [Inject] private readonly IPlacePieceTransaction _placePieceTransaction = null!;
    [Inject] private readonly IBoardAnimations _boardAnimations = null!;

    public void PlaceFirstPiece()
    {
        var first = _puzzlePiecesFactory.Create(Chance.Shared.Of(_puzzlePieces.AvailablePieces));
        _placePieceTransaction.PlacePieceStart(first.Piece);
        _boardAnimations.PlacePieceAnimation(first);
        _placePieceTransaction.PlacePieceEnd(first.Piece);
    }
}
