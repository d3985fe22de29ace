namespace Orvane.Gameplays.Jigsaw;

/// <summary>Gives each use case the parts that it needs. Those that report to analytics exist once, and go with the factory.</summary>
public sealed class UseCaseFactory : OrvaneObject
{
    [Inject] private readonly IHapticPlayer _hapticPlayer = null!;
    private readonly ComponentsImplementers parts;
    private readonly ExternalContractsImplementers contracts;

    public UseCaseFactory(ComponentsImplementers components, ExternalContractsImplementers externalContracts)
    {
        (parts, contracts) = (components, externalContracts);
        var docking = new DockingPieceIntoSlot(parts.AnimatedPieceOnBoard, parts.Scroll, parts.GameAreaInput, CreatePieceFinished(), _hapticPlayer);
        PieceDroppedOnBoard = new(parts.SlotPositionProvider, docking, CreateReturningPieceToScroll(), parts.PlayerGameplayRecorder,
            contracts.ElementCountChangeNotifier);
        PieceExtractedFromScrollToBoard = new(parts.InteractablePieceOnBoard, parts.GameAreaInput, parts.PlayerGameplayRecorder);
        PremiumShapeAnimation = new(parts.PremiumShapeProvider, parts.PremiumOutlineProvider, parts.PathAnimator, contracts.JigsawBehavioursProvider);
    }

    [AutoDispose] public PieceDroppedOnBoard PieceDroppedOnBoard { get; }
    [AutoDispose] public PieceExtractedFromScrollToBoard PieceExtractedFromScrollToBoard { get; }
    [AutoDispose] public PremiumShapeAnimation PremiumShapeAnimation { get; }

    private OpenSlots OpenSlots => new(parts.AllPieceIDsProvider, parts.PuzzleStateReader, parts.LabelPositionProvider);

    public BeginGameplay CreateBeginGameplay() => new(parts.Camera, contracts.BackButtonRegistrar, CreateAllPiecesUsed());
    public ReturningPieceToScroll CreateReturningPieceToScroll() => new(parts.Scroll, parts.GameAreaInput, parts.AnimatedPieceOnBoard);
    public GameViewZoomedChanged CreateGameViewZoomedChanged() => new(parts.Scroll, parts.Camera);
    public TappedOnScreenWhileZoomedOut CreateTappedOnScreenWhileZoomedOut() => new(OpenSlots, parts.Camera, parts.Scroll, parts.PieceFinder);
    public PinchCenteringScrollBehaviour CreateFirstPinchZoom() => new(OpenSlots, parts.Scroll, parts.PieceFinder);
    public PieceHiddenInInstantMode CreatePieceHiddenInInstantMode() => new(parts.FinishedPiecesRepresentation, parts.Ground);
    public HideScrollOnInstantMode CreateHideScrollOnInstantMode() => new(parts.InstantMode, parts.Scroll);
    public AutoplayerStarter CreateAutoplayerStarter() => new(parts.Scheduler, parts.InputBlocker, parts.Scroll);

    public ProgressSimulationRequested CreateProgressSimulationRequested() =>
        new(parts.PuzzleStateReader, parts.AllPieceIDsProvider, CreatePieceFinished(), parts.Scroll);

    public PlaceSlotInInstantMode CreatePlaceSlotInInstantMode() =>
        new(parts.InstantMode, parts.Ground, OpenSlots, parts.FinishedPiecesRepresentation, parts.PieceFinder);

    public TimelapseAnimation CreateTimelapseAnimation() =>
        new(parts.FinishedPiecesRepresentation, parts.PuzzleStateReader, PremiumShapeAnimation, parts.Ground, parts.Camera);

    public InstantModeToggled CreateInstantModeToggled() =>
        new(parts.InstantMode, parts.Camera, parts.Scroll, CreatePieceFinished(), parts.SlotPositionProvider, parts.PuzzleStateReader);

    public GameplayAnalyticsAutoplayer CreateAnalyticsAutoplayer() =>
        new(CreateCommands(), contracts.JigsawBehavioursProvider, CreateAutoplayerStarter(), parts.PuzzleStateReader);

    public PlayRandomAutoplayerMode CreateRandomAutoplayerModeWithSeed() => new(CreateCommands(), OpenSlots, CreateAutoplayerStarter());

    public AutoplayerCommands CreateCommands() => new(parts, PieceExtractedFromScrollToBoard);

    private PieceFinished CreatePieceFinished() => new(parts, contracts.ProgressChangedNotifier, contracts.RewardMomentNotifier, CreateAllPiecesUsed());
    private AllPiecesUsed CreateAllPiecesUsed() => new(parts.Scroll, parts.PuzzleStateReader);
}
