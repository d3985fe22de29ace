namespace Orvane.Gameplays.BlockJigsaw;

public interface IGameStartUseCase : IDisposable
{
    /// <summary>A whole game: over when the last piece lies, the timelapse has played and the camera is centred.</summary>
    Task RunGame(bool shouldStartWithTutorial, bool wasFinished, ICameraCenteringFinishAnimationUseCase cameraFinishAnimation);
}

[AutoRegisterUseCase]
public sealed class GameStartUseCase : OrvaneUseCase, IGameStartUseCase
{
    [Inject] private readonly IPuzzlePieces _puzzlePieces = null!;
    [Inject] private readonly IGameState _gameState = null!;
    [Inject] private readonly IReplenishAvailablePiecesTransaction _replenishAvailablePiecesTransaction = null!;
    [Inject] private readonly IPlacePieceTransaction _placePieceTransaction = null!;
    [Inject] private readonly IPuzzlePiecesFactory _puzzlePiecesFactory = null!;
    [Inject] private readonly IPuzzlePiecesFeederComponent _puzzlePiecesFeederComponent = null!;
    [Inject] private readonly IBoardAnimations _boardAnimations = null!;
    [Inject] private readonly InitialInputConfig _initialInputConfig = null!;
    [Inject] private readonly IGameplayInputScheme _inputScheme = null!;

    [LogEvent("Gameplay", "GameStart", ["withTutorial"])]
    public OrvaneEventSource<bool> OnGameStart { get; set; } = new();

    public async Task RunGame(bool shouldStartWithTutorial, bool wasFinished, ICameraCenteringFinishAnimationUseCase cameraFinishAnimation)
    {
        await ChooseInputScheme();
        GetDependency<IGameplayDragEvents>().OnDragStarted += CreateHandler<ScreenPosition, ScreenPosition>((start, _) =>
            Async.Run(() => StartDrag(start)));
        _puzzlePieces.OnAvailablePiecesReplenished += CreateAsyncHandler<IReadOnlyList<IPuzzlePiece>>(ReplenishPieces);

        if (_puzzlePieces.PlacedPieces.Count > 0) await RecoverPlacedPieces();
        else StartNewGame(shouldStartWithTutorial);

        if (!wasFinished)
        {
            // The last piece may have been placed before the program ended, or while the others were still falling.
            if (_puzzlePieces.AvailablePieces.Count > 0) await Async.WaitFor(_gameState.OnFinished);
            await Async.WaitFor(_boardAnimations.PlayTimelapse());
        }

        await Async.WaitFor(cameraFinishAnimation.CenterCamera());
    }

    private async Task ChooseInputScheme()
    {
        if (_inputScheme.InputScheme != GameplayInputScheme.Undefined) return;

        if (_initialInputConfig.InitialInputScheme == InitialInputScheme.UserChoice)
        {
            using var choice = CreateUseCase<ISelectInputScheme>();
            await Async.WaitFor(choice.ChooseScheme());
            return;
        }

        var isOneHanded = _initialInputConfig.InitialInputScheme == InitialInputScheme.OneHanded;
        _inputScheme.InputScheme = isOneHanded ? GameplayInputScheme.OneHanded : GameplayInputScheme.TwoHanded;
    }

    private void StartNewGame(bool withTutorial)
    {
        OnGameStart.Invoke(withTutorial);
        var first = Chance.Shared.Of(_puzzlePieces.AvailablePieces);
        if (withTutorial) _placePieceTransaction.PlacePieceWithoutReplenish(first);
        else _placePieceTransaction.PlacePieceStart(first);
        _boardAnimations.PlacePieceAnimation(_puzzlePiecesFactory.Create(first));
        _placePieceTransaction.PlacePieceEnd(first);
        if (withTutorial) Async.Run(Teach);
    }

    private async Task Teach()
    {
        using var tutorial = CreateUseCase<ITutorialFirstPieceUseCase>();
        await Async.WaitFor(tutorial.StartWithTutorialPieces());
    }

    /// <summary>An art that was finished before has all its pieces placed, so its batch is empty.</summary>
    private Task RecoverPlacedPieces()
    {
        var landed = new AsyncTrigger();
        _boardAnimations.PlaceStartPiecesAnimation([.. _puzzlePieces.PlacedPieces.Select(_puzzlePiecesFactory.Create)], landed.Invoke);
        _replenishAvailablePiecesTransaction.ReplenishPieces();
        return Async.WaitFor(landed);
    }

    private Task ReplenishPieces(IReadOnlyList<IPuzzlePiece> pieces) =>
        _puzzlePiecesFeederComponent.Controller.InsertPieces([.. pieces.Select(_puzzlePiecesFactory.Create)]);

    private async Task StartDrag(ScreenPosition start)
    {
        if (!GetDependency<ICameraRigRayCast>().Raycast<IPuzzlePieceComponent>(start, out var piece) || piece.Piece.IsPlaced) return;

        using var drag = CreateUseCase<IPieceDragUseCase>();
        await Async.WaitFor(drag.DragPiece(piece));
    }
}
