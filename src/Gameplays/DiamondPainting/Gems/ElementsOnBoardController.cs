/*
 * Keeps the gems on the board in step with the placed cells of the grid. SetupBoard has to run
 * first: it gives the flat map its textures, replays the cells placed so far and, unless the
 * picture is finished, starts the loop that chooses a view by camera height. After that each
 * PlaceElement records the gem in the board state, paints it on the flat map and, on an unfinished
 * board, makes a single gem too. During bulk placement the turning of neighbours waits for
 * EndBulkPlacement, which does it once for the whole board.
 */
namespace Orvane.Gameplays.DiamondPainting;

[AutoRegisterComponent]
public sealed class ElementsOnBoardComponent : OrvaneComponent, IElementsOnBoardComponent
{
    [AutoDispose] public IElementsOnBoardController ElementsOnBoardController { get; } = new ElementsOnBoardController();
}

/// <summary>Turns placed cells into gems, and chooses between single gems and the flat map.</summary>
public sealed class ElementsOnBoardController : OrvaneObject, IElementsOnBoardController
{
    /// <summary>
    /// North, south, west, east. Straighten fills its vector in this order and GemMaps bakes the
    /// channels of AoDirectional in the same one, so the two must change together.
    /// </summary>
    private static readonly Cell[] Around = [new(0, 1), new(0, -1), new(-1, 0), new(1, 0)];

    [Inject] private readonly IPerformanceReporter _performanceReporter = null!;
    [Inject] private readonly IPatternGrid _diamondsGrid = null!;
    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly IGameState _gameState = null!;
    [Inject] private readonly IGameResources _gameResources = null!;
    [AutoDispose] private readonly BoardState _boardState = new();
    private readonly DiamondViewManager gems;
    private readonly FlatDiamondsMapView flatMap;
    private readonly BloomController bloom;
    private bool _isFinished;
    private bool _bulkPlacementActive;

    public ElementsOnBoardController()
    {
        gems = _gameResources.Spawn<DiamondViewManager>("BoardGame");
        gems.MakeMeshes();
        flatMap = _gameResources.Spawn<FlatDiamondsMapView>("FlatMap");
        bloom = new BloomController(_gameResources.Spawn<Bloom>("BloomView"));
        _gameState.OnBulkPlacementStarted += CreateHandler(() => _bulkPlacementActive = true);
        _gameState.OnBulkPlacementFinished += CreateHandler(EndBulkPlacement);
    }

    public Vector3 FlatMapPosition => flatMap.Position;

    /// <summary>
    /// Walks the grid anew on each use, so EndBulkPlacement also sees the cells placed since the
    /// bulk began.
    /// </summary>
    private IEnumerable<Cell> PlacedCells => _diamondsGrid.GetOpaqueCells().Where(_diamondsGrid.IsPlaced);

    public void BindSymbolsCanvas(ISymbolsCanvasController canvas) { }

    public void SetupBoard(Vector3 startPosition, bool isFinished)
    {
        _isFinished = isFinished;
        flatMap.InitializeTextures(GetDependency<IDiamondPictureMetaData>().MainTexture, startPosition);
        // Makes PlaceElement restore the gems instead of spawning them, and leave their
        // straightening to the EndBulkPlacement below.
        _bulkPlacementActive = true;
        foreach (var cell in PlacedCells) PlaceElement(cell);
        EndBulkPlacement();

        // Light beyond white is only for the glow, and costs a pass over the whole screen.
        var mayGlow = Camera.Main!.IsHighRange = DiamondQualityLevelDefinition.GetQualityLevelValues().StartWithBloom;
        if (!mayGlow) bloom.DisableBloom();
        else _performanceReporter.OnTemperatureAndFpsChecked += CreateHandler<float, float>(bloom.AdaptiveBloomEffectSwitch);
        if (!isFinished) Async.Run(FlatMapVisibility);
    }

    public void PlaceElement(Cell cell)
    {
        var element = _boardState.PlaceDiamond(cell);
        flatMap.UpdateFlatMap(element);
        // A finished board is shown by the flat map alone, so no single gem is made for it.
        if (_isFinished) return;
        if (_bulkPlacementActive)
        {
            gems.RestoreDiamond(element, _diamondsGrid.GetColor(cell));
            return;
        }

        gems.SpawnDiamond(element, _diamondsGrid.GetColor(cell));
        // The new gem changes the count of these four cells. They count it only if the grid
        // already reports its cell as placed.
        foreach (var offset in Around)
            if (_diamondsGrid.IsPlaced(cell + offset))
                Straighten(cell + offset);
    }

    public void PrepareForFinishAnimation(Node newParent, Vector3 position)
    {
        // Stops FlatMapVisibility, which could otherwise fade the map out or show the gems again
        // during the animation.
        Async.CancelAll();
        gems.SetElementsShown(false);
        flatMap.ConvertToAnimationReady(newParent, position);
    }

    public void DisableBoard() => gems.Node.SetActive(false);

    private void EndBulkPlacement()
    {
        if (_bulkPlacementActive && !_isFinished)
            foreach (var cell in PlacedCells)
                Straighten(cell);
        _bulkPlacementActive = false;
    }

    private void Straighten(Cell cell)
    {
        // With gems only to the north and east this becomes (1, 0, 0, 1), and a count of 2 goes
        // into the new rotation and position.
        var neighbours = Vector4.Zero;
        for (var side = 0; side < Around.Length; side++) neighbours[side] = _diamondsGrid.IsPlaced(cell + Around[side]) ? 1 : 0;
        var (rotation, position) = NeighborBasedRotation.GetNewRotationAndPosition(_boardState.GetPlacedDiamondInfo(cell), (int)Vector4.Sum(neighbours));
        gems.UpdateNeighbor(cell, rotation, position, neighbours);
    }

    /// <summary>The weaker the device, the lower the flat map takes over. One that recovers gets its single gems back.</summary>
    private async Task FlatMapVisibility()
    {
        while (true)
        {
            // A score of 1 gives 74 at a temperature up to 45 and 37 above it; a score of 0 gives
            // 2 in both cases.
            var threshold = (_performanceReporter.Temperature > 45 ? 35 : 72) * Math.Clamp(_performanceReporter.PerformanceScore, 0, 1) + 2;
            var isFar = _cameraManipulator.GetPosition().h > threshold;
            flatMap.ChangeFlatMapVisible(isFar);
            if (!isFar) gems.SetElementsShown(true);
            await Async.Delay(0.5f);
            // The delay before this matches the map's FadeSeconds, so the gems vanish only once
            // the map has faded in over them.
            if (isFar) gems.SetElementsShown(false);
            await Async.Delay(0.5f);
        }
    }
}
