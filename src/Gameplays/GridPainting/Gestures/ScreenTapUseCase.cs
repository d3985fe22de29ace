using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>A tap places a cell, with a change of colour if need be; from too high up it zooms in.</summary>
public interface IScreenTapUseCase : IDisposable
{
    /// <returns>Whether it has hit the picture.</returns>
    bool ScreenTap(ScreenPosition position);
}

/// <inheritdoc cref="IScreenTapUseCase"/>
[AutoRegisterUseCase]
public sealed class ScreenTapUseCase : OrvaneUseCase, IScreenTapUseCase
{
    private const double DoubleClickSeconds = 0.3;

    [Inject] private readonly IColorSelection _colorSelection = null!;
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly ICameraLimits _cameraLimits = null!;
    [Inject] private readonly IUserActionsTracker _userActionsTracker = null!;
    [Inject] private readonly IFinishPiece _finishPiece = null!;
    [AutoDispose] private readonly ClosestPixelPicker picker = new();
    private double zoomsSince = double.NegativeInfinity;

    public bool ScreenTap(ScreenPosition position)
    {
        if (!picker.IsOnPicture(position)) return false;
        if (!_cameraLimits.IsColoringAllowed())
        {
            _userActionsTracker.TrackTapToZoomToBoard(position.Position);
            GetDependency<ICameraZoomAnimation>().ZoomIn(position, isTap: true);
            zoomsSince = GameTime.UnscaledNow;
        }
        // Whoever comes near by a double click has not seen a cell yet.
        else if (GameTime.UnscaledNow - zoomsSince > DoubleClickSeconds && FindMeantCell(position) is { } cell)
        {
            if (HasSelectedColor(cell))
            {
                _finishPiece.FinishPiece(cell);
                _userActionsTracker.TrackTapToPaint(position.Position, cell);
            }
            else
            {
                _colorSelection.SelectColor(_patternGrid.GetColor(cell));
                _userActionsTracker.TrackTapToSelectColor(position.Position, cell, _colorSelection.SelectedColor);
                _finishPiece.FinishPiece(cell);
            }
        }
        return true;
    }

    /// <summary>A finger hides what it touches, and means the chosen colour if that is near; a mouse means the very cell.</summary>
    private Cell? FindMeantCell(ScreenPosition position) => Input.IsMouse
        ? picker.ClosestPixel(position, _ => true, 0)
        : picker.ClosestPixel(position, HasSelectedColor, FingerSize.FingerRadius) ?? picker.ClosestPixel(position, _ => true, FingerSize.FingerRadius);

    private bool HasSelectedColor(Cell cell) => _patternGrid.GetColor(cell) == _colorSelection.SelectedColor;
}
