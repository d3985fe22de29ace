using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>A drag that begins near an open cell of the chosen colour, or goes on from a placed one beside it, paints; any other moves the board.</summary>
public interface IScreenDragUseCase : IDisposable
{
    /// <returns>At the end of the drag, whether it has painted or moved anything.</returns>
    Task<bool> StartDrag(ScreenPosition from);
}

/// <inheritdoc cref="IScreenDragUseCase"/>
[AutoRegisterUseCase]
public sealed class ScreenDragUseCase : OrvaneUseCase, IScreenDragUseCase
{
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IColorSelection _colorSelection = null!;
    [Inject] private readonly ICameraLimits _cameraLimits = null!;
    [Inject] private readonly IUserActionsTracker _userActionsTracker = null!;
    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [AutoDispose] private readonly ClosestPixelPicker _pixelPicker = new();

    public async Task<bool> StartDrag(ScreenPosition from)
    {
        if (_cameraLimits.IsColoringAllowed() && _pixelPicker.IsOnPicture(from)
            && (_pixelPicker.ClosestPixel(from, HasSelectedColor, FingerSize.FatFingerRadius) is not null || GoesOn(from)))
        {
            using var painting = CreateUseCase<IDragPaintingUseCase>();
            return await Async.WaitFor(painting.StartPainting(from, _pixelPicker));
        }

        var start = GameTime.UnscaledNow;
        using var moving = CreateUseCase<IBoardDragUseCase>();
        // A click trembles: it may move the board by a hair, and counts as a tap all the same.
        if (await Async.WaitFor(moving.DragBoard()) is not { } end || Vector2.Distance(from.Position, end.Position) < FingerSize.Tremble) return false;
        _userActionsTracker.TrackDragToMove(from.Position, end.Position, (float)(GameTime.UnscaledNow - start), _cameraManipulator.GetPosition().h);
        return true;
    }

    /// <summary>Whoever has let go in the middle of a line takes it up again where it ends.</summary>
    private bool GoesOn(ScreenPosition from)
    {
        if (_pixelPicker.CellAt(from) is not { } end || !_patternGrid.IsPlaced(end) || !HasSelectedColor(end)) return false;

        for (var x = -1; x <= 1; x++)
        for (var y = -1; y <= 1; y++)
            if (end + new Cell(x, y) is var next && _patternGrid.IsOpen(next) && HasSelectedColor(next)) return true;
        return false;
    }

    private bool HasSelectedColor(Cell cell) => _patternGrid.GetColor(cell) == _colorSelection.SelectedColor;
}
