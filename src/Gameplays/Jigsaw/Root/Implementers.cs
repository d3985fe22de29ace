namespace Orvane.Gameplays.Jigsaw;

/// <summary>The parts of an open jigsaw, as the use cases see them.</summary>
public sealed record ComponentsImplementers
{
    public required IInteractablePieceOnBoard InteractablePieceOnBoard { get; init; }
    public required IScroll Scroll { get; init; }
    public required IAnimatedPieceOnBoard AnimatedPieceOnBoard { get; init; }
    public required IGameAreaInput GameAreaInput { get; init; }
    public required IGround Ground { get; init; }
    public required ILabelsOnGround LabelsOnGround { get; init; }
    public required IFinishedPiecesRepresentation FinishedPiecesRepresentation { get; init; }
    public required IPuzzleStateReader PuzzleStateReader { get; init; }
    public required IPuzzleStateModifier PuzzleStateModifier { get; init; }
    public required IPuzzleProgressPersistenceSaver PuzzleProgressPersistenceSaver { get; init; }
    public required ICamera Camera { get; init; }
    public required IFitToSafeArea FitToSafeAreaController { get; init; }
    public required IPlayerGameplayRecorder PlayerGameplayRecorder { get; init; }
    public required IPathAnimator PathAnimator { get; init; }
    public required ISchedulerController Scheduler { get; init; }
    public IPieceFinder PieceFinder { get; } = new PieceFinder();
    public IInstantMode InstantMode { get; } = new InstantModeController();
    public IInputBlocker InputBlocker { get; } = new InputBlocker();
    public IRandomAutoplayerMode RandomAutoplayerMode { get; } = new RandomAutoplayerMode();

    public required BasicContentDataProvider Content { private get; init; }
    public ISlotPositionProvider SlotPositionProvider => Content;
    public ILabelOnGroundPositionProvider LabelPositionProvider => Content;
    public IAllPieceIDsProvider AllPieceIDsProvider => Content;
    public IPremiumShapeProvider PremiumShapeProvider => Content;
    public IPremiumOutlineProvider PremiumOutlineProvider => Content;
    public ITopPictureProvider TopPictureTextureProvider => Content;
    public IContentStatsProvider ContentStatsProvider => Content;
}

/// <summary>What stands between the jigsaw and the scene around it.</summary>
public sealed class ExternalContractsImplementers(
    ComponentsImplementers components, IJigsawBehavioursProvider behaviours, INavigationOptionListUseCase optionsBar)
    : OrvaneObject
{
    // The share of the screen's height that the tray keeps clear of the lower edge when no banner lies there.
    private const float AdditionalTrayHeight = 0.05f;

    [AutoDispose] private readonly RewardMomentConnector rewardMoments = new();
    [AutoDispose] private readonly BackButtonRegistrationRequestsProvider backButton = new();
    [AutoDispose] private readonly FinishedArtActionsConnector finishedArtActions = new(components.Camera);
    [AutoDispose] private readonly AfterFinishedArtPanelProvider afterFinishedArtPanel = new(optionsBar);

    [AutoDispose] public GameplayFinishAnimation GameplayFinishAnimation { get; } = new();

    public IRewardMomentNotifier RewardMomentNotifier => rewardMoments;
    public IBackButtonRegistrar BackButtonRegistrar => backButton;
    public IJigsawBehavioursProvider JigsawBehavioursProvider => behaviours;
    public ProgressInfoConnector ProgressChangedNotifier { get; } = new(components.PuzzleStateReader);
    public ProgressPersistenceSaverConnector ProgressPersistenceSaveRequestHandler { get; } = new();
    public ProgressSimulatorConnector ProgressSimulationRequestHandler { get; } = new();
    public SafeAreaChangedConnector SafeAreaChangedHandler { get; } = new(AdditionalTrayHeight);
    public InteractableAreaChangedConnector InteractableAreaChangeNotifier { get; } = new(components.GameAreaInput);
    public ElementCountInfoProviderConnector ElementCountChangeNotifier { get; } = new(components.PuzzleStateReader, components.AllPieceIDsProvider);

    public GameplayDependencies CastToGameplayDependencies()
    {
        var noClue = new DisableClueUsageAndAvailability();
        return new GameplayDependencies(
            noClue, noClue, rewardMoments, backButton, new TextureColorsProvider(components.TopPictureTextureProvider.GetTopPictureTexture),
            finishedArtActions, ProgressChangedNotifier, ProgressPersistenceSaveRequestHandler, ProgressSimulationRequestHandler,
            SafeAreaChangedHandler, InteractableAreaChangeNotifier, ElementCountChangeNotifier, afterFinishedArtPanel, GameplayFinishAnimation);
    }
}
