using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

public interface ITutorialFirstPieceUseCase : IDisposable
{
    [LogEvent("Gameplay", "TutorialStarted")]
    OrvaneEventSource OnTutorialStarted { get; set; }

    [LogEvent("Gameplay", "TutorialFinished")]
    OrvaneEventSource OnTutorialFinished { get; set; }

    /// <summary>Places a first piece unless one lies from the last time, and offers the batch round it one by one, each with its ghost in the slot and a hand that shows the way.</summary>
    Task StartWithTutorialPieces();
}

[AutoRegisterUseCase]
public sealed class TutorialFirstPieceUseCase : OrvaneUseCase, ITutorialFirstPieceUseCase
{
    [Inject] private readonly IPuzzlePieces _puzzlePieces = null!;
    [Inject] private readonly IPuzzlePiecesFactory _puzzlePiecesFactory = null!;
    [Inject] private readonly IPuzzlePiecesFeederComponent _puzzlePiecesFeederComponent = null!;
    [Inject] private readonly IGameplayDragEvents _gameplayDragEvents = null!;
    [Inject] private readonly IPlacePieceTransaction _placePieceTransaction = null!;
    [Inject] private readonly IBoardAnimations _boardAnimations = null!;

    public OrvaneEventSource OnTutorialStarted { get; set; } = new();
    public OrvaneEventSource OnTutorialFinished { get; set; } = new();

    public async Task StartWithTutorialPieces()
    {
        if (_puzzlePieces.PlacedPieces is not [var first, ..])
        {
            first = Chance.Shared.Of(_puzzlePieces.AvailablePieces);
            _placePieceTransaction.PlacePieceWithoutReplenish(first);
        }

        _ = _boardAnimations.PlacePieceAnimation(_puzzlePiecesFactory.Create(first));
        _placePieceTransaction.PlacePieceEnd(first);

        using var batches = CreateUseCase<INextBatchOfPiecesProvider>();
        var batch = batches.GetNextBatchOfPieces(GameStateManager.BatchSize);
        _puzzlePieces.AddAvailablePieces(batch);
        OnTutorialStarted.Invoke();

        using var hand = CreateUseCase<ITutorialHandAnimationUseCase>();
        _gameplayDragEvents.OnDragStarted += CreateHandler<ScreenPosition, ScreenPosition>((_, _) => hand.Abort());
        foreach (var piece in batch)
        {
            var component = _puzzlePiecesFactory.Create(piece);
            using var ghost = _puzzlePiecesFactory.CreateTutorialGhostPiece(piece);
            await Async.WaitFor(_puzzlePiecesFeederComponent.Controller.InsertPieces([component]));
            hand.Start(component);
            if (!piece.IsPlaced) await Async.WaitFor(_puzzlePieces.OnPiecePlaced);
        }

        ReleaseAllHandlers();
        OnTutorialFinished.Invoke();
    }
}

public interface ITutorialHandAnimationUseCase : IDisposable
{
    void Start(IPuzzlePieceComponent piece);
    void Abort();
}

[AutoRegisterUseCase]
public sealed class TutorialHandAnimationUseCase : OrvaneUseCase, ITutorialHandAnimationUseCase
{
    private const float END_POSITION_RATIO_ONE_HANDED = 0.7f, END_POSITION_RATIO_TWO_HANDED = 1;

    [Inject] private readonly IGameplayInputScheme _gameplayInputScheme = null!;
    [Inject] private readonly IPuzzlePiecesFeederComponent _puzzlePiecesFeederComponent = null!;
    [Inject] private readonly ICameraRigCoordinatesTranslator _translator = null!;
    [Inject] private readonly IBoardZoom _zoom = null!;
    [AutoDispose] private readonly IHandPointer _controller;
    private IPuzzlePieceComponent? shown;

    public TutorialHandAnimationUseCase()
    {
        _controller = GetDependency<IControllersProvider>().Create<IHandPointer>();
        Async.Run(_controller.Show);
        // Whoever has not found the place is shown it again.
        _puzzlePiecesFeederComponent.Controller.OnPieceReturned += CreateHandler(StartAgain);
        _puzzlePiecesFeederComponent.Controller.OnFeederMoved += CreateHandler(StartAgain);
    }

    public void Start(IPuzzlePieceComponent piece)
    {
        Abort();
        shown = piece;
        var (from, slot) = (_translator.BoardToScreen(piece.Controller.Position), _translator.BoardToScreen(piece.Controller.FinalBoardPosition));
        var (ratio, hover) = _gameplayInputScheme.InputScheme == GameplayInputScheme.OneHanded && !Input.IsMouse
            ? (END_POSITION_RATIO_ONE_HANDED, 0.1f)
            : (END_POSITION_RATIO_TWO_HANDED, 0.6f);
        _controller.MoveHandLoop(new Vector3(from.Position, 0), new Vector3(slot.x, float.Lerp(from.y, slot.y, ratio), 0), duration: 1, hover);
    }

    public void Abort() => _controller.Hide();

    private void StartAgain()
    {
        if (shown is not null && !_zoom.IsBlockInHand) Start(shown);
    }
}
