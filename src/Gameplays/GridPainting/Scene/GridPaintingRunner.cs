using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>The root of the scenes of diamond painting and cross-stitch.</summary>
public sealed class GridPaintingRunner : OrvaneSceneObject, IGameplayBuilder, IGameplayRunner
{
    private const float ClueProgress = 0.98f;
    private const float ClueSoonProgress = 0.93f;

    [Field] private Camera gameplayCamera = null!;
    [Field] private Node gameplayLight = null!;
    [Field] private Node? gameplayLight2;
    [Field] private PropAlignerBehaviour propAligner = null!;
    [Field] private Node scrollSpawningPoint = null!;
    [Field] private Rectangle interactableArea = null!;
    [Field] private Node navigationOptionSpawnPoint = null!;
    [AutoDispose] private SafeAreaAdjuster? _safeAreaAdjuster;
    [AutoDispose] private INavigationOptionListUseCase? _navigationOptionListUseCase;
    [AutoDispose] private ShareTextureProvider _shareTextureProvider = null!;
    [AutoDispose] private IFinishAnimationUseCase _finishAnimationUseCase = null!;
    [AutoDispose] private AfterFinishedArtPanelProvider? _afterFinishedArtPanelProvider;
    [AutoDispose] private GameplayDependencies? dependencies;
    private BuildInfo _buildInfo = null!;
    private IClueAvailabilityProvider _clue = null!;

    private bool WasFinished => _buildInfo.OpenedArtProgressInfo.IsArtFinishedBeforeOpened;

    public Task<GameplayDependencies> Build(BuildInfo buildInfo)
    {
        _buildInfo = buildInfo;
        GetDependency<IGameplaySceneDependencies>().Initialize(buildInfo.ContentPath, buildInfo.ArtID, WasFinished, scrollSpawningPoint, Node);
        // A package that cannot be played is refused here, before the player's progress is touched.
        var content = GetDependency<IDiamondContent>();
        _ = GetDependency<IDiamondPictureMetaData>().ColorPalette;

        _safeAreaAdjuster = new SafeAreaAdjuster(gameplayCamera);
        GetDependency<IGameBoardCameraRigSetup>().Initialize(gameplayCamera);
        GetDependency<IGridPaintingPanningLimits>().SetCamera(gameplayCamera);
        GetDependency<IGameplayLightManipulator>().Initialize(gameplayLight, gameplayLight2);
        _clue = GetDependency<IClueAvailabilityProvider>();
        _shareTextureProvider = new ShareTextureProvider();
        _shareTextureProvider.SetupGameplayCamera(gameplayCamera, 0, 0);
        _navigationOptionListUseCase = CreateUseCase<INavigationOptionListUseCase>();
        _navigationOptionListUseCase.Initialize(navigationOptionSpawnPoint, _shareTextureProvider);
        _finishAnimationUseCase = CreateUseCase<IFinishAnimationUseCase>();
        _afterFinishedArtPanelProvider = new AfterFinishedArtPanelProvider(_navigationOptionListUseCase);

        dependencies = new GameplayDependencies(
            GetDependency<IClueUsage>(), _clue, GetDependency<IRewardMomentProvider>(), GetDependency<IBackButtonRegistrationRequestsProvider>(),
            new ColorsProvider(content), new EmptyFinishedArtActionProvider(), GetDependency<IProgressInfoProvider>(),
            GetDependency<IProgressSaver>(), GetDependency<IProgressSimulator>(), _safeAreaAdjuster, GetDependency<IInteractableAreaProvider>(),
            GetDependency<IElementCountInfoProvider>(), _afterFinishedArtPanelProvider, _finishAnimationUseCase);
        return Task.FromResult(dependencies);
    }

    /// <summary>All goes with the scene.</summary>
    public void Unload() { }

    public void Run()
    {
        var progress = GetDependency<IProgressInfoProvider>();
        if (!WasFinished && !progress.IsFinished() && progress.GetProgress() >= ClueProgress) _clue.OnIsAvailableChanged.Invoke(true);
        progress.OnProgressChanged += CreateHandler<float>(OfferClue);
        progress.OnArtFinish += CreateHandler(() => _clue.OnIsAvailableChanged.Invoke(false));
        GetDependency<IInteractableAreaAdjust>().SetInteractableArea(interactableArea);
        Async.Run(async () =>
        {
            using var game = CreateUseCase<IGameStartUseCase>();
            await Async.WaitFor(game.RunGame(WasFinished, _buildInfo.ShouldRunTutorial, _shareTextureProvider, _finishAnimationUseCase, propAligner));
            if (!WasFinished) progress.OnArtFinish.Invoke();
        });
    }

    private void OfferClue(float progress)
    {
        if (progress >= ClueProgress) _clue.OnIsAvailableChanged.Invoke(true);
        else if (progress > ClueSoonProgress) _clue.OnIsSoonAvailableChanged.Invoke(true);
    }
}
