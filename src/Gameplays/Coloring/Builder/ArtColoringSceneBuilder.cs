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
    private bool _initialized;
    private IActionsTracker _actionsTracker = new DummyActionsTracker();
    private PersistentProgressManager _persistentProgressManager = null!;
    private BackButtonRegistrationRequestor _backButtonRegistrationRequestor = null!;
    private ZoomOutHelper? _zoomOutHelper;
    private ArtTextureManagement _artTextureManagement = null!;
    private ArtChangesListener _artChangesListener = null!;
    private ArtRenderScheduler? _artRenderScheduler;
    private RenderingViewController _renderingViewController = null!;
    private SelectedColorController _selectedColorController = null!;
    private SafeAreaRequestor _safeAreaRequestor = null!;
    private IngameArtProgress? _artProgress;
    private ArtColorsPalette _artColorsPalette = null!;
    private CurrentArtInfo? _currentArtInfo;
    private ShapeFocus? _shapeFocus;
    private CurrentColorEmptyShapesFinder? _currentColorEmptyShapesFinder;
    private ZoomInOutCustomActionController? _zoomInOutCustomActionController;
    private MagnifierFacade? _magnifier;
    private GameplayFinishAnimationCallback? _gameplayFinishAnimation;
    private RewardMomentProvider? _rewardMomentProvider;
    private OnArtFinishedZoomOutAndTimelapseAction? _onArtFinishedZoomOutAndTimelapseAction;
    private INavigationOptionListUseCase? _navigationOptionListUseCase;
    private AfterFinishedArtPanelProvider? _afterFinishedArtPanelProvider;
    private GameplayDependencies? _dependencies;

    public void SetIActionsTracker(bool isFirstRun) =>
        _actionsTracker = isFirstRun ? new ActionsTracker(new PayloadBuilder(), new EventsFlusher()) : new DummyActionsTracker();

    /// <returns>Ends when the picture has been drawn for the first time. A picture that cannot be read fails here, one that cannot be drawn fails the task.</returns>
    public Task<GameplayDependencies> Build(BuildInfo buildInfo)
    {
        _buildInfo = buildInfo;
        _persistentProgressManager = new PersistentProgressManager(buildInfo.ArtID);
        var promise = new TaskCompletionSource<GameplayDependencies>();
        _backButtonRegistrationRequestor = new BackButtonRegistrationRequestor();
        _zoomOutHelper = new ZoomOutHelper(_inputController, _cameraZoom, _backButtonRegistrationRequestor);
        try
        {
            _artApplier.LoadArt(buildInfo.ArtID, buildInfo.ContentPath);
        }
        catch (Exception exception)
        {
            OVL.Error($"Art '{buildInfo.ArtID}' cannot be opened: {exception.Message}");
            throw;
        }

        _artTransform.Initialize();
        _numbersSizeAdjuster.Initialize();
        _artTextureManagement = new ArtTextureManagement(_artTextureRenderer, _persistentProgressManager, buildInfo.ArtID);
        _progressManager.OnProgressChanged += CreateHandler<float>(_ => _artTextureManagement.OnProgressChanged());
        _artChangesListener = new ArtChangesListener();
        _artRenderScheduler = new ArtRenderScheduler(_artRenderer);
        _renderingViewController = new RenderingViewController();
        _selectedColorController = new SelectedColorController();
        _artMaterialsSetup.Initialize(_artMetaData);
        _safeAreaRequestor = new SafeAreaRequestor();
        var scale = _canvasContainerWithScale.Node.LocalScale;
        _safeAreaRequestor.OnSafeAreaChanged += CreateHandler<Rect>(new UIPaletteMover(_safeArea, scale.X, scale.Y).OnSafeAreaChanged);
        _svgsInitializer.Init(_shapesRenderer, _spotsRenderer, _linesRenderer, () => OnSVGsInitializationEnded(promise, buildInfo.OpenedArtProgressInfo));
        return promise.Task;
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
        if (_initialized && !_timelapseController.Playing && !_progressManager.IsFinished()) _artTextureManagement.SaveWhenResting();
    }

    protected override void OnPause(bool isPaused)
    {
        if (_timelapseController.Playing) _timelapseController.Stop();
        if (_initialized) _artTextureManagement.TrySaveTexture(isPaused);
    }

    private void OnSVGsInitializationEnded(TaskCompletionSource<GameplayDependencies> promise, IOpenedArtProgressInfo openedArtProgressInfo)
    {
        _artProgress = new IngameArtProgress(_artMetaData, _buildInfo.ArtID, openedArtProgressInfo.IsArtFinishedBeforeOpened);
        _progressManager.Initialize(_artProgress, _artEditor, _artTextureRenderer, _persistentProgressManager);
        _colorButtonsController.OnNewColorSelect.Add(_shapesRenderer.OnNewColorSelect);
        _artRenderer.Initialize(failure => AfterArtRenderer(promise, failure), _artChangesListener, _renderingViewController);
        _artEditor.Initialize(_shapesRenderer.SVGDocument, _linesRenderer.SVGDocument, _spotsRenderer.SVGDocument, _artMetaData, _progressManager, _artVisualController, _numbersDrawer);
        _artColorsPalette = new ArtColorsPalette(_shapesRenderer.SVGDocument, _artMetaData);
        _artVisualController.Initialize(_artRenderScheduler!, _artRenderer, _artChangesListener, _cameraZoom, _cameraMove, _artMaterialsSetup);
        _artProgress.AssignProgressToShapes(_shapesRenderer.SVGDocument.RootElement.ElementList);
        _artEditor.HardRefresh();
    }

    private void AfterArtRenderer(TaskCompletionSource<GameplayDependencies> promise, Exception? failure)
    {
        try
        {
            if (failure is not null) throw new InvalidDataException($"Art '{_buildInfo.ArtID}' cannot be drawn.", failure);

            TieTogether();
        }
        catch (Exception exception)
        {
            promise.TrySetException(exception);
            return;
        }

        promise.TrySetResult(_dependencies!);
    }

    private void TieTogether()
    {
        var artSize = _shapesRenderer.SVGDocument.Size;
        _currentArtInfo = new CurrentArtInfo(
            _buildInfo.ArtID, _shapesRenderer.SVGDocument, _spotsRenderer.SVGDocument, _linesRenderer.SVGDocument, _artTransform.Bounds, _artTransform.Transform, artSize);
        var artBounds = _currentArtInfo.artBounds;
        _shapeFocus = new ShapeFocus(_currentArtInfo, _mainCamera, _inputController);
        _currentColorEmptyShapesFinder = new CurrentColorEmptyShapesFinder(_currentArtInfo, _mainCamera, _shapeFocus);
        ZoomInitialize();
        _artTextureRenderer.Initialize(artBounds, _artMaterialsSetup, _artRenderer, _linesRenderer, _shapesRenderer, _spotsRenderer);
        _artRenderer.DeactivateMeshes();
        _numbersDrawer.DeactivateMeshes();
        _numbersDrawer.Initialize(
            _artColorsPalette, _artMetaData, _artProgress!, _currentArtInfo.shapesDocument.RootElement.ElementList, artSize, _numbersSizeAdjuster, _selectedColorController);
        _colorButtonsController.OnNewColorSelect.Add(_numbersDrawer.OnSelectedColorChanged);
        _colorButtonsController.OnNewColorSelect.Add(_artMaterialsSetup.OnNewColorSelect);
        _inputController.Initialize(_coloringController, _mainCamera, new FingerAreaProvider(_mainCamera), _applePen);
        _coloringController.Initialize(
            _inputController, _currentArtInfo.artTransform, _artVisualController, _artTextureRenderer, _artEditor, _artChangesListener, _renderingViewController, artSize,
            _selectedColorController, _colorButtonsController);
        _actionsTracker.Track(_inputController, _coloringController, _colorButtonsController, _progressManager);
        _colorButtonsController.OnNewColorSelect.Add(_currentColorEmptyShapesFinder.OnNewColorSelect);
        _colorButtonsController.OnCurrentColorButtonClick.Add(_ => _currentColorEmptyShapesFinder.FocusNextShape());
        _artEditor.OnEntireShapeColored += CreateHandler<int>(_currentColorEmptyShapesFinder.OnShapeColored);
        _applePen.Initialize(_mainCamera);
        _cameraZoom.Initialize(artBounds, _artVisualController.MeshActivationZoomNormalized);
        _swipeTutorialManager.Initialize(_cameraZoom, _buildInfo.ShouldRunTutorial);
        _cameraZoom.OnZoomChanged += CreateHandler<float, float>(OnZoomChanged);
        _cameraMove.Initialize(artBounds);
        _gameplayPreviewScreen.Initialize(_cameraZoom, _inputController);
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
        _colorButtonsController.Initialize(_selectedColorController, _artColorsPalette);
        _zoomInFingerController.Initialize(_artProgress!, _cameraZoom);
        _paletteCompleteMarkerController.Initialize(_artProgress!, _colorButtonsController);
        _artEditor.OnEntireShapeColored += CreateHandler<int>(_paletteCompleteMarkerController.OnEntireShapeColored);
        _applePencilTutorialPopupController.Initialize(_applePen);
        _magnifier = new MagnifierFacade(_artEditor, _currentArtInfo, _colorButtonsController, _shapeFocus);
        _gameplayFinishAnimation = new GameplayFinishAnimationCallback();
        _timelapseController.OnTimelapseEnd.Add(TellAnimationFinished);
        _rewardMomentProvider = new RewardMomentProvider(_coloringController);
        _onArtFinishedZoomOutAndTimelapseAction = new OnArtFinishedZoomOutAndTimelapseAction(_inputController, _timelapseController);
        _artTextureRenderer.SetupGameplayCamera(_mainCamera, ShareSide, ShareSide);
        _navigationOptionListUseCase = CreateUseCase<INavigationOptionListUseCase>();
        InitializeFooter();
        _navigationOptionListUseCase.Initialize(_uiFooterFinishedArt.Node, _artTextureRenderer);
        _afterFinishedArtPanelProvider = new AfterFinishedArtPanelProvider(_navigationOptionListUseCase);
        _safeAreaRequestor.OnSafeAreaChanged += CreateHandler<Rect>(_ => FitToScreen(artBounds));
        _initialized = true;
        _dependencies = new GameplayDependencies(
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

    private void ZoomInitialize()
    {
        _zoomInOutCustomActionController = new ZoomInOutCustomActionController(_inputController, _mainCamera);
        _applePencilActions.AddActionOnDoubleTap(_currentColorEmptyShapesFinder!.FocusNextShape, DoubleTapCustomAction.FocusToNearestShape);
        _applePencilActions.AddActionOnDoubleTap(_zoomInOutCustomActionController.OnDoubleTap, DoubleTapCustomAction.ZoomOut);
        _inputController.OnZoomOut += CreateHandler<Vector3, float>(_zoomInOutCustomActionController.OnZoomOut);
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
        if (_initialized) _artTextureManagement.SaveTexture();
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
        foreach (var owned in (IDisposable?[])
                 [
                     _zoomOutHelper, _backButtonRegistrationRequestor, _actionsTracker, _magnifier, _rewardMomentProvider, _onArtFinishedZoomOutAndTimelapseAction, _afterFinishedArtPanelProvider,
                     _navigationOptionListUseCase, _gameplayFinishAnimation, _currentColorEmptyShapesFinder, _shapeFocus, _dependencies, _artProgress,
                 ]) owned?.Dispose();
    }
}
