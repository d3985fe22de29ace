using Orvane.ArtScene;

namespace Orvane.Gameplays.Jigsaw;

/// <summary>The root of the jigsaw's scene: it makes all parts in their order, and owns them.</summary>
public sealed class Builder : OrvaneSceneObject, IGameplayBuilder, IGameplayRunner
{
    [Field] private Template _numberOnBoardTemplate = null!;
    [Field] private Template _aoCameraTemplate = null!;
    [Field] private Template _scrollFooterTemplate = null!;
    [Field] private Rectangle _gameplayInteractableArea = null!;

    /// <summary>Where the whole puzzle is shown, without the tray.</summary>
    [Field] private Rectangle overviewArea = null!;

    [Field] private StartHint startHint = null!;
    [Field] private Canvas hintCanvas = null!;
    private readonly List<IDisposable> owned = [];
    private Camera _gameplayCamera = null!;
    private CameraManager? cameraManager;
    private AppState? appState;

    /// <summary>For developers' tools; none until the art is built.</summary>
    public ComponentsImplementers? Components { get; private set; }

    public Task<GameplayDependencies> Build(BuildInfo buildInfo)
    {
        appState = Own(new AppState(buildInfo.ArtID));
        var parts = Components = BuildComponents(buildInfo);
        startHint.Term = () =>
            parts.Scroll is { IsHiding: false, IsHidden: false } || parts.PuzzleStateReader.IsFinished() || parts.InstantMode.IsEnabled ? null
            : parts.PuzzleStateReader.GetTotalCount() > 0 ? "Jigsaw/tapToGoOn" : "Jigsaw/tapToBegin";

        var optionsBar = Own(CreateUseCase<INavigationOptionListUseCase>());
        var share = CreateUseCase<IShareTextureProvider>();
        if (share is IDisposable disposable) Own(disposable);
        var size = parts.ContentStatsProvider.GetPuzzleBounds().Size;
        share.SetupGameplayCamera(_gameplayCamera, size.X, size.Z);

        var contracts = BuildExternalContractsImplementers(parts, buildInfo, optionsBar);
        BuildUseCasesController(parts, contracts, appState);
        optionsBar.Initialize(_gameplayInteractableArea.Node.Parent!, share);
        parts.GameAreaInput.FitToSafeArea(new Rect(Vector2.Zero, Screen.Size), 0);
        Screen.Changed += FitToScreen;
        return Task.FromResult(Own(contracts.CastToGameplayDependencies()));
    }

    public void Run() => appState!.BeginGameplay();

    public void Unload()
    {
        appState?.ExitGameplay();
        Dispose();
    }

    protected override void OnDispose()
    {
        Screen.Changed -= FitToScreen;
        foreach (var part in owned) part.Dispose();
        owned.Clear();
        (appState, Components) = (null, null);
        base.OnDispose();
    }

    private void FitToScreen() => cameraManager!.Refit(overviewArea.GetScreenRect(), Components!.ContentStatsProvider.GetPuzzleBounds().Size);

    private ComponentsImplementers BuildComponents(BuildInfo buildInfo)
    {
        var time = new TimeProvider();
        var updater = Own<IDisposableUpdater>(Node.Add<Updater>());
        var content = new BasicContentDataProvider(buildInfo.ContentPath);
        var wasFinished = buildInfo.OpenedArtProgressInfo.IsArtFinishedBeforeOpened;
        var persistence = Own(new PuzzleProgressPersistenceController(buildInfo.ArtID, content, wasFinished));
        var (all, finished) = (content.GetPieceIDs(), persistence.ReadAllFinishedPieces());
        if (wasFinished && finished.Count != all.Count) finished = all;
        List<PieceID> notFinished = [.. all.Except(finished)];

        var state = new PuzzleStateController(all.Count, finished);
        var pieces = new Piece3DFactory(content);
        var loosePieces = new Piece3DWithEffectsFactory(pieces,
            Own(new PieceTextureRenderer(pieces, _aoCameraTemplate.Instantiate<Camera>(), content.GetMaximumBoundingBox())));
        var bounds = content.GetPuzzleBounds();
        var camera = cameraManager = Own(CameraManagerFactory.Build(
            bounds.Size, content.GetAveragePieceBoundingBoxSize(), overviewArea.GetScreenRect(), updater, hasTray: () => !state.IsFinished()));
        _gameplayCamera = camera.Camera.Camera;
        var hand = Own(new InteractablePiecesOnBoardBuilder(camera.Camera, loosePieces).Build());

        // The board is registered before the tray, so it has the first word on every point.
        var registrar = GetDependency<IInputRegistrar>();
        var boardInput = Own(new GameAreaInputController(_gameplayInteractableArea, registrar));
        var input = new GameAreaInput(boardInput, _gameplayInteractableArea, camera, hand.GameAreaInputHandler);
        Node.Add<BoardUnderHand>().Initialize(hand, input, camera);
        var tray = Own(notFinished.HasValue()
            ? BuildTray(time, updater, registrar, pieces, new ContentDependencies(notFinished, content, content),
                isNew: () => buildInfo.ShouldRunTutorial && state.GetTotalCount() == 0)
            : ScrollBuilder.BuildDisabled());
        return new ComponentsImplementers
        {
            Content = content,
            PuzzleStateReader = state,
            PuzzleStateModifier = state,
            PuzzleProgressPersistenceReader = persistence,
            PuzzleProgressPersistenceSaver = persistence,
            Camera = camera,
            InteractablePieceOnBoard = hand,
            GameAreaInput = input,
            Scroll = tray,
            LabelsOnGround = new LabelsOnGround(notFinished, _numberOnBoardTemplate, content, content),
            FinishedPiecesRepresentation = FinishedPiecesRepresentationFactory.Create(finished, pieces, content, updater),
            Ground = Own(new GroundBuilder(content, content).Build(bounds)),
            AnimatedPieceOnBoard = Own(new AnimatedPieceOnBoard(loosePieces)),
            FitToSafeAreaController = Own(new ScreenAreasController(tray, tray, input)),
            PlayerGameplayRecorder =
                Own(PlayerGameplayRecorderBuilder.Build(time, updater, new JigsawSessionInfo(buildInfo.SessionInfo), buildInfo.ArtID)),
            PathAnimator =
                PathAnimationFactory.Create(_gameplayCamera, camera.Camera.SetAsObjectAsChild, content.GetColor(Puzzles.ColorType.Extrude), owned),
            InstantMode = InstantModeFactory.Create(),
            Scheduler = Own(SchedulerControllerFactory.Create(updater)),
            InputBlocker = InputBlockerFactory.Create(),
            RandomAutoplayerMode = RandomAutoplayerModeFactory.Create(),
            PieceFinder = new PieceFinder(),
        };
    }

    private IScroll BuildTray(
        ITimeProvider time, IUpdater updater, IInputRegistrar registrar, IPiece3DFactory pieces, ContentDependencies content, Func<bool> isNew)
    {
        var footer = _scrollFooterTemplate.Instantiate<ScrollDependencies>().Container;
        var handCamera = PuzzleAssets.Instantiate<Camera>("HandCamera");
        handCamera.Node.SetParent(_gameplayCamera.Node, keepWorldPlacement: false);
        _gameplayCamera.Stack.AddRange([footer.Camera, handCamera]);
        hintCanvas.Camera = footer.Camera;
        var suppliers = new SuppliersDependencies(time, updater, new InputDependencies(registrar, footer.InteractiveArea), pieces);
        var tray = new ScrollBuilder(footer, suppliers, content).Build();
        footer.Hint.Term = () => tray.IsHiding || tray.IsHidden || Input.IsCarrying || !isNew() ? null : "Jigsaw/dragPiece";
        return tray;
    }

    private ExternalContractsImplementers BuildExternalContractsImplementers(
        ComponentsImplementers parts, BuildInfo buildInfo, INavigationOptionListUseCase optionsBar) =>
        Own(new ExternalContractsImplementers(
            parts, new JigsawBehavioursProvider(buildInfo.BehavioursProvider, JigsawDeveloperSettings.ReplayFolder), optionsBar));

    private void BuildUseCasesController(ComponentsImplementers parts, ExternalContractsImplementers contracts, IAppState state)
    {
        var useCases = Own(new UseCaseFactory(parts, contracts));
        Own(new UseCasesController(parts, contracts, state, useCases)).ConnectUseCases();
    }

    private T Own<T>(T part) where T : IDisposable
    {
        owned.Add(part);
        return part;
    }
}
