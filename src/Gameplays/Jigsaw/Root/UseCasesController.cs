namespace Orvane.Gameplays.Jigsaw;

/// <summary>Says which use cases follow which event. The parts of the jigsaw never call a use case themselves.</summary>
public sealed class UseCasesController(ComponentsImplementers parts, ExternalContractsImplementers contracts, IAppState appState, UseCaseFactory useCases)
    : OrvaneObject
{
    [AutoDispose] private readonly List<TimelapseAnimation> timelapses = [];

    public void ConnectUseCases()
    {
        appState.OnBeginGameplay += CreateHandler(Begin);
        appState.OnPause += CreateHandler(useCases.CreatePlayerGameplayRecorderUploadRecords().Execute);
        appState.OnExitGameplay += CreateHandler(Exit);
        ConnectPieces();
        ConnectCamera();
        ConnectDeveloperModes();

        parts.GameAreaInput.OnInteractableAreaChanged += CreateHandler<Rect>(useCases.CreateInteractableAreaChanged().Execute);
        contracts.SafeAreaChangedHandler.OnSafeAreaChanged += CreateHandler<Rect>(useCases.CreateSafeAreaChanged().Execute);
        contracts.ProgressPersistenceSaveRequestHandler.OnSaveRequested += CreateHandler(useCases.CreateSaveRequested().Execute);
        contracts.ProgressSimulationRequestHandler.OnProgressSimulationRequested +=
            CreateHandler<float>(useCases.CreateProgressSimulationRequested().Execute);
    }

    private void ConnectPieces()
    {
        var (hand, state) = (parts.InteractablePieceOnBoard, parts.PuzzleStateReader);
        parts.Scroll.OnPieceExtracted += CreateHandler<PieceID, Vector2>(useCases.CreatePieceExtractedFromScrollToBoard().Execute);
        hand.OnPieceDropped += CreateHandler<PieceID, Vector3, Vector3>(useCases.CreatePieceDroppedOnBoard().Execute);
        hand.OnPieceMovedOutOfGameArea += CreateHandler<PieceID, Vector3, Vector3>(useCases.CreatePieceMovedOutOfGameArea().Execute);
        var backButton = useCases.CreatePuttingPieceBackOnBack();
        parts.Scroll.OnPieceExtracted += CreateHandler<PieceID, Vector2>((_, _) => backButton.OnTaken());
        hand.OnPieceDropped += CreateHandler<PieceID, Vector3, Vector3>((_, _, _) => backButton.OnGone());
        hand.OnPieceMovedOutOfGameArea += CreateHandler<PieceID, Vector3, Vector3>((_, _, _) => backButton.OnGone());
        state.OnPiecePlacedInSlot +=
            CreateHandler<PieceID>(piece => useCases.CreatePremiumShapeAnimation().Execute(piece, state.GetAllFinishedPieces(), isInstant: false));
    }

    private void ConnectCamera()
    {
        var (zoomChanged, hideScroll) = (useCases.CreateGameViewZoomedChanged(), useCases.CreateHideScrollOnInstantMode());
        parts.Camera.OnZoomChanged += CreateHandler<float>(_ =>
        {
            zoomChanged.Execute();
            hideScroll.Execute();
        });
        var tapped = useCases.CreateTappedOnScreenWhileZoomedOut();
        parts.Camera.OnTappedOnScreen += CreateHandler<Vector3>(position =>
        {
            if (!parts.InstantMode.IsEnabled) tapped.Execute(position);
        });
        parts.Camera.OnTappedOnScreen += CreateHandler<Vector3>(useCases.CreatePlaceSlotInInstantMode().Execute);
        parts.Camera.OnPinch += CreateHandler<Vector3>(useCases.CreateFirstPinchZoom().Execute);
        parts.Camera.OnMaxZoomOut += CreateHandler(() =>
        {
            if (!timelapses.Exists(static timelapse => timelapse.IsRunning)) AddTimelapse().Execute();
        });
    }

    private void ConnectDeveloperModes()
    {
        parts.Scheduler.OnStopped += CreateHandler(useCases.CreateAutoplayerStopped().Execute);
        parts.InputBlocker.OnStopClicked += CreateHandler(useCases.CreateStopScheduler().Execute);
        parts.RandomAutoplayerMode.OnPlayRandom += CreateHandler<Dictionary<RandomValues, int>>(useCases.CreateRandomAutoplayerModeWithSeed().Execute);
        parts.InstantMode.OnPieceHidden += CreateHandler<PieceID>(useCases.CreatePieceHiddenInInstantMode().Execute);
        parts.InstantMode.OnStateToggled += CreateHandler<bool>(isOn =>
        {
            useCases.CreateInstantModeToggled().Execute(isOn);
            useCases.CreateHideScrollOnInstantMode().Execute();
        });
    }

    private void Begin()
    {
        useCases.CreateBeginGameplay().Execute();
        useCases.CreatePlayerGameplayRecorderStart().Execute();

        var timelapse = AddTimelapse();
        timelapse.OnAnimationFinished += CreateHandler(contracts.GameplayFinishAnimation.OnAnimationFinished);
        timelapse.Execute();
        useCases.CreateAnalyticsAutoplayer().Execute();
    }

    private void Exit()
    {
        // The scene around has saved for the last time before the pieces of instant mode came to count.
        if (parts.InstantMode.IsEnabled)
        {
            useCases.CreateInstantModeToggled().Execute(isOn: false);
            useCases.CreateSaveRequested().Execute();
        }

        useCases.CreatePlayerGameplayRecorderUploadRecords().Execute();
        useCases.CreatePlayerGameplayRecorderStop().Execute();
    }

    private TimelapseAnimation AddTimelapse()
    {
        timelapses.Add(useCases.CreateTimelapseAnimation());
        return timelapses[^1];
    }
}
