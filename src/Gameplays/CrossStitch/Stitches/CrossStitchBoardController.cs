/*
 * Takes cells from the game and passes them on as stitches to two places: the stitches controller,
 * which draws them singly, and the flat map, which holds them as pixels. BindSymbolsCanvas has to
 * come before SetupBoard, because it initializes the stitches and finds the flat map that takes
 * the pixels. SetupBoard then replays the cells already placed. During bulk placement stitches
 * gather in a buffer, so that spawning and texture upload happen once at the end.
 */
using Orvane.ArtScene;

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

/// <summary>Turns placed cells into stitches, and keeps the flat map in step with them.</summary>
public sealed class CrossStitchBoardController : OrvaneObject, IElementsOnBoardController, ICrossStitchFinishBoard
{
    /// <summary>
    /// Lies above the highest turn a stitch can have, so nothing stays hidden.
    /// </summary>
    private const float AllRevealed = 255;

    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;
    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly IGameState _gameState = null!;
    [AutoDispose] private readonly IFlatMapComponent _flatMapComponent;
    [AutoDispose] private readonly IStitchesComponent _stitchesComponent;
    private readonly StitchColorResolver _colorResolver;
    /// <summary>
    /// Holds stitches between the start and end of a bulk placement and is empty otherwise.
    /// </summary>
    private readonly List<PlacedStitch> _bulkBuffer = [];
    private ICrossStitchFlatMapController? _csFlatMap;
    private IFabricCanvasController? _fabricCanvas;
    private bool _bulkPlacementActive;

    /// <summary>
    /// The body already reads injected fields, so it relies on their being filled before it runs.
    /// </summary>
    public CrossStitchBoardController()
    {
        _flatMapComponent = CreateComponent<IFlatMapComponent>();
        _stitchesComponent = CreateComponent<IStitchesComponent>();
        _colorResolver = new StitchColorResolver(_patternGrid);
        _gameState.OnBulkPlacementStarted += CreateHandler(BeginBulkPlacement);
        _gameState.OnBulkPlacementFinished += CreateHandler(EndBulkPlacement);
    }

    public Vector3 FlatMapPosition => FlatMap.FlatMapPosition;

    private IFlatMapController FlatMap => _flatMapComponent.FlatMapController;
    private IStitchesController Stitches => _stitchesComponent.StitchesController;

    public void BindSymbolsCanvas(ISymbolsCanvasController canvas)
    {
        // With any other canvas nothing is bound: the stitches stay uninitialized, and pixel
        // updates and timelapse calls have no effect.
        if (canvas is not IFabricCanvasController fabric) return;
        (_fabricCanvas, _csFlatMap) = (fabric, FlatMap as ICrossStitchFlatMapController);
        _colorResolver.BindFabricCanvas(fabric);
        Stitches.Initialize(fabric, FlatMap, _cameraManipulator);
    }

    public void SetupBoard(Vector3 startPosition, bool isFinished)
    {
        FlatMap.Init(startPosition);
        RecoverBoardState();
    }

    public void PlaceElement(Cell cell)
    {
        if (!_patternGrid.IsOpaque(cell)) return;
        var stitch = BuildPlacedStitch(cell);
        // The pixel is written at once in both modes; what differs is when it is uploaded, here
        // per cell or in EndBulkPlacement for all.
        UpdateFlatMapForCell(stitch);
        if (_bulkPlacementActive) _bulkBuffer.Add(stitch);
        else
        {
            Stitches.SpawnStitch(stitch);
            FlatMap.FlushPendingTextures();
        }
    }

    public void SetTimelapseProgress(float progress01)
    {
        // Progress becomes a turn in the paint order: 0.5 of 180 buckets reveals turns up to 90.
        // Values below 0 count as 0, and from 1 on the fixed maximum is used.
        var reveal = progress01 >= 1 ? AllRevealed : Math.Max(progress01, 0) * _patternGrid.PaintOrderBuckets;
        _csFlatMap?.SetTimelapseReveal(reveal);
        _fabricCanvas?.SetTimelapseReveal(reveal);
    }

    public void HidePropsForFinish() => _fabricCanvas?.HidePropsForFinish();

    public void PrepareForFinishAnimation(Node newParent, Vector3 position, float moireMix, float moireFarMultiplayer)
    {
        // Only the flat map knows the timelapse, and a small picture is never seen from high enough to get it by itself.
        Stitches.HideStitches();
        FlatMap.Show(0);
        // Hung below the map's node, the canvas is carried along when the conversion moves that
        // node to its new parent.
        if (_csFlatMap is not null) _fabricCanvas?.AttachBehindFlatMap(_csFlatMap.AnimationRoot);
        FlatMap.ConvertToAnimationReady(newParent, position, moireMix, moireFarMultiplayer);
    }

    public void DisableBoard() => Stitches.DisableBoard();

    private void RecoverBoardState()
    {
        // Going through the bulk path restores a saved picture with one batch and one upload,
        // instead of one for each cell.
        BeginBulkPlacement();
        foreach (var cell in _patternGrid.GetOpaqueCells().Where(_patternGrid.IsPlaced)) PlaceElement(cell);
        EndBulkPlacement();
    }

    private void BeginBulkPlacement() => _bulkPlacementActive = true;

    private void EndBulkPlacement()
    {
        _bulkPlacementActive = false;
        if (_bulkBuffer.Count == 0) return;
        // The buffer itself is handed over and cleared right after, so RestoreBatch must be done
        // reading it when it returns.
        Stitches.RestoreBatch(_bulkBuffer);
        FlatMap.FlushPendingTextures();
        _bulkBuffer.Clear();
    }

    private PlacedStitch BuildPlacedStitch(Cell cell)
    {
        var (thread, shadow) = _colorResolver.GetColorByPosition(cell);
        var seat = _boardPositionProvider.GetWorldPosition(cell).Position;
        // The provider's position is lowered by the seat height to get the place of the stitch.
        return new PlacedStitch(cell, thread, shadow, seat - Vector3.UnitY * BoardPositionProvider.SeatHeight);
    }

    private void UpdateFlatMapForCell(PlacedStitch stitch) => _csFlatMap?.UpdateStitch(stitch.GridCell, stitch.ThreadColor, stitch.ThreadShadowColor);
}
