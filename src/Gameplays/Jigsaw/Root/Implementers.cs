using Orvane.ArtScene;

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
    public required IPuzzleProgressPersistenceReader PuzzleProgressPersistenceReader { get; init; }
    public required IPieceFinder PieceFinder { get; init; }
    public required IInstantMode InstantMode { get; init; }
    public required IInputBlocker InputBlocker { get; init; }
    public required IRandomAutoplayerMode RandomAutoplayerMode { get; init; }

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
    private readonly ProgressInfoConnector progressInfo = new(components.PuzzleStateReader);
    private readonly ProgressPersistenceSaverConnector saver = new();
    private readonly ProgressSimulatorConnector simulator = new();
    private readonly SafeAreaChangedConnector safeArea = new(AdditionalTrayHeight);
    private readonly InteractableAreaChangedConnector interactableArea = new(components.GameAreaInput);
    private readonly ElementCountInfoProviderConnector elementCount = new(components.PuzzleStateReader, components.AllPieceIDsProvider);

    [AutoDispose] public AfterFinishedArtPanelProvider AfterFinishedArtPanel { get; } = new(optionsBar);
    [AutoDispose] public GameplayFinishAnimation GameplayFinishAnimation { get; } = new();

    public IRewardMomentNotifier RewardMomentNotifier => rewardMoments;
    public IBackButtonRegistrar BackButtonRegistrar => backButton;
    public IJigsawBehavioursProvider JigsawBehavioursProvider => behaviours;
    public IProgressChangedNotifier ProgressChangedNotifier => progressInfo;
    public IProgressPersistenceSaveRequestHandler ProgressPersistenceSaveRequestHandler => saver;
    public IProgressSimulationRequestHandler ProgressSimulationRequestHandler => simulator;
    public ISafeAreaChangedHandler SafeAreaChangedHandler => safeArea;
    public IInteractableAreaChangeNotifier InteractableAreaChangeNotifier => interactableArea;
    public IElementCountChangeNotifier ElementCountChangeNotifier => elementCount;

    public GameplayDependencies CastToGameplayDependencies() => new(
        new DisabledClueUsageConnector(), new DisabledClueAvailabilityConnector(), rewardMoments, backButton,
        new TextureColorsProvider(components.TopPictureTextureProvider.GetTopPictureTexture), finishedArtActions, progressInfo, saver, simulator,
        safeArea, interactableArea, elementCount, AfterFinishedArtPanel, GameplayFinishAnimation);
}
