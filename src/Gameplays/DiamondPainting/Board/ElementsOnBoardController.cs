/*
 * Lays a gem for each placed cell, both as a single element and in the flat map, and decides which
 * of the two is seen. SetupBoard prepares the flat map, replays the cells already placed in bulk
 * mode, sets up the glow and, on an unfinished board, starts the visibility check. PlaceElement
 * then takes new cells one at a time and straightens their neighbours. In bulk mode the texture
 * flush and the straightening wait for EndBulkPlacement. On a finished board PlaceElement lays no
 * single gems and feeds only the flat map.
 */
using Orvane.ArtScene;

namespace Orvane.Gameplays.DiamondPainting;

[AutoRegisterComponent]
public sealed class ElementsOnBoardComponent : OrvaneComponent, IElementsOnBoardComponent
{
    [AutoDispose] public IElementsOnBoardController ElementsOnBoardController { get; } = new ElementsOnBoardController();
}

/// <summary>Turns placed cells into gems, and chooses between single gems and the flat map.</summary>
public sealed class ElementsOnBoardController : OrvaneObject, IElementsOnBoardController
{
    private const float HotFrom = 45;
    private const float LeastUsefulHeight = 6;
    /// <summary>
    /// Has to match the fade time in FlatDiamondsMapView: if it were shorter, the gems would vanish
    /// before the flat map is opaque.
    /// </summary>
    private const float FadeSeconds = 0.5f;
    private static readonly Cell[] Around = [new(0, 1), new(0, -1), new(-1, 0), new(1, 0)];

    [Inject] private readonly IPerformanceReporter _performanceReporter = null!;
    [Inject] private readonly IPatternGrid _diamondsGrid = null!;
    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly IGameState _gameState = null!;
    [AutoDispose] private readonly IDiamondFlatMapComponent _flatMapComponent;
    [AutoDispose] private readonly IElementsComponent _elementsComponent;
    [AutoDispose] private readonly IBloomComponent _bloomComponent;
    [AutoDispose] private readonly BoardState _boardState = new();
    private bool _shouldProcess = true;
    /// <summary>
    /// Once true it stays true, because FlatMapVisibility then returns before it reckons again.
    /// </summary>
    private bool _itsSoBadThatDontEventTryRecovering;
    private bool _isFinished;
    private bool _bulkPlacementActive;
    private double nextLook;
    /// <summary>
    /// The game time from which the single gems are hidden. Infinity means that no hiding is due.
    /// </summary>
    private double hidesAt = double.PositiveInfinity;

    public ElementsOnBoardController()
    {
        _flatMapComponent = CreateComponent<IDiamondFlatMapComponent>();
        _elementsComponent = CreateComponent<IElementsComponent>();
        _bloomComponent = CreateComponent<IBloomComponent>();
        _gameState.OnBulkPlacementStarted += CreateHandler(BeginBulkPlacement);
        _gameState.OnBulkPlacementFinished += CreateHandler(EndBulkPlacement);
    }

    public Vector3 FlatMapPosition => FlatMap.FlatMapPosition;

    private IDiamondFlatMapController FlatMap => _flatMapComponent.FlatMapController;
    private IElementsController Elements => _elementsComponent.ElementsController;
    /// <summary>
    /// Evaluated anew at each enumeration, so the delayed straightening also sees cells that were
    /// placed in the meantime.
    /// </summary>
    private IEnumerable<Cell> PlacedCells => _diamondsGrid.GetOpaqueCells().Where(_diamondsGrid.IsPlaced);

    public void BindSymbolsCanvas(ISymbolsCanvasController canvas) { }

    public void SetupBoard(Vector3 startPosition, bool isFinished)
    {
        _isFinished = isFinished;
        // Has to come before the replay, which already writes into the flat map.
        FlatMap.Init(startPosition);
        RecoverBoardState();
        EnableVisualEffects();
        if (!isFinished) Async.Run(() => Async.EachFrame(FlatMapVisibility));
    }

    /// <summary>
    /// The grid must already count the cell as placed, since the neighbours are counted from it.
    /// BoardState draws from a seeded sequence, so the order of calls decides each gem's type and
    /// lift, and a second call for a cell lays it by new draws.
    /// </summary>
    public void PlaceElement(Cell cell)
    {
        var element = _boardState.PlaceDiamond(cell);
        if (_bulkPlacementActive)
        {
            if (!_isFinished) Elements.RestoreElement(element);
            FlatMap.UpdateFlatMapDeferred(element);
            return;
        }

        if (!_isFinished) Elements.SpawnElement(element);
        FlatMap.UpdateFlatMap(element);
        UpdateItsNeighbours(cell);
    }

    public void PrepareForFinishAnimation(Node newParent, Vector3 position, float moireMix, float moireFarMultiplayer)
    {
        // Stops the visibility check, which could otherwise bring the single gems back while the
        // camera is low.
        _shouldProcess = false;
        // The wall covers them by now.
        Elements.HideElements();
        FlatMap.Show(0);
        FlatMap.ConvertToAnimationReady(newParent, position, moireMix, moireFarMultiplayer);
    }

    public void DisableBoard() => Elements.DisableBoard();

    private void RecoverBoardState()
    {
        BeginBulkPlacement();
        foreach (var cell in PlacedCells) PlaceElement(cell);
        EndBulkPlacement();
    }

    private void BeginBulkPlacement() => _bulkPlacementActive = true;

    private void EndBulkPlacement()
    {
        // This is a flag and not a count: the first end closes the bulk, and an end without a
        // beginning does nothing.
        if (!_bulkPlacementActive) return;
        _bulkPlacementActive = false;
        FlatMap.FlushPendingTextures();
        // Waits end before the updates of their frame, so only after two has the view surely laid what is queued.
        if (!_isFinished) Async.RunAfterFrame(RecoverNeighbourRotations, frames: 2);
    }

    /// <summary>Each gem once: a lonely one stays as it is anyway.</summary>
    private void RecoverNeighbourRotations()
    {
        foreach (var cell in PlacedCells) Straighten(cell);
    }

    private void UpdateItsNeighbours(Cell cell)
    {
        foreach (var offset in Around)
            if (_diamondsGrid.IsPlaced(cell + offset))
                Straighten(cell + offset);
    }

    /// <summary>
    /// Reckons from the gem as it was laid, not as it lies now, so repeated calls do not add up.
    /// The cell must have gone through PlaceElement, or BoardState gives an empty element at zero.
    /// The count runs from 0 to 4, as diagonals are left out.
    /// </summary>
    private void Straighten(Cell cell)
    {
        var (neighbours, count) = (default(ActiveNeighbors), 0);
        foreach (var offset in Around)
        {
            if (!_diamondsGrid.IsPlaced(cell + offset)) continue;
            neighbours.SetNeighbour(offset, true);
            count++;
        }

        var (rotation, position) = NeighborBasedRotation.GetNewRotationAndPosition(_boardState.GetPlacedDiamondInfo(cell), count);
        Elements.UpdateRotation(cell, rotation, position);
        Elements.UpdateNeighbor(cell, neighbours);
    }

    private void EnableVisualEffects()
    {
        using var quality = CreateUseCase<IDiamondQualityLevelInfo>();
        var bloom = _bloomComponent.BloomController;
        // Light beyond white is only for the glow, and costs a pass over the whole screen.
        var mayGlow = Camera.Main!.IsHighRange = quality.GetQualityLevelValues().StartWithBloom;
        // Only a board that may glow listens to temperature and frame rate. Otherwise the glow is
        // turned off once, and nothing here turns it on again.
        if (mayGlow) _performanceReporter.OnTemperatureAndFpsChecked += CreateHandler<float, float>(bloom.AdaptiveBloomEffectSwitch);
        else bloom.DisableBloom();
    }

    /// <summary>Looks once a second. The weaker the device, the lower the flat map takes over.</summary>
    private void FlatMapVisibility()
    {
        // Stands before the checks below, so that the gems are still hidden after the fade when
        // the switch to the flat map has just become final.
        if (GameTime.Now >= hidesAt) Elements.HideElements();
        if (!_shouldProcess || _itsSoBadThatDontEventTryRecovering || GameTime.Now < nextLook) return;
        nextLook = GameTime.Now + 1;

        var isHot = _performanceReporter.Temperature > HotFrom;
        // A score of 1 gives 74 when cool and 37 when hot. A score of 0.05 gives 5.6 when cool,
        // which is below LeastUsefulHeight, so the flat map is used at any camera height.
        var threshold = (isHot ? 35 : 72) * Math.Clamp(_performanceReporter.PerformanceScore, 0, 1) + 2;
        var isOverwhelmed = threshold < LeastUsefulHeight;
        // Only heat is final: a machine that is merely busy with something else gets its single gems back.
        _itsSoBadThatDontEventTryRecovering = isOverwhelmed && isHot;
        var height = _cameraManipulator.GetPosition().h;
        ChangeVisibilityBasedOnFlatMapStatus(isOverwhelmed || height > threshold, isOverwhelmed ? 0 : height);
    }

    private void ChangeVisibilityBasedOnFlatMapStatus(bool activate, float height)
    {
        // The minimum keeps the first deadline though this is called every second: switched at 10,
        // the gems go at 10.5, and the call at 11 does not move that to 11.5. Going back to single
        // gems cancels it.
        hidesAt = activate ? Math.Min(hidesAt, GameTime.Now + FadeSeconds) : double.PositiveInfinity;
        if (activate) FlatMap.Show(height);
        else
        {
            FlatMap.Hide();
            Elements.ShowElements();
        }
    }
}
