using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>The root of the block jigsaw's scene.</summary>
public sealed class BlockJigsawRunner : OrvaneSceneObject, IGameplayBuilder, IGameplayRunner
{
    [Field] private Camera gameplayCamera = null!;
    [Field] private Node navigationOptionSpawnPoint = null!;
    [Inject] private readonly TutorialConfig _tutorialConfig = null!;
    [AutoDispose] private IGameBoardComponent? _gameBoardComponent;
    [AutoDispose] private SafeAreaAdjuster? _safeAreaAdjuster;
    [AutoDispose] private INavigationOptionListUseCase? _navigationOptionListUseCase;
    [AutoDispose] private IShareTextureProvider? _shareTextureProvider;
    [AutoDispose] private AfterFinishedArtPanelProvider? _afterFinishedArtPanelProvider;
    [AutoDispose] private ICameraCenteringFinishAnimationUseCase? _cameraCenteringFinishAnimation;
    [AutoDispose] private GameplayDependencies? dependencies;
    private bool _shouldStartWithTutorial;
    private bool _isArtFinishedBeforeOpened;

    public Task<GameplayDependencies> Build(BuildInfo buildInfo)
    {
        _shouldStartWithTutorial = buildInfo.ShouldRunTutorial && _tutorialConfig.ShouldEnableTutorial;
        _isArtFinishedBeforeOpened = buildInfo.OpenedArtProgressInfo.IsArtFinishedBeforeOpened;

        // The game state reads content and progress, and the feeder the camera, as soon as anybody asks for them.
        GetDependency<IContentProviderSetup>().Initialize(buildInfo.ContentPath);
        GetDependency<IProgressSetUp>().Initialize(buildInfo.ArtID, _isArtFinishedBeforeOpened);
        GetDependency<IGameBoardCameraRigSetup>().Initialize(gameplayCamera);

        var picture = GetDependency<ITopPictureTextureProvider>();
        _safeAreaAdjuster = new SafeAreaAdjuster(gameplayCamera);
        _shareTextureProvider = CreateUseCase<IShareTextureProvider>();
        _shareTextureProvider.SetupGameplayCamera(gameplayCamera, picture.GetTopPictureTexture().Width, picture.GetTopPictureTexture().Height);
        _navigationOptionListUseCase = CreateUseCase<INavigationOptionListUseCase>();
        _navigationOptionListUseCase.Initialize(navigationOptionSpawnPoint, _shareTextureProvider);
        _afterFinishedArtPanelProvider = new AfterFinishedArtPanelProvider(_navigationOptionListUseCase);
        _cameraCenteringFinishAnimation = CreateUseCase<ICameraCenteringFinishAnimationUseCase>();

        var noClue = new DisableClueUsageAndAvailability();
        return Task.FromResult(dependencies = new GameplayDependencies(
            noClue, noClue, GetDependency<IRewardMomentProvider>(), GetDependency<IBackButtonRegistrationRequestsProvider>(),
            new TextureColorsProvider(picture.GetTopPictureTexture), new EmptyFinishedArtActionProvider(), GetDependency<IProgressInfoProvider>(),
            GetDependency<IProgressSaver>(), GetDependency<IProgressSimulator>(), _safeAreaAdjuster, GetDependency<IInteractableAreaProvider>(),
            GetDependency<IElementCountInfoProvider>(), _afterFinishedArtPanelProvider, _cameraCenteringFinishAnimation));
    }

    public void Run()
    {
        _gameBoardComponent = CreateComponent<IGameBoardComponent>();
        var board = _gameBoardComponent.Setup(
            GetDependency<IPuzzleContentStatsProvider>().GetPuzzleBounds(), GetDependency<ILinesTextureContentProvider>().GetLinesTexture());
        var animations = GetDependency<IBoardAnimations>();
        animations.OnBoardChanged += CreateHandler(board.Refresh);
        animations.OnRainEnded += CreateHandler(board.Refresh);
        GetDependency<IPuzzlePieces>().OnPiecePlaced += CreateHandler<IPuzzlePiece>(NotifyRewardMoment);
        Async.Run(Play);
    }

    /// <summary>The game ends before the services of its scene do.</summary>
    public void Unload() => Dispose();

    private void NotifyRewardMoment(IPuzzlePiece piece)
    {
        var slot = GetDependency<IPieceDestinationPositionProvider>().GetFinalPosition(piece.Id);
        GetDependency<IRewardMomentNotifier>().Notify(GetDependency<ICameraRigCoordinatesTranslator>().BoardToScreen(slot).Position);
    }

    private async Task Play()
    {
        using (var game = CreateUseCase<IGameStartUseCase>())
            await Async.WaitFor(game.RunGame(_shouldStartWithTutorial, _isArtFinishedBeforeOpened, _cameraCenteringFinishAnimation!));
        if (!_isArtFinishedBeforeOpened) GetDependency<IProgressInfoProvider>().OnArtFinish.Invoke();
    }
}
