using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Places the cells along one drag that have the colour chosen at its start: when that is done, the next one waits for a stroke of its own.</summary>
public interface IDragPaintingUseCase : IDisposable
{
    /// <returns>At the end of the drag, whether it has placed any.</returns>
    Task<bool> StartPainting(ScreenPosition initialPosition, IClosestPixelPicker picker);
}

/// <inheritdoc cref="IDragPaintingUseCase"/>
[AutoRegisterUseCase]
public class DragPaintingUseCase : OrvaneUseCase, IDragPaintingUseCase
{
    // The first finger of a pinch must not paint a line.
    private const float GraceSeconds = 0.05f;

    // So close that a stroke misses at most the very corner of a cell.
    private const float SamplesPerCell = 4;

    // The same in pixels, for cells that are large on the screen.
    private const float PIXEL_SIZE = 25;

    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IColorSelection _colorSelection = null!;
    [Inject] private readonly IFinishPiece _finishPiece = null!;
    [Inject] private readonly IUserActionsTracker _userActionsTracker = null!;
    [Inject] private readonly IGameplayDragEvents _dragEvents = null!;
    [Inject] private readonly IGameplayPinchEvents _pinchEvents = null!;
    [Inject] private readonly ICameraLimits _cameraLimits = null!;
    [AutoDispose] private readonly BoardPinchingUtility zooming = new();
    private readonly Func<Cell, bool> fits;
    private readonly Color color;
    private readonly Queue<ScreenPosition> ahead = [];
    private IClosestPixelPicker picker = null!;
    private ScreenPosition reached;
    private Cell? previousExactPixel;
    private int _paintedCount;
    private Rect _paintedDragArea;

    public DragPaintingUseCase() => (fits, color) = (Fits, _colorSelection.SelectedColor);

    protected virtual int RadiusMultiplier => 1;

    public async Task<bool> StartPainting(ScreenPosition initialPosition, IClosestPixelPicker pixelPicker)
    {
        var (coloringStartTime, isPinch) = (GameTime.UnscaledNow, false);
        (picker, reached, previousExactPixel) = (pixelPicker, initialPosition, pixelPicker.CellAt(initialPosition));
        TryFinishPixel(initialPosition, FingerSize.FatFingerRadius);
        _dragEvents.OnDragging += CreateHandler<ScreenPosition, ScreenPosition>((_, to) =>
        {
            // A second finger ends the stroke.
            if (isPinch) return;

            ahead.Enqueue(to);
            if (GameTime.UnscaledNow - coloringStartTime >= GraceSeconds) CatchUp();
        });
        _pinchEvents.OnPinchStarted += CreateHandler<GameplayPinchInfo>(_ => isPinch = true);
        _pinchEvents.OnPinching += CreateHandler<GameplayPinchInfo, GameplayPinchInfo>(zooming.PinchBoard);

        var finishedPosition = await Async.WaitFor(_dragEvents.OnDragEnded);
        // A flick may be over before the breath is.
        ahead.Enqueue(finishedPosition);
        if (!isPinch) CatchUp();
        if (_paintedCount < 1) return false;
        _userActionsTracker.TrackDragToPaint(_paintedCount, initialPosition.Position, Vector2.Abs(finishedPosition.Position - initialPosition.Position),
            _paintedDragArea.Size, (float)(GameTime.UnscaledNow - coloringStartTime), _cameraManipulator.GetPosition().h);
        return true;
    }

    protected virtual bool Fits(Cell cell) => _patternGrid.GetColor(cell) == color;

    private void CatchUp()
    {
        while (ahead.TryDequeue(out var to)) Follow(to);
    }

    /// <summary>Each cell on the way gives one, at every pace: itself, or the nearest open one if it is taken.</summary>
    private void Follow(ScreenPosition to)
    {
        foreach (var point in SamplePointsBetween(reached, to))
        {
            var cell = picker.CellAt(point);
            if (cell != previousExactPixel || RadiusMultiplier > 1) TryFinishPixel(point, FingerSize.FingerRadius);
            previousExactPixel = cell;
        }
        reached = to;
    }

    private IEnumerable<ScreenPosition> SamplePointsBetween(ScreenPosition from, ScreenPosition to)
    {
        var pixels = Vector2.Distance(from.Position, to.Position);
        var samples = MathF.Ceiling(Math.Max(picker.ToCells(to, pixels) * SamplesPerCell, pixels / PIXEL_SIZE));
        for (var sample = 1; sample <= samples; sample++) yield return new ScreenPosition(Vector2.Lerp(from.Position, to.Position, sample / samples));
    }

    private void TryFinishPixel(ScreenPosition position, float radius)
    {
        if (!_cameraLimits.IsColoringAllowed() || picker.ClosestPixel(position, fits, radius * RadiusMultiplier) is not { } cell) return;
        _finishPiece.FinishPiece(cell);
        _paintedCount++;
        UpdatePaintedDragArea(cell.ToVector());
    }

    private void UpdatePaintedDragArea(Vector2 place) => _paintedDragArea = _paintedCount == 1
        ? new Rect(place, Vector2.Zero)
        : Rect.FromCorners(Vector2.Min(_paintedDragArea.Min, place), Vector2.Max(_paintedDragArea.Max, place));
}
