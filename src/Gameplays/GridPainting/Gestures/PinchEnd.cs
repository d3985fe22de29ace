using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Made when two fingers may begin to zoom. It never leaves the camera between the heights for painting and the overview.</summary>
public sealed class PinchEnd : OrvaneObject
{
    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly ICameraLimits _cameraLimits = null!;
    [Inject] private readonly ICameraZoomAnimation _zoom = null!;
    private readonly float startHeight;
    private readonly bool canColorBefore;

    public PinchEnd() => (startHeight, canColorBefore) = (_cameraManipulator.GetPosition().h, _cameraLimits.IsColoringAllowed());

    public void GoOnFrom(ScreenPosition center)
    {
        if (_cameraLimits.IsColoringAllowed()) return;

        if (canColorBefore) _ = _zoom.ZoomOut(center);
        else if (_cameraManipulator.GetPosition().h < startHeight) _zoom.ZoomIn(center);
    }
}
