using Orvane.ArtScene;
using Orvane.UI;

namespace Orvane.Gameplays.GridPainting;

public interface IGameStartUseCase : IDisposable
{
    /// <summary>Takes an art from the built scene to the finished picture on the wall.</summary>
    Task RunGame(bool wasFinished, bool shouldRunTutorial, IPictureAfterFinishedPositionSetter shareTexturePosition,
        IFinishAnimationUseCase finishAnimationUseCase, IPropAligner propAligner);
}

/// <inheritdoc cref="IGameStartUseCase"/>
[AutoRegisterUseCase]
public sealed class GameStartUseCase : OrvaneUseCase, IGameStartUseCase
{
    private const int MenuFrameRate = 60;

    [Inject] private readonly IGameState _gameState = null!;
    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly IChangeFrameRate _changeFrameRate = null!;
    [Inject] private readonly IRenderScaleManipulator _renderScaleManipulator = null!;
    [Inject] private readonly IRewardMomentNotifier _rewardMomentNotifier = null!;
    [Inject] private readonly ICameraRigCoordinatesTranslator _cameraRigCoordinatesTranslator = null!;
    [Inject] private readonly IColorSelection _colorSelection = null!;
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;
    [Inject] private readonly IPencilHaptics _pencilHaptics = null!;
    [Inject] private readonly IGridPaintingScrollManager _scrollManager = null!;
    [Inject] private readonly IInteractableAreaAdjust _interactableArea = null!;
    [Inject] private readonly IGridPaintingPanningLimits _panningLimits = null!;
    [Inject] private readonly ILoadingScreenManager _loadingScreen = null!;
    [Inject] private readonly GridPaintingGameplayConfig _config;
    [AutoDispose] private IGyroscopeLightManipulation? _gyroscopeLightEffect;
    [AutoDispose] private IGridPaintingTutorialUseCase? _tutorials;
    [AutoDispose] private IGameplayHaptics _gameplayHaptics = null!;
    [AutoDispose] private IGridPaintingApplePencilDoubleTapManager? doubleTap;
    [AutoDispose] private GameplayInputController? input;
    [AutoDispose] private IElementsOnBoardComponent board = null!;
    [AutoDispose] private ISymbolsCanvasComponent canvas = null!;
    private IPropAligner propAligner = null!;
    private bool hasArrived;

    private Bounds Sheet => canvas.SymbolsCanvasController.GetSheetBounds();

    public async Task RunGame(bool wasFinished, bool shouldRunTutorial, IPictureAfterFinishedPositionSetter shareTexturePosition,
        IFinishAnimationUseCase finishAnimationUseCase, IPropAligner propAligner)
    {
        VisualElement[] skin = [VisualElement.LoadingTextWithMovingIndicator, VisualElement.Picture, VisualElement.Tooltip];
        _loadingScreen.ShowInstant(null, skin, LoadingScreenPriority.High);
        try
        {
            this.propAligner = propAligner;
            SetUp(wasFinished);
            await Async.DelayFrame();
        }
        finally
        {
            _loadingScreen.HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.High);
        }

        // Before a finished picture comes forward: whoever leaves it meanwhile takes the header along.
        if (wasFinished) DisableSettings();
        await FlyOntoPattern();
        input = new GameplayInputController();
        if (!wasFinished)
        {
            await Play(shouldRunTutorial);
            DisableSettings();
        }

        await Finish(wasFinished, shareTexturePosition, finishAnimationUseCase);
    }

    protected override void OnDispose()
    {
        Screen.Changed -= FitToScreen;
        _scrollManager.Cleanup();
        LeaveGameplayValues();
        base.OnDispose();
    }

    private void SetUp(bool wasFinished)
    {
        _renderScaleManipulator.EnableGameplayValues();
        _changeFrameRate.SetFrameRate(_config.TargetFrameRate);
        _pencilHaptics.EnableHapticFeedback();
        doubleTap = CreateUseCase<IGridPaintingApplePencilDoubleTapManager>();
        _gameplayHaptics = CreateUseCase<IGameplayHaptics>();

        canvas = CreateComponent<ISymbolsCanvasComponent>();
        var ground = canvas.SymbolsCanvasController;
        ground.CreateCanvas();
        ground.AlignProps(propAligner);
        FitProps();
        Screen.Changed += FitToScreen;
        _boardPositionProvider.Initialize(ground.GetBounds(), ground.GetPosition());
        board = CreateComponent<IElementsOnBoardComponent>();
        board.ElementsOnBoardController.BindSymbolsCanvas(ground);
        board.ElementsOnBoardController.SetupBoard(ground.GetPosition(), wasFinished);

        _gameState.OnPieceFinished += CreateHandler<Cell>(OnPieceFinished);
        _colorSelection.OnSelectedColorChanged += CreateHandler<Color>(OnColorChanged);
        var area = GetDependency<IInteractableAreaProvider>().GetArea();
        _scrollManager.Initialize(ground.HasLegend);
        if (!wasFinished) _interactableArea.FitToSafeArea(_scrollManager.UpdateSaveArea(area));
        _gyroscopeLightEffect = CreateUseCase<IGyroscopeLightManipulation>();
        _gyroscopeLightEffect.Enable();
    }

    private async Task FlyOntoPattern()
    {
        using var focus = CreateUseCase<IFocusOnBoundsUseCase>();
        await Async.WaitFor(focus.SmoothFocusOnBounds(Sheet, 1));
        _panningLimits.Initialize(_boardPositionProvider.GetBounds().Size, focus.GetZoomBounds(Sheet));
        GetDependency<ICameraZoomOutPositionSetter>().SetZoomOutPosition(_cameraManipulator.GetPosition().h);
        hasArrived = true;
    }

    /// <summary>The screen has another shape. The first flight finds its end by itself, and the wall of the finish is fitted there.</summary>
    private void FitToScreen()
    {
        FitProps();
        if (!hasArrived) return;

        using var focus = CreateUseCase<IFocusOnBoundsUseCase>();
        var overview = focus.GetOverview(Sheet);
        _panningLimits.Refit(focus.GetZoomBounds(Sheet), overview);
        GetDependency<ICameraZoomOutPositionSetter>().SetZoomOutPosition(overview.h);
        _scrollManager.ShowChosenColor();
    }

    private void FitProps()
    {
        using var focus = CreateUseCase<IFocusOnBoundsUseCase>();
        propAligner.FitToScreen(Sheet, focus.GetSeenWidth(Sheet));
    }

    private async Task Play(bool shouldRunTutorial)
    {
        // Whoever closed the game between the last cell and the end of the finish has nothing left to place.
        if (_gameState.UnfinishedDiamondsCount > 0)
        {
            using var renderScale = new PlayingRenderScale();
            using var backButton = new PlayingBackButton();
            input!.HandleUserInput();
            _tutorials = CreateUseCase<IGridPaintingTutorialUseCase>();
            _ = Async.Run(() => _tutorials.Run(shouldRunTutorial));
            await Async.WaitFor(_gameState.OnGameFinished);
        }

        GetDependency<IClueAvailabilityProvider>().OnIsAvailableChanged.Invoke(false);
        await Async.DelayFrame();
        _tutorials?.Dispose();
        if (_interactableArea.GetSafeArea() is { } area) _interactableArea.FitToSafeArea(_scrollManager.UpdateSaveAreaInverse(area));
        await Async.DelayFrame();
    }

    private void DisableSettings()
    {
        var components = GetDependency<IComponentsProvider>();
        components.GetComponentInstance<IHeaderComponent>().DisableSettingsButton();
        components.ReleaseComponentInstance<IHeaderComponent>();
    }

    private async Task Finish(bool wasFinished, IPictureAfterFinishedPositionSetter shareTexturePosition, IFinishAnimationUseCase animation)
    {
        var backButton = GetDependency<IBackButtonRegistrar>();
        backButton.ChangeBackButtonVisibilityState(false);
        LeaveGameplayValues();
        input!.BlockUserInput();
        _panningLimits.PauseLimits();
        Screen.Changed -= FitToScreen;

        await Async.WaitFor(animation.PlayFinishAnimation(board));
        shareTexturePosition.SetPicturePosition(board.ElementsOnBoardController.FlatMapPosition);
        canvas.SymbolsCanvasController.DisableCanvas();
        board.ElementsOnBoardController.DisableBoard();
        if (wasFinished) backButton.ChangeBackButtonVisibilityState(true);
    }

    private void LeaveGameplayValues()
    {
        _changeFrameRate.SetFrameRate(MenuFrameRate);
        _renderScaleManipulator.DisableGameplayValues();
    }

    private void OnPieceFinished(Cell cell)
    {
        board.ElementsOnBoardController.PlaceElement(cell);
        _gameplayHaptics.OnPieceFinished();
        _rewardMomentNotifier.Notify(_cameraRigCoordinatesTranslator.BoardToScreen(_boardPositionProvider.GetWorldPosition(cell)).Position);
    }

    private void OnColorChanged(Color color)
    {
        canvas.SymbolsCanvasController.SelectColor(color);
        propAligner.WearColor(color);
        _gameplayHaptics.OnColorChanged();
    }

    /// <summary>Draws as fast as it must while the player paints, and as sharply as it can from where the symbols are so small that they need each pixel.</summary>
    private sealed class PlayingRenderScale : OrvaneObject
    {
        private const float HighestWithLargeSymbols = 45;

        [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
        [Inject] private readonly IRenderScaleManipulator _renderScale = null!;

        public PlayingRenderScale()
        {
            _cameraManipulator.OnCameraPositionChanged += CreateHandler<BoardPosition>(_ => Follow());
            Follow();
        }

        private void Follow()
        {
            if (_cameraManipulator.GetPosition().h <= HighestWithLargeSymbols) _renderScale.EnableGameplayValues();
            else _renderScale.EnableZoomOutValues();
        }
    }

    /// <summary>While the player is near the picture, the back button zooms out in place of leaving it.</summary>
    private sealed class PlayingBackButton : OrvaneObject
    {
        [Inject] private readonly IBackButtonRegistrar _backButton = null!;
        [Inject] private readonly ICameraZoomAnimation _zoom = null!;
        [Inject] private readonly IGridPaintingPanningLimits _panningLimits = null!;
        [AutoDispose] private readonly ZoomOutOnBack zoomOutOnBack;

        public PlayingBackButton()
        {
            zoomOutOnBack = new ZoomOutOnBack(_backButton, () => _zoom.ZoomOut(default));
            GetDependency<IApplicationEvents>().OnUpdated += CreateHandler(() => zoomOutOnBack.Follow(_panningLimits.IsNear));
        }
    }
}
