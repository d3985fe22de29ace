namespace Orvane.Gameplays.BlockJigsaw;

public interface IReplenishPiecesUseCase : IDisposable
{
    /// <summary>Over when the new batch has risen into the feeder.</summary>
    Task ReplenishPieces(IEnumerable<IPuzzlePiece> pieces);
}

[AutoRegisterUseCase]
public sealed class ReplenishPiecesUseCase : OrvaneUseCase, IReplenishPiecesUseCase
{
    [Inject] private readonly IPuzzlePiecesFactory _puzzlePiecesFactory = null!;
    [Inject] private readonly IPuzzlePiecesFeederComponent _puzzlePiecesFeederComponent = null!;

    public Task ReplenishPieces(IEnumerable<IPuzzlePiece> pieces) =>
        _puzzlePiecesFeederComponent.Controller.InsertPieces([.. pieces.Select(_puzzlePiecesFactory.Create)]);
}
