using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

public interface ICameraZoomAnimation
{
    /// <summary>What lies under the point stays there.</summary>
    void ZoomIn(ScreenPosition position);

    /// <summary>Ends with the whole picture in the middle, wherever the point is.</summary>
    Task ZoomOut(ScreenPosition position);
}

public interface ICameraZoomOutPositionSetter
{
    void SetZoomOutPosition(float zoomOutHeight);
}

/// <inheritdoc cref="ICameraZoomAnimation"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class ZoomCameraAnimation : OrvaneObject, ICameraZoomAnimation, ICameraZoomOutPositionSetter
{
    private const float Duration = 0.5f;

    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly ICameraRigCoordinatesTranslator _coordinatesTranslator = null!;
    [Inject] private readonly ICameraLimits _cameraLimits = null!;
    [Inject] private readonly IGridPaintingPanningLimits _panningLimits = null!;
    private float _zoomOutHeight;
    private float _heightBeforeZoomOut = 16;

    internal static Curve Easing => Assets.Need<CameraCenteringAnimationCurves>("CameraCenteringAnimationCurves").cameraVerticalPositionCurve;

    public void SetZoomOutPosition(float zoomOutHeight) => _zoomOutHeight = zoomOutHeight;

    public void ZoomIn(ScreenPosition position)
    {
        var height = _heightBeforeZoomOut;
        Async.Run(() => Zoom(() => new BoardPosition(_coordinatesTranslator.ScreenToBoard(position, height).Position with { Y = height })));
    }

    public Task ZoomOut(ScreenPosition position)
    {
        _heightBeforeZoomOut = _cameraLimits.GetCameraHeightColoringLimit() - 1;
        return Async.Run(() => Zoom(() => _panningLimits.GetPlaceAboveMiddle(_zoomOutHeight)));
    }

    /// <param name="getTarget">Asked anew in each frame. Its height is exact: the limits undo a move that ends a hair above the overview.</param>
    private async Task Zoom(Func<BoardPosition> getTarget)
    {
        var (curve, previous) = (Easing, 0f);
        for (var time = 0f; time < Duration; time += GameTime.Delta)
        {
            var current = curve.Evaluate(time / Duration);
            var share = previous >= 1 ? 1 : (current - previous) / (1 - previous);
            _cameraManipulator.Move(BoardPosition.Lerp(_cameraManipulator.GetPosition(), getTarget(), share));
            previous = current;
            await Async.DelayFrame();
        }
        _cameraManipulator.Move(getTarget());
    }
}
