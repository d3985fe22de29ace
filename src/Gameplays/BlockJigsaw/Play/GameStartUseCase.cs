using Orvane.ArtScene;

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
    [Inject] private readonly InitialInputConfig _initialInputConfig = null!;
    [Inject] private readonly IGameplayInputScheme _inputScheme = null!;
    [Inject] private readonly IBoardZoom _zoom = null!;

    [LogEvent("Gameplay", "GameStart", ["withTutorial"])]
    public OrvaneEventSource<bool> OnGameStart { get; set; } = new();

    public async Task RunGame(bool shouldStartWithTutorial, bool wasFinished, ICameraCenteringFinishAnimationUseCase cameraFinishAnimation)
    {
        await ChooseInputScheme();
        _zoom.IsEnabled = !wasFinished;
        GetDependency<IGameplayDragEvents>().OnDragStarted += CreateHandler<ScreenPosition, ScreenPosition>((start, _) =>
            Async.Run(() => StartDrag(start)));
        _puzzlePieces.OnAvailablePiecesReplenished += CreateAsyncHandler<IReadOnlyList<IPuzzlePiece>>(ReplenishPieces);

        // The first piece of a lesson was laid by the game itself.
        if (wasFinished || _puzzlePieces.PlacedPieces.Count > (shouldStartWithTutorial ? 1 : 0)) await Recover(wasFinished);
        else StartNewGame(shouldStartWithTutorial);

        if (!wasFinished)
        {
            // The last piece may have been placed before the program ended, or while the others were still falling.
            if (_puzzlePieces.AvailablePieces.Count > 0) await Async.WaitFor(_gameState.OnFinished);
            _zoom.IsEnabled = false;
            await Async.WaitFor(_zoom.ShowAll());
            using var timelapse = CreateUseCase<ITimeLapseUseCase>();
            await Async.WaitFor(timelapse.PlayTimelapse());
        }

        await Async.WaitFor(cameraFinishAnimation.CenterCamera());
    }

    private async Task ChooseInputScheme()
    {
        if (_inputScheme.InputScheme != GameplayInputScheme.Undefined) return;

        if (_initialInputConfig.InitialInputScheme == InitialInputScheme.UserChoice)
        {
            // Whoever plays with a mouse holds no phone.
            if (Input.IsMouse) return;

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
        if (withTutorial)
        {
            Async.Run(Teach);
            return;
        }

        using var first = CreateUseCase<IPlaceFirstPieceUseCase>();
        first.PlaceFirstPiece();
    }

    private async Task Teach()
    {
        using var tutorial = CreateUseCase<ITutorialFirstPieceUseCase>();
        await Async.WaitFor(tutorial.StartWithTutorialPieces());
    }

    private async Task Recover(bool wasFinished)
    {
        var landed = new AsyncTrigger();
        using var progress = CreateUseCase<IRecoverProgress>();
        if (wasFinished) progress.RecoverFinishedProgress(landed.Invoke);
        else progress.RecoverPlacedPieces(landed.Invoke);
        await Async.WaitFor(landed);
    }

    private async Task ReplenishPieces(IReadOnlyList<IPuzzlePiece> pieces)
    {
        using var replenishment = CreateUseCase<IReplenishPiecesUseCase>();
        await Async.WaitFor(replenishment.ReplenishPieces(pieces));
    }

    private async Task StartDrag(ScreenPosition start)
    {
        using var drag = CreateUseCase<IScreenDragUseCase>();
        await Async.WaitFor(drag.StartDrag(start));
    }
}
