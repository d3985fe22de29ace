namespace Orvane.Gameplays.GridPainting;

/// <summary>Places the cells of the chosen colour along one drag.</summary>
public interface IDragPaintingUseCase : IDisposable
{
    /// <returns>At the end of the drag, whether it has placed any.</returns>
    Task<bool> StartPainting(ScreenPosition initialPosition, ClosestPixelPicker picker);
}

/// <inheritdoc cref="IDragPaintingUseCase"/>
[AutoRegisterUseCase]
public class DragPaintingUseCase : OrvaneUseCase, IDragPaintingUseCase
{
    // The first finger of a pinch must not paint a line.
    private const float GraceSeconds = 0.05f;

    // So close that a stroke misses at most the very corner of a cell.
    private const float SamplesPerCell = 4;

    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IColorSelection _colorSelection = null!;
    [Inject] private readonly IFinishPiece _finishPiece = null!;
    [Inject] private readonly IUserActionsTracker _userActionsTracker = null!;
    [Inject] private readonly IGameplayDragEvents _dragEvents = null!;
    private readonly Func<Cell, bool> fits;
    private ClosestPixelPicker picker = null!;
    private ScreenPosition reached;
    private Cell? previousExactPixel;
    private int _paintedCount;
    private Rect _paintedDragArea;

    public DragPaintingUseCase() => fits = Fits;

    protected virtual int RadiusMultiplier => 1;

    public async Task<bool> StartPainting(ScreenPosition initialPosition, ClosestPixelPicker pixelPicker)
    {
        var coloringStartTime = GameTime.UnscaledNow;
        (picker, reached) = (pixelPicker, initialPosition);
        OnDragToNewPixel(initialPosition, FingerSize.FatFingerRadius);
        _dragEvents.OnDragging += CreateHandler<ScreenPosition, ScreenPosition>((_, to) =>
        {
            if (GameTime.UnscaledNow - coloringStartTime >= GraceSeconds) Follow(to);
        });

        var finishedPosition = await Async.WaitFor(_dragEvents.OnDragEnded);
        if (_paintedCount < 1) return false;
        _userActionsTracker.TrackDragToPaint(_paintedCount, initialPosition.Position, Vector2.Abs(finishedPosition.Position - initialPosition.Position),
            _paintedDragArea.Size, (float)(GameTime.UnscaledNow - coloringStartTime), _cameraManipulator.GetPosition().h);
        return true;
    }

    protected virtual bool Fits(Cell cell) => _patternGrid.GetColor(cell) == _colorSelection.SelectedColor;

    private void Follow(ScreenPosition to)
    {
        var cell = picker.CellAt(to);
        if (cell is not null && cell == previousExactPixel) return;
        previousExactPixel = cell;
        OnDragToNewPixel(to, FingerSize.FingerRadius);
    }

    /// <summary>Goes on from the last point that was painted, so that what was passed over leaves no gap.</summary>
    private void OnDragToNewPixel(ScreenPosition to, float radius)
    {
        TryFinishPixel(to, radius * RadiusMultiplier);
        var samples = (int)MathF.Ceiling(picker.ToCells(to, Vector2.Distance(reached.Position, to.Position)) * SamplesPerCell);
        for (var sample = 0; sample < samples; sample++)
        {
            var point = new ScreenPosition(Vector2.Lerp(reached.Position, to.Position, sample / (float)samples));
            TryFinishPixel(point, RadiusMultiplier == 1 ? 0 : radius * RadiusMultiplier);
        }
        reached = to;
    }

    private void TryFinishPixel(ScreenPosition position, float radius)
    {
        if (picker.ClosestPixel(position, fits, radius) is not { } cell) return;
        _finishPiece.FinishPiece(cell);
        var place = cell.ToVector();
        _paintedDragArea = ++_paintedCount == 1
            ? new Rect(place, Vector2.Zero)
            : Rect.FromCorners(Vector2.Min(_paintedDragArea.Min, place), Vector2.Max(_paintedDragArea.Max, place));
    }
}
