namespace Orvane.Gameplays.Jigsaw;

/// <summary>Gives each use case the parts that it needs. Those that report to analytics exist once, and go with the factory.</summary>
public sealed class UseCaseFactory(ComponentsImplementers parts, ExternalContractsImplementers contracts) : OrvaneObject
{
    [AutoDispose] private readonly ScenarioFactory scenarios = new(parts, contracts);
    [AutoDispose] private PieceDroppedOnBoard? pieceDropped;
    [AutoDispose] private PieceExtractedFromScrollToBoard? pieceExtracted;

    private OpenSlots OpenSlots => new(parts.AllPieceIDsProvider, parts.PuzzleStateReader, parts.LabelPositionProvider);

    public BeginGameplay CreateBeginGameplay() => new(parts.Camera, contracts.BackButtonRegistrar, scenarios.CreateAllPiecesUsed());
    public PuttingPieceBackOnBack CreatePuttingPieceBackOnBack() => new(contracts.BackButtonRegistrar, parts.InteractablePieceOnBoard);
    public PieceMovedOutOfGameArea CreatePieceMovedOutOfGameArea() => new(scenarios.CreateReturningPieceToScroll());
    public PremiumShapeAnimation CreatePremiumShapeAnimation() => scenarios.CreatePremiumShapeAnimation();
    public SafeAreaChanged CreateSafeAreaChanged() => new(parts.FitToSafeAreaController);
    public InteractableAreaChanged CreateInteractableAreaChanged() => new(contracts.InteractableAreaChangeNotifier);
    public SaveRequested CreateSaveRequested() => new(parts.PuzzleStateReader, parts.PuzzleProgressPersistenceSaver);
    public GameViewZoomedChanged CreateGameViewZoomedChanged() => new(parts.Scroll, parts.Camera);
    public TappedOnScreenWhileZoomedOut CreateTappedOnScreenWhileZoomedOut() =>
        new(OpenSlots, parts.Camera, parts.Scroll, parts.PieceFinder, parts.ContentStatsProvider, parts.AllPieceIDsProvider);
    public PinchCenteringScrollBehaviour CreateFirstPinchZoom() => new(OpenSlots, parts.Scroll, parts.PieceFinder);
    public PieceHiddenInInstantMode CreatePieceHiddenInInstantMode() => new(parts.FinishedPiecesRepresentation, parts.Ground);
    public HideScrollOnInstantMode CreateHideScrollOnInstantMode() => new(parts.InstantMode, parts.Scroll);
    public PlayerGameplayRecorderStart CreatePlayerGameplayRecorderStart() => new(parts.PlayerGameplayRecorder, parts.Camera, parts.Scroll);
    public PlayerGameplayRecorderUploadRecords CreatePlayerGameplayRecorderUploadRecords() => new(parts.PlayerGameplayRecorder);
    public PlayerGameplayRecorderStop CreatePlayerGameplayRecorderStop() => new(parts.PlayerGameplayRecorder);
    public AutoplayerStopped CreateAutoplayerStopped() => new(parts.InputBlocker, parts.InteractablePieceOnBoard);
    public StopScheduler CreateStopScheduler() => new(parts.Scheduler, CreateAutoplayerStopped());

    public PieceDroppedOnBoard CreatePieceDroppedOnBoard() => pieceDropped ??= new(
        parts.SlotPositionProvider, scenarios.CreateDockingPieceIntoSlot(), scenarios.CreateReturningPieceToScroll(), parts.PlayerGameplayRecorder,
        contracts.ElementCountChangeNotifier);

    public PieceExtractedFromScrollToBoard CreatePieceExtractedFromScrollToBoard() =>
        pieceExtracted ??= new(parts.InteractablePieceOnBoard, parts.GameAreaInput, parts.PlayerGameplayRecorder);

    public ProgressSimulationRequested CreateProgressSimulationRequested() =>
        new(parts.PuzzleStateReader, parts.AllPieceIDsProvider, scenarios.CreatePieceFinished(), parts.Scroll);

    public PlaceSlotInInstantMode CreatePlaceSlotInInstantMode() =>
        new(parts.InstantMode, parts.Ground, OpenSlots, parts.FinishedPiecesRepresentation, parts.PieceFinder);

    public TimelapseAnimation CreateTimelapseAnimation() =>
        new(parts.FinishedPiecesRepresentation, parts.PuzzleStateReader, scenarios.CreatePremiumShapeAnimation(), parts.Ground, parts.Camera);

    public InstantModeToggled CreateInstantModeToggled() =>
        new(parts.InstantMode, parts.Camera, parts.Scroll, scenarios.CreatePieceFinished(), parts.SlotPositionProvider, parts.PuzzleStateReader);

    public GameplayAnalyticsAutoplayer CreateAnalyticsAutoplayer() => new(
        AnalyticsCommandListProviderFactory.Create(parts, contracts, this), parts.Scroll, contracts.JigsawBehavioursProvider,
        scenarios.CreateAutoplayerStarter(), parts.PuzzleStateReader);

    public PlayRandomAutoplayerMode CreateRandomAutoplayerModeWithSeed() =>
        new(new RandomCommandListProviderFactory(parts, CreatePieceExtractedFromScrollToBoard()), parts.Scroll, scenarios.CreateAutoplayerStarter());
}
