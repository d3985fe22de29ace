using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>The root of the block jigsaw's scene.</summary>
public sealed class BlockJigsawRunner : OrvaneSceneObject, IGameplayBuilder, IGameplayRunner, ISafeAreaAdjuster
{
    /// <summary>What the board has around the picture.</summary>
    private const float Rim = 0.12f;

    /// <summary>As the template of the buttons has them, in pixels.</summary>
    private const float HeightOfButtons = 252, WidthForButtonsBeside = 2900;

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
    private bool hasNewShape;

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
        _cameraCenteringFinishAnimation.FindEnd = FindFinishedView;

        var noClue = new DisableClueUsageAndAvailability();
        return Task.FromResult(dependencies = new GameplayDependencies(
            noClue, noClue, GetDependency<IRewardMomentProvider>(), GetDependency<IBackButtonRegistrationRequestsProvider>(),
            new TextureColorsProvider(picture.GetTopPictureTexture), new EmptyFinishedArtActionProvider(), GetDependency<IProgressInfoProvider>(),
            GetDependency<IProgressSaver>(), GetDependency<IProgressSimulator>(), this, GetDependency<IInteractableAreaProvider>(),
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
        Screen.Changed += FitToScreen;
        Async.Run(Play);
    }

    /// <summary>Once a finished picture is open again, nothing needs room for blocks, whatever window or banner comes.</summary>
    public void AdjustToRect(SafeAreaInfo safeAreaInfo)
    {
        if (!_isArtFinishedBeforeOpened || _gameBoardComponent is null) _safeAreaAdjuster!.AdjustToRect(safeAreaInfo);
    }

    /// <summary>The game ends before the services of its scene do.</summary>
    public void Unload() => Dispose();

    protected override void OnDispose()
    {
        Screen.Changed -= FitToScreen;
        base.OnDispose();
    }

    /// <summary>While it is played, the art scene has the board fitted.</summary>
    private void FitToScreen()
    {
        if (!_isArtFinishedBeforeOpened && !GetDependency<IProgressInfoProvider>().IsFinished()) return;

        hasNewShape = true;
        // During the timelapse the camera still looks at it aslant.
        var (view, forward) = (FindFinishedView()!.Value, gameplayCamera.Node.Forward);
        GetDependency<ICameraManipulator>().Move(new BoardPosition(0, view.y, 0) + new BoardVector(forward * (view.h / forward.Y)));
    }

    /// <summary>From there the whole finished picture is seen, above the buttons where these lie in the middle. A phone that stays one keeps its height.</summary>
    private BoardPosition? FindFinishedView()
    {
        if (Screen.Width <= 0.8f * Screen.Height && !hasNewShape) return null;

        var size = GetDependency<IPuzzleContentStatsProvider>().GetPuzzleBounds().Size + new Vector3(2 * Rim);
        var below = Screen.Width < WidthForButtonsBeside ? HeightOfButtons / Screen.Height : 0;
        var seen = Math.Max(size.Z / (1 - below), size.X / gameplayCamera.Aspect);
        return new BoardPosition(0, -seen * below / 2, seen / 2 / MathF.Tan(float.DegreesToRadians(gameplayCamera.FieldOfView / 2)));
    }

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
