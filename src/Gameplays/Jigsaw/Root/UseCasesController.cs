namespace Orvane.Gameplays.Jigsaw;

/// <summary>Says which use cases follow which event. The parts of the jigsaw never call a use case themselves.</summary>
public sealed class UseCasesController(ComponentsImplementers parts, ExternalContractsImplementers contracts, IAppState appState, UseCaseFactory useCases)
    : OrvaneObject
{
    [AutoDispose] private readonly List<TimelapseAnimation> timelapses = [];

    public void ConnectUseCases()
    {
        appState.OnBeginGameplay += CreateHandler(Begin);
        appState.OnPause += CreateHandler(parts.PlayerGameplayRecorder.Upload);
        appState.OnExitGameplay += CreateHandler(Exit);
        ConnectPieces();
        ConnectCamera();
        ConnectDeveloperModes();

        parts.GameAreaInput.OnInteractableAreaChanged += CreateHandler<Rect>(contracts.InteractableAreaChangeNotifier.Notify);
        contracts.SafeAreaChangedHandler.OnSafeAreaChanged += CreateHandler<Rect>(parts.FitToSafeAreaController.FitToSafeArea);
        contracts.ProgressPersistenceSaveRequestHandler.OnSaveRequested += CreateHandler(SaveRequested);
        contracts.ProgressSimulationRequestHandler.OnProgressSimulationRequested += CreateHandler<float>(useCases.CreateProgressSimulationRequested()
            .Execute);
    }

    private void ConnectPieces()
    {
        parts.Scroll.OnPieceExtracted += CreateHandler<PieceID, Vector2>(useCases.PieceExtractedFromScrollToBoard.Execute);
        parts.InteractablePieceOnBoard.OnPieceDropped += CreateHandler<PieceID, Vector3, Vector3>(useCases.PieceDroppedOnBoard.Execute);
        parts.InteractablePieceOnBoard.OnPieceMovedOutOfGameArea += CreateHandler<PieceID, Vector3,
            Vector3>(useCases.CreateReturningPieceToScroll().Execute);
        parts.PuzzleStateReader.OnPiecePlacedInSlot +=
            CreateHandler<PieceID>(piece =>
                useCases.PremiumShapeAnimation.Execute(piece, parts.PuzzleStateReader.GetAllFinishedPieces(), isInstant: false));
    }

    private void ConnectCamera()
    {
        var (zoomChanged, hideScroll) = (useCases.CreateGameViewZoomedChanged(), useCases.CreateHideScrollOnInstantMode());
        parts.Camera.OnZoomChanged += CreateHandler<float>(_ =>
        {
            zoomChanged.Execute();
            hideScroll.Execute();
        });
        parts.Camera.OnTappedOnScreen += CreateHandler<Vector3>(useCases.CreateTappedOnScreenWhileZoomedOut().Execute);
        parts.Camera.OnTappedOnScreen += CreateHandler<Vector3>(useCases.CreatePlaceSlotInInstantMode().Execute);
        parts.Camera.OnPinch += CreateHandler<Vector3>(useCases.CreateFirstPinchZoom().Execute);
        parts.Camera.OnMaxZoomOut += CreateHandler(() => AddTimelapse().Execute());
    }

    private void ConnectDeveloperModes()
    {
        var autoplayer = useCases.CreateAutoplayerStarter();
        parts.Scheduler.OnStopped += CreateHandler(() =>
        {
            // A run may end between taking a piece and dropping it.
            if (parts.InteractablePieceOnBoard.IsHolding) parts.InteractablePieceOnBoard.GameAreaInputHandler.OnDraggedOutOfArea();
            autoplayer.Release();
        });
        parts.InputBlocker.OnStopClicked += CreateHandler(autoplayer.Stop);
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

        var recorder = parts.PlayerGameplayRecorder;
        recorder.Upload();
        recorder.Start();
        recorder.RegisterForRecordCameraViewport(parts.Camera.GetViewport);
        recorder.RegisterForRecordScrollPosition(parts.Scroll.GetPosition);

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
            SaveRequested();
        }

        parts.PlayerGameplayRecorder.Upload();
        parts.PlayerGameplayRecorder.UnregisterAllFromRecord();
    }

    private void SaveRequested() => parts.PuzzleProgressPersistenceSaver.Save(parts.PuzzleStateReader.GetAllFinishedPieces());

    private TimelapseAnimation AddTimelapse()
    {
        timelapses.Add(useCases.CreateTimelapseAnimation());
        return timelapses[^1];
    }
}
