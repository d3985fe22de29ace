namespace Orvane.Gameplays.CrossStitch;

[AutoRegisterComponent]
public sealed class StitchesOnBoardComponent : OrvaneComponent, IElementsOnBoardComponent
{
    [AutoDispose] public IElementsOnBoardController ElementsOnBoardController { get; } = new CrossStitchBoardController();
}

public interface ICrossStitchFinishBoard
{
    /// <summary>Shows that share of the stitches, in the order in which they were sewn.</summary>
    void SetTimelapseProgress(float progress01);

    void HidePropsForFinish();
}

/// <summary>Turns placed cells into stitches, and chooses between single stitches and the flat map.</summary>
public sealed class CrossStitchBoardController : OrvaneObject, IElementsOnBoardController, ICrossStitchFinishBoard
{
    private const float _boardViewThreshold = 70;
    private const float AllRevealed = 255;

    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;
    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly IGameState _gameState = null!;
    [Inject] private readonly IGameResources _gameResources = null!;
    private readonly StitchColorResolver _colorResolver = new();
    private readonly StitchViewManager stitches;
    private readonly CrossStitchFlatMapView flatMap;
    private FabricCanvasController _fabricCanvas = null!;
    private bool _bulkPlacementActive;
    private bool isFramed;

    public CrossStitchBoardController()
    {
        flatMap = _gameResources.Spawn<CrossStitchFlatMapView>("CrossStitchFlatMap");
        stitches = _gameResources.Spawn<StitchViewManager>("CrossStitchBoard");
        _gameState.OnBulkPlacementStarted += CreateHandler(() => _bulkPlacementActive = true);
        _gameState.OnBulkPlacementFinished += CreateHandler(() => _bulkPlacementActive = false);
        _cameraManipulator.OnCameraPositionChanged += CreateHandler<BoardPosition>(_ => ChooseView());
    }

    public Vector3 FlatMapPosition => flatMap.Position;

    public void BindSymbolsCanvas(ISymbolsCanvasController canvas)
    {
        _fabricCanvas = (FabricCanvasController)canvas;
        stitches.Initialize(_fabricCanvas);
    }

    public void SetupBoard(Vector3 startPosition, bool isFinished)
    {
        flatMap.InitializeTextures(_patternGrid.GetSize(), startPosition);
        flatMap.BindOrderMap(GetDependency<IOrderMapSource>().OrderMap);
        _bulkPlacementActive = true;
        foreach (var cell in _patternGrid.GetOpaqueCells().Where(_patternGrid.IsPlaced)) PlaceElement(cell);
        _bulkPlacementActive = false;
        ChooseView();
    }

    public void PlaceElement(Cell cell)
    {
        if (!_patternGrid.IsOpaque(cell)) return;
        var (thread, shadow) = _colorResolver.GetThreadColors(_patternGrid.GetColor(cell));
        var stitch = new PlacedStitch(cell, thread, shadow, _boardPositionProvider.GetPixelPosition(cell));
        flatMap.UpdateStitch(cell, thread, shadow);
        if (_bulkPlacementActive) stitches.Restore(stitch);
        else stitches.SpawnStitch(stitch);
    }

    public void SetTimelapseProgress(float progress01)
    {
        var reveal = progress01 >= 1 ? AllRevealed : Math.Max(progress01, 0) * _patternGrid.PaintOrderBuckets;
        flatMap.SetTimelapseReveal(reveal);
        _fabricCanvas.SetTimelapseReveal(reveal);
    }

    public void HidePropsForFinish() => _fabricCanvas.HidePropsForFinish();

    public void PrepareForFinishAnimation(Node newParent, Vector3 position)
    {
        isFramed = true;
        ChooseView();
        _fabricCanvas.TrimForFrame();
        flatMap.Node.SetParent(newParent);
        flatMap.LocalPosition = position;
    }

    public void DisableBoard() => stitches.DisableStitches();

    private void ChooseView()
    {
        var isFlat = isFramed || _cameraManipulator.GetPosition().h > _boardViewThreshold;
        _cameraManipulator.SetLayerVisible(stitches.Node.Layer, !isFlat);
        flatMap.ChangeFlatMapVisible(isFlat);
    }
}
