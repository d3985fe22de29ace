using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Zooms so that what lies under the point stays there.</summary>
public interface ICameraZoomAnimation
{
    void ZoomIn(ScreenPosition position);

    void ZoomOut(ScreenPosition position);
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
    private float _zoomOutHeight;
    private float _heightBeforeZoomOut = 16;

    internal static Curve Easing => Assets.Load<CameraCenteringAnimationCurves>("CameraCenteringAnimationCurves")!.cameraVerticalPositionCurve;

    public void SetZoomOutPosition(float zoomOutHeight) => _zoomOutHeight = zoomOutHeight;

    public void ZoomIn(ScreenPosition position) => Async.Run(() => Zoom(position, _heightBeforeZoomOut));

    public void ZoomOut(ScreenPosition position)
    {
        _heightBeforeZoomOut = _cameraLimits.GetCameraHeightColoringLimit() - 1;
        Async.Run(() => Zoom(position, _zoomOutHeight));
    }

    private async Task Zoom(ScreenPosition position, float height)
    {
        var (curve, previous) = (Easing, 0f);
        for (var time = 0f; time < Duration; time += GameTime.Delta)
        {
            var current = curve.Evaluate(time / Duration);
            var share = previous >= 1 ? 1 : (current - previous) / (1 - previous);
            _cameraManipulator.Move(BoardPosition.Lerp(_cameraManipulator.GetPosition(), Target(), share));
            previous = current;
            await Async.DelayFrame();
        }
        _cameraManipulator.Move(Target());

        // The exact height: the limits undo a move that ends a hair above the overview.
        BoardPosition Target() => new(_coordinatesTranslator.ScreenToBoard(position, height).Position with { Y = height });
    }
}
