using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Toolkit;

namespace Orvane.ArtScene.NewGameTemplate;

/// <summary>The root that a new board game starts from: an empty board that can be moved and zoomed.</summary>
public sealed class NewGameTemplateRunner : OrvaneSceneObject, IGameplayBuilder, IGameplayRunner
{
    [Field] private Camera gameplayCamera = null!;
    [AutoDispose] private IGameBoardComponent? _gameBoardComponent;
    [AutoDispose] private SafeAreaAdjuster? _safeAreaAdjuster;
    [AutoDispose] private AfterFinishedArtPanelProvider? panel;
    [AutoDispose] private GameplayDependencies? dependencies;

    public Task<GameplayDependencies> Build(BuildInfo buildInfo)
    {
        RegisterUseCases();
        GetDependency<IGameBoardCameraRigSetup>().Initialize(gameplayCamera);
        _safeAreaAdjuster = new SafeAreaAdjuster(gameplayCamera);
        var clue = new DisableClueUsageAndAvailability();
        panel = new AfterFinishedArtPanelProvider(navigationOptionListUseCase: null);
        return Task.FromResult(dependencies = new GameplayDependencies(
            clue, clue, GetDependency<IRewardMomentProvider>(), GetDependency<IBackButtonRegistrationRequestsProvider>(), new DummyColorsProvider(),
            new EmptyFinishedArtActionProvider(), new ProgressInfoProvider(), new ProgressSaver(), new ProgressSimulator(), _safeAreaAdjuster,
            GetDependency<IInteractableAreaProvider>(), new ElementCountInfoProvider(), panel, Get<IGameplayFinishAnimation>()));
    }

    public void Run()
    {
        // Only some of the games in which the template runs have a board of their own.
        if (GetDependency<IComponentsProvider>().IsRegistered(typeof(IGameBoardComponent))) _gameBoardComponent = CreateComponent<IGameBoardComponent>();
        _gameBoardComponent?.Setup(new Bounds(Vector3.Zero, new Vector3(1, 0, 1)), boardTexture: null);
        Async.Run(RunGame);
    }

    public void Unload() { }

    /// <summary>
    /// The template runs inside another game, whose answers it has to replace. A copy in an assembly of its own marks these
    /// classes with <see cref="AutoRegisterUseCase"/> instead.
    /// </summary>
    private void RegisterUseCases()
    {
        var useCases = GetDependency<IUseCaseProvider>();
        Replace<IGameStartUseCase, GameStartUseCase>();
        Replace<IScreenDragUseCase, ScreenDragUseCase>();
        Replace<IAdjustBoardDimensionsUseCase, AdjustBoardDimensionsUseCase>();
        Replace<IGameplaySettingsOptionsProvider, GameplaySettingsOptionsProvider>();

        void Replace<TContract, TUseCase>() where TUseCase : TContract
        {
            if (useCases.IsRegistered(typeof(TContract))) useCases.UnregisterUseCase(typeof(TContract));
            useCases.RegisterUseCase(typeof(TContract), typeof(TUseCase));
        }
    }

    private async Task RunGame()
    {
        using var gameState = new GameStateManager();
        using var game = CreateUseCase<IGameStartUseCase>();
        await Async.WaitFor(game.RunGame(gameState));
    }
}
