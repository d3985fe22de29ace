using Orvane.ArtScene;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>
/// The root of colour-by-number. It reads the art, ties the parts of the scene together and hands the art scene what it
/// needs. The order of the steps matters: handlers of one event run in the order in which they came.
/// </summary>
public sealed class ArtColoringSceneBuilder : OrvaneSceneObject, IGameplayBuilder, IGameplayRunner, IArtColoringSceneBuilder
{
    private const int ShareSide = 1080;

    [Field] private ArtRenderer _artRenderer = null!;
    [Field] private ViewCamera _mainCamera = null!;
    [Field] private SVGsInitializer _svgsInitializer = null!;
    [Field] private SVGImageLinesRenderer _linesRenderer = null!;
    [Field] private SVGImageSpotsRenderer _spotsRenderer = null!;
    [Field] private SVGImageShapesRenderer _shapesRenderer = null!;
    [Field] private ArtTextureRenderer _artTextureRenderer = null!;
    [Field] private ArtTransform _artTransform = null!;
    [Field] private ArtMaterialsSetup _artMaterialsSetup = null!;
    [Field] private ArtMetaData _artMetaData = null!;
    [Field] private NumbersDrawer _numbersDrawer = null!;
    [Field] private NumberButtonsSizeAdjuster _numbersSizeAdjuster = null!;
    [Field] private ArtEditor _artEditor = null!;
    [Field] private ArtBorder _artBorders = null!;
    [Field] private ArtApplier _artApplier = null!;
    [Field] private ArtProgressManager _progressManager = null!;
    [Field] private ColoringController _coloringController = null!;
    [Field] private ColorButtonsController _colorButtonsController = null!;
    [Field] private PaletteCompleteMarkerController _paletteCompleteMarkerController = null!;
    [Field] private ArtVisualController _artVisualController = null!;
    [Field] private InOutAnimationController _inOutAnimationController = null!;
    [Field] private UIArtFinishAnimation _uiFinishArtAnimation = null!;
    [Field] private TimelapseController _timelapseController = null!;
    [Field] private InputController _inputController = null!;
    [Field] private CameraZoom _cameraZoom = null!;
    [Field] private CameraMove _cameraMove = null!;
    [Field] private ZoomInFingerController _zoomInFingerController = null!;
    [Field] private PenInputIntercept _applePen = null!;
    [Field] private ApplePencilTutorialPopupController _applePencilTutorialPopupController = null!;
    [Field] private GameplayPreviewScreen _gameplayPreviewScreen = null!;
    [Field] private ArtPhotoBG _artPhotoBg = null!;
    [Field] private SwipeTutorialManager _swipeTutorialManager = null!;
    [Field] private UIFooterFinishedArt _uiFooterFinishedArt = null!;
    [Field] private Rectangle _safeArea = null!;
    [Field] private Rectangle _canvasContainerWithScale = null!;
    [Inject] private readonly IApplePencilActions _applePencilActions = null!;

    private BuildInfo _buildInfo = null!;
    [AutoDispose] private IActionsTracker _actionsTracker = new DummyActionsTracker();
    private PersistentProgressManager _persistentProgressManager = null!;
    [AutoDispose] private BackButtonRegistrationRequestor _backButtonRegistrationRequestor = null!;
    [AutoDispose] private ZoomOutHelper? _zoomOutHelper;
    private ArtTextureManagement _artTextureManagement = null!;
    private readonly ArtChangesListener _artChangesListener = new();
    private ArtRenderScheduler? _artRenderScheduler;
    private readonly RenderingViewController _renderingViewController = new();
    private readonly SelectedColorController _selectedColorController = new();
    private readonly SafeAreaRequestor _safeAreaRequestor = new();
    [AutoDispose] private IngameArtProgress? _artProgress;
    private ArtColorsPalette _artColorsPalette = null!;
    private CurrentArtInfo? _currentArtInfo;
    [AutoDispose] private ShapeFocus? _shapeFocus;
    [AutoDispose] private CurrentColorEmptyShapesFinder? _currentColorEmptyShapesFinder;
    private ZoomInOutCustomActionController? _zoomInOutCustomActionController;
    [AutoDispose] private MagnifierFacade? _magnifier;
    [AutoDispose] private GameplayFinishAnimationCallback? _gameplayFinishAnimation;
    [AutoDispose] private RewardMomentProvider? _rewardMomentProvider;
    [AutoDispose] private OnArtFinishedZoomOutAndTimelapseAction? _onArtFinishedZoomOutAndTimelapseAction;
    [AutoDispose] private INavigationOptionListUseCase? _navigationOptionListUseCase;
    [AutoDispose] private AfterFinishedArtPanelProvider? _afterFinishedArtPanelProvider;
    [AutoDispose] private GameplayDependencies? _dependencies;

    private bool IsBuilt => _dependencies is not null;

    public void SetIActionsTracker(bool isFirstRun) =>
        _actionsTracker = isFirstRun ? new ActionsTracker(new PayloadBuilder(), new EventsFlusher()) : new DummyActionsTracker();

    /// <returns>Ends when the picture has been drawn for the first time, and fails when it cannot be read or drawn.</returns>
    public async Task<GameplayDependencies> Build(BuildInfo buildInfo)
    {
        _buildInfo = buildInfo;
        OpenPackage();
        var drawn = new TaskCompletionSource<Exception?>();
        _svgsInitializer.Init(_shapesRenderer, _spotsRenderer, _linesRenderer, () => BeginToDraw(drawn.SetResult));
        if (await drawn.Task is { } failure) throw new InvalidDataException($"Art '{buildInfo.ArtID}' cannot be drawn.", failure);

        var art = _currentArtInfo = new CurrentArtInfo(
            buildInfo.ArtID, _shapesRenderer.SVGDocument, _spotsRenderer.SVGDocument, _linesRenderer.SVGDocument,
            _artTransform.Bounds, _artTransform.Transform, _shapesRenderer.SVGDocument.Size);
        TieDrawing(art);
        TieHand(art);
        TieCamera(art.artBounds);
        TieWholeView(art.artBounds);
        TiePalette();
        return _dependencies = MakeContracts(art);
    }

    public void Run() => _magnifier!.Run();

    public void Unload()
    {
        CloseGameplay();
        BeforeUnload();
        Dispose();
    }

    protected override void OnUpdate()
    {
        // A finished picture is saved when its celebration has ended.
        if (IsBuilt && !_timelapseController.Playing && !_progressManager.IsFinished()) _artTextureManagement.SaveWhenResting();
    }

    protected override void OnPause(bool isPaused)
    {
        if (_timelapseController.Playing) _timelapseController.Stop();
        if (IsBuilt) _artTextureManagement.TrySaveTexture(isPaused);
    }

    private void OpenPackage()
    {
        _persistentProgressManager = new PersistentProgressManager(_buildInfo.ArtID, _buildInfo.OpenedArtProgressInfo.IsArtFinishedBeforeOpened);
        _backButtonRegistrationRequestor = new BackButtonRegistrationRequestor();
        _zoomOutHelper = new ZoomOutHelper(_inputController, _cameraZoom, _backButtonRegistrationRequestor);
        _artApplier.LoadArt(_buildInfo.ArtID, _buildInfo.ContentPath);
        _artTransform.Initialize();
        _numbersSizeAdjuster.Initialize();
        _artTextureManagement = new ArtTextureManagement(_artTextureRenderer, _persistentProgressManager, _buildInfo.ArtID);
        _progressManager.OnProgressChanged += CreateHandler<float>(_ => _artTextureManagement.OnProgressChanged());
        _artRenderScheduler = new ArtRenderScheduler(_artRenderer);
        _artMaterialsSetup.Initialize(_artMetaData);
        var scale = _canvasContainerWithScale.Node.LocalScale;
        _safeAreaRequestor.OnSafeAreaChanged += CreateHandler<Rect>(new UIPaletteMover(_safeArea, scale.X, scale.Y).OnSafeAreaChanged);
    }

    /// <param name="onDrawn">Called some frames later, with what has gone wrong.</param>
    private void BeginToDraw(Action<Exception?> onDrawn)
    {
        _artProgress = new IngameArtProgress(_artMetaData, _buildInfo.ArtID, _buildInfo.OpenedArtProgressInfo.IsArtFinishedBeforeOpened);
        _progressManager.Initialize(_artProgress, _artEditor, _artTextureRenderer, _persistentProgressManager);
        _colorButtonsController.OnNewColorSelect.Add(_shapesRenderer.OnNewColorSelect);
        _artRenderer.Initialize(onDrawn, _artChangesListener, _renderingViewController);
        _artEditor.Initialize(_shapesRenderer.SVGDocument, _linesRenderer.SVGDocument, _spotsRenderer.SVGDocument, _artMetaData, _progressManager, _artVisualController, _numbersDrawer);
        _artColorsPalette = new ArtColorsPalette(_shapesRenderer.SVGDocument, _artMetaData);
        _artVisualController.Initialize(_artRenderScheduler!, _artRenderer, _artChangesListener, _cameraZoom, _cameraMove, _artMaterialsSetup);
        _artProgress.AssignProgressToShapes(_shapesRenderer.SVGDocument.RootElement.ElementList);
        // Asks for the drawing, and so comes last.
        _artEditor.HardRefresh();
    }

    private void TieDrawing(CurrentArtInfo art)
    {
        _artTextureRenderer.Initialize(art.artBounds, _artMaterialsSetup, _artRenderer, _linesRenderer, _shapesRenderer, _spotsRenderer);
        _artRenderer.DeactivateMeshes();
        _numbersDrawer.DeactivateMeshes();
        _numbersDrawer.Initialize(
            _artColorsPalette, _artMetaData, _artProgress!, art.shapesDocument.RootElement.ElementList, art.artLocalSize, _numbersSizeAdjuster, _selectedColorController);
        _colorButtonsController.OnNewColorSelect.Add(_numbersDrawer.OnSelectedColorChanged);
        _colorButtonsController.OnNewColorSelect.Add(_artMaterialsSetup.OnNewColorSelect);
    }

    private void TieHand(CurrentArtInfo art)
    {
        _inputController.Initialize(_coloringController, _mainCamera, new FingerAreaProvider(_mainCamera), _applePen);
        _coloringController.Initialize(
            _inputController, art.artTransform, _artVisualController, _artTextureRenderer, _artEditor, _artChangesListener, _renderingViewController, art.artLocalSize,
            _selectedColorController, _colorButtonsController);
        _actionsTracker.Track(_inputController, _coloringController, _colorButtonsController, _progressManager);
        _shapeFocus = new ShapeFocus(art, _mainCamera, _inputController);
        _currentColorEmptyShapesFinder = new CurrentColorEmptyShapesFinder(art, _mainCamera, _shapeFocus);
        _colorButtonsController.OnNewColorSelect.Add(_currentColorEmptyShapesFinder.OnNewColorSelect);
        _colorButtonsController.OnCurrentColorButtonClick.Add(_ => _currentColorEmptyShapesFinder.FocusNextShape());
        _artEditor.OnEntireShapeColored += CreateHandler<int>(_currentColorEmptyShapesFinder.OnShapeColored);
        _zoomInOutCustomActionController = new ZoomInOutCustomActionController(_inputController, _mainCamera);
        _inputController.OnZoomOut += CreateHandler<Vector3, float>(_zoomInOutCustomActionController.OnZoomOut);
        _applePencilActions.AddActionOnDoubleTap(_currentColorEmptyShapesFinder.FocusNextShape, DoubleTapCustomAction.FocusToNearestShape);
        _applePencilActions.AddActionOnDoubleTap(_zoomInOutCustomActionController.OnDoubleTap, DoubleTapCustomAction.ZoomOut);
        _applePen.Initialize(_mainCamera);
    }

    private void TieCamera(Bounds artBounds)
    {
        // Where the camera stands follows from how much it shows.
        _cameraZoom.Initialize(artBounds, _artVisualController.MeshActivationZoomNormalized);
        _swipeTutorialManager.Initialize(_cameraZoom, _buildInfo.ShouldRunTutorial);
        _cameraZoom.OnZoomChanged += CreateHandler<float, float>(OnZoomChanged);
        _cameraMove.Initialize(artBounds);
        // Locks the moves, which the hand has unlocked.
        _gameplayPreviewScreen.Initialize(_cameraZoom, _inputController);
    }

    /// <summary>What comes when all of the picture is in view, and goes when the player comes near.</summary>
    private void TieWholeView(Bounds artBounds)
    {
        _inOutAnimationController.Initialize(_artVisualController, _artProgress!);
        _uiFinishArtAnimation.Initialize(
            _inputController, _timelapseController, _artProgress!, _shapesRenderer, _artMaterialsSetup, _inOutAnimationController, _persistentProgressManager);
        _inOutAnimationController.OnDisplayPreviewAnimationEnd.Add(_artRenderer.DeactivateMeshes);
        _artVisualController.OnEnterToColoringMode.Add(ActivateMeshes);
        _inOutAnimationController.OnDisplayPreviewAnimationEnd.Add(_numbersDrawer.DeactivateMeshes);
        _artVisualController.OnEnterToColoringMode.Add(_numbersDrawer.ActivateMeshes);
        _inOutAnimationController.OnDisplayPreviewAnimationEnd.Add(_uiFinishArtAnimation.TryPlayTimeLapse);
        _artBorders.SetBorders(artBounds);
        _artPhotoBg.Initialize(artBounds);
        _artPhotoBg.PlaceThings(artBounds, _cameraMove.CenteredPosition, _cameraZoom.GetCameraWorldSizeOnPhase(1));
    }

    private void TiePalette()
    {
        _colorButtonsController.Initialize(_selectedColorController, _artColorsPalette);
        _zoomInFingerController.Initialize(_artProgress!, _cameraZoom, _inputController);
        // Marks the buttons that are there now. In the next frame the first one without a mark is chosen.
        _paletteCompleteMarkerController.Initialize(_artProgress!, _colorButtonsController);
        _artEditor.OnEntireShapeColored += CreateHandler<int>(_paletteCompleteMarkerController.OnEntireShapeColored);
        _applePencilTutorialPopupController.Initialize(_applePen);
    }

    private GameplayDependencies MakeContracts(CurrentArtInfo art)
    {
        _magnifier = new MagnifierFacade(_artEditor, art, _colorButtonsController, _shapeFocus!);
        _gameplayFinishAnimation = new GameplayFinishAnimationCallback();
        _timelapseController.OnTimelapseEnd.Add(TellAnimationFinished);
        _rewardMomentProvider = new RewardMomentProvider(_coloringController);
        _onArtFinishedZoomOutAndTimelapseAction = new OnArtFinishedZoomOutAndTimelapseAction(_inputController, _timelapseController);
        _artTextureRenderer.SetupGameplayCamera(_mainCamera, ShareSide, ShareSide);
        _navigationOptionListUseCase = CreateUseCase<INavigationOptionListUseCase>();
        InitializeFooter();
        _navigationOptionListUseCase.Initialize(_uiFooterFinishedArt.Node, _artTextureRenderer);
        _afterFinishedArtPanelProvider = new AfterFinishedArtPanelProvider(_navigationOptionListUseCase);
        _safeAreaRequestor.OnSafeAreaChanged += CreateHandler<Rect>(_ => FitToScreen(art.artBounds));
        return new GameplayDependencies(
            _magnifier, _magnifier, _rewardMomentProvider, _backButtonRegistrationRequestor, new CommonColorsProvider(_artColorsPalette.GetColors().ConvertAll(static info => info.Color)),
            new ColoringActionsProvider([new FinishedArtAction(_onArtFinishedZoomOutAndTimelapseAction.GetArtFinishedAction)]), _progressManager, _progressManager, _progressManager,
            _safeAreaRequestor, new DummyInteractableAreaProvider(_safeArea), null, _afterFinishedArtPanelProvider, _gameplayFinishAnimation);
    }

    private void FitToScreen(Bounds artBounds)
    {
        _cameraZoom.Refit(artBounds);
        _artPhotoBg.PlaceThings(artBounds, _cameraMove.CenteredPosition, _cameraZoom.GetCameraWorldSizeOnPhase(1));
    }

    private void InitializeFooter()
    {
        _uiFooterFinishedArt.PreInitialize();
        _uiFooterFinishedArt.Initialize(_artProgress!);
        // Who has just finished a picture must find the way to the next one from everywhere.
        if (!_buildInfo.OpenedArtProgressInfo.IsArtFinishedBeforeOpened) return;

        _cameraZoom.OnZoomInFromMaxZoom += CreateHandler(_uiFooterFinishedArt.OnZoomInFromMaxZoom);
        _cameraZoom.OnZoomOutFromColoringMode += CreateHandler(_uiFooterFinishedArt.OnZoomOutFromColoringMode);
        _cameraZoom.OnGettingMaxZoom += CreateHandler(_uiFooterFinishedArt.OnZoomOutFromColoringMode);
    }

    // Asked for at every step of a zoom; only the first of them changes anything.
    private void ActivateMeshes()
    {
        if (!_artRenderer.AreMeshesActive) _artRenderer.ActivateMeshes();
    }

    private void OnZoomChanged(float zoom, float normalizedZoom)
    {
        _numbersSizeAdjuster.OnZoomChanged(zoom, normalizedZoom);
        _numbersDrawer.Fit();
    }

    private void TellAnimationFinished() => _gameplayFinishAnimation!.OnAnimationFinished.Invoke();

    private void CloseGameplay()
    {
        _timelapseController.Stop();
        // Before the first drawing there is nothing to photograph, and a blank picture must not take the place of a saved one.
        if (IsBuilt) _artTextureManagement.SaveTexture();
    }

    private void BeforeUnload()
    {
        if (_currentColorEmptyShapesFinder is not null) _applePencilActions.RemoveActionOnDoubleTap(_currentColorEmptyShapesFinder.FocusNextShape, DoubleTapCustomAction.FocusToNearestShape);
        if (_zoomInOutCustomActionController is not null) _applePencilActions.RemoveActionOnDoubleTap(_zoomInOutCustomActionController.OnDoubleTap, DoubleTapCustomAction.ZoomOut);
        if (_gameplayFinishAnimation is not null) _timelapseController.OnTimelapseEnd.Remove(TellAnimationFinished);
        _uiFinishArtAnimation.BeforeUnload();
        _inputController.BeforeUnload();
        _colorButtonsController.BeforeUnload();
        _swipeTutorialManager.Dispose();
        _artVisualController.BeforeUnload();
        _artRenderScheduler?.Unsubscribe();
        _artTextureRenderer.BeforeUnload();
        _currentArtInfo?.shapesDocument.Clear();
        _currentArtInfo?.spotsDocument.Clear();
        _currentArtInfo?.linesDocument.Clear();
        foreach (var renderer in (SVGImageRenderer[])[_shapesRenderer, _linesRenderer, _spotsRenderer]) renderer.BeforeUnload();
        _artApplier.BeforeUnload();
    }
}
