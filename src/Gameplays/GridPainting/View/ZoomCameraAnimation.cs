using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

public interface ICameraZoomAnimation
{
    /// <summary>What lies under the point stays there.</summary>
    /// <param name="isTap">It always leads to where the symbols can be read. Two fingers that have led away come back only to where one can paint.</param>
    void ZoomIn(ScreenPosition position, bool isTap = false);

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
    private const float ReadableHeight = 16;

    [Inject] private readonly ICameraRigCoordinatesTranslator _coordinatesTranslator = null!;
    [Inject] private readonly ICameraLimits _cameraLimits = null!;
    [Inject] private readonly IGridPaintingPanningLimits _panningLimits = null!;
    private float _zoomOutHeight;
    private float _heightBeforeZoomOut = ReadableHeight;

    internal static Curve Easing => Assets.Need<CameraCenteringAnimationCurves>("CameraCenteringAnimationCurves").cameraVerticalPositionCurve;

    public void SetZoomOutPosition(float zoomOutHeight) => _zoomOutHeight = zoomOutHeight;

    public void ZoomIn(ScreenPosition position, bool isTap) =>
        _ = _panningLimits.GlideTo(_coordinatesTranslator.ScreenToBoard(position, isTap ? ReadableHeight : _heightBeforeZoomOut), Duration);

    public Task ZoomOut(ScreenPosition position)
    {
        _heightBeforeZoomOut = _cameraLimits.GetCameraHeightColoringLimit() - 1;
        return _panningLimits.GlideTo(_panningLimits.GetPlaceAboveMiddle(_zoomOutHeight), Duration);
    }
}
