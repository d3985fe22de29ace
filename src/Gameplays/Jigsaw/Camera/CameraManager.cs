namespace Orvane.Gameplays.Jigsaw;

public interface ICameraBackButton
{
    void AddBackButtonInteraction(IBackButtonRegistrar registrar);
}

public interface ICameraZoom
{
    OrvaneEventSource OnMaxZoomOut { get; set; }
    OrvaneEventSource OnZoomIn { get; set; }
    OrvaneEventSource<float> OnZoomChanged { get; set; }
    bool IsMaxZoomOut { get; }
    bool WasAnyZoomIn { get; }

    Task ZoomOut();

    /// <param name="zoom">0 is the nearest, 1 the farthest.</param>
    void MoveToPosition(Vector3 slotPosition, float zoom);
}

public interface ICameraPinchHandler
{
    OrvaneEventSource<Vector3> OnPinch { get; set; }
}

public interface ICameraDragHandler
{
    void ToggleDragInput(bool isEnabled);
}

/// <summary>The board's camera as the use cases see it. Its events carry points of the board.</summary>
public interface ICamera : ICameraBackButton, ICameraZoom, ICameraViewport, ICameraPinchHandler, ICameraDragHandler
{
    OrvaneEventSource<Vector3> OnTappedOnScreen { get; set; }

    Vector2 TranslateWorldPositionToPixels(Vector3 position);
}

/// <summary>Turns gestures on the board into moves of the camera.</summary>
public sealed class CameraManager(CameraHandler camera, Zoomer zoomer) : ICamera, IGameAreaInputHandler, IDisposable
{
    private BackButtonInteraction? _backButtonInteraction;
    private bool _isDragInputEnabled = true;

    public CameraHandler Camera => camera;
    public OrvaneEventSource<Vector3> OnTappedOnScreen { get; set; } = new();
    public OrvaneEventSource OnMaxZoomOut { get; set; } = zoomer.OnMaxZoomOut;
    public OrvaneEventSource OnZoomIn { get; set; } = zoomer.OnZoomIn;
    public OrvaneEventSource<float> OnZoomChanged { get; set; } = zoomer.OnZoomChanged;
    public OrvaneEventSource<Vector3> OnPinch { get; set; } = zoomer.OnPinched;
    public bool IsMaxZoomOut => zoomer.IsMaxZoomOut;
    public bool WasAnyZoomIn => zoomer.WasAnyZoomIn;

    public Vector2 TranslateWorldPositionToPixels(Vector3 position) => camera.WorldToScreenPoint(position);
    public void AddBackButtonInteraction(IBackButtonRegistrar registrar) => _backButtonInteraction ??= new BackButtonInteraction(registrar, zoomer);
    public Task ZoomOut() => zoomer.ZoomOut();
    public void MoveToPosition(Vector3 slotPosition, float zoom) => zoomer.ZoomTo(slotPosition, zoom);
    public (Vector2 BottomLeft, Vector2 TopRight) GetViewport() => camera.GetViewport();
    public void SetPositionLookingAtViewport(Vector3 topRightCorner, Vector3 bottomLeftCorner) =>
        camera.SetPositionLookingAtViewport(topRightCorner, bottomLeftCorner);
    public void ToggleDragInput(bool isEnabled) => _isDragInputEnabled = isEnabled;

    /// <summary>The point of the board under the finger stays under it.</summary>
    public void OnDragged(DragInfo drag)
    {
        if (_isDragInputEnabled) camera.SetPosition(camera.GetPosition() + camera.ScreenToWorldPosition(drag.Start) - camera.ScreenToWorldPosition(drag.End));
    }

    public void OnDragEnded(Vector2 position) => OnDraggedOutOfArea();

    public void OnDraggedOutOfArea()
    {
        if (_isDragInputEnabled) camera.AlignLimits();
    }

    public void OnPinched(PinchInfo pinch) => zoomer.TryZoom(pinch.Fingers[0], pinch.Fingers[1]);

    public void OnPinchEnded()
    {
        zoomer.ZoomEnd();
        camera.AlignLimits();
    }

    public void OnTouchUp() { }

    public void OnTap(TouchInfo touch) => OnTappedOnScreen.Invoke(camera.ScreenPosToGroundPos(touch.Position, Vector3.Zero));

    public void Dispose()
    {
        _backButtonInteraction?.Dispose();
        zoomer.Dispose();
        camera.Dispose();
    }
}

public static class CameraManagerFactory
{
    private const string CAMERA_NAME = "PerspectiveCameraRig";

    public static CameraManager Build(Vector3 puzzleSize, Vector2 averagePuzzleSize, Rect gameAreaRect, IUpdater updater)
    {
        var camera = PuzzleAssets.Instantiate<Camera>(CAMERA_NAME);
        var handler = new CameraHandler(camera, new LimitsPanningCalculator(camera, puzzleSize, updater));
        return new CameraManager(handler, new Zoomer(handler, new CameraZoomCalculator(handler, averagePuzzleSize, puzzleSize, gameAreaRect), updater));
    }
}
