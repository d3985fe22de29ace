using Orvane.ArtScene;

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

    /// <summary>To where the whole puzzle lies above the tray.</summary>
    void MoveToWholeWithTray();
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

/// <summary>Turns gestures on the board into moves of the Camera.</summary>
public sealed class CameraManager : OrvaneObject, ICamera, IGameAreaInputHandler
{
    private readonly Mover _mover;
    private readonly Zoomer _zoomer;
    private BackButtonInteraction? _backButtonInteraction;
    private bool _isDragInputEnabled = true;
    private bool isPullingWholeBoard;

    public CameraManager(CameraHandler handler, Mover mover, Zoomer zoomer)
    {
        (Camera, _mover, _zoomer) = (handler, mover, zoomer);
        (OnMaxZoomOut, OnZoomIn, OnPinch) = (zoomer.OnMaxZoomOut, zoomer.OnZoomIn, zoomer.OnPinched);
        zoomer.OnZoomChanged += CreateHandler<float>(CallOnZoomChanged);
    }

    public CameraHandler Camera { get; }
    public OrvaneEventSource<Vector3> OnTappedOnScreen { get; set; } = new();
    public OrvaneEventSource<float> OnZoomChanged { get; set; } = new();
    public OrvaneEventSource OnMaxZoomOut { get; set; }
    public OrvaneEventSource OnZoomIn { get; set; }
    public OrvaneEventSource<Vector3> OnPinch { get; set; }
    public bool IsMaxZoomOut => _zoomer.IsMaxZoomOut;
    public bool WasAnyZoomIn => _zoomer.WasAnyZoomIn;

    public Vector2 TranslateWorldPositionToPixels(Vector3 position) => Camera.WorldToScreenPoint(position);
    public void AddBackButtonInteraction(IBackButtonRegistrar registrar) => _backButtonInteraction ??= new BackButtonInteraction(registrar, _zoomer);
    public Task ZoomOut() => _zoomer.ZoomOut();
    public void MoveToPosition(Vector3 slotPosition, float zoom) => _zoomer.ZoomTo(slotPosition, zoom);
    public void MoveToWholeWithTray() => _zoomer.ZoomToWholeWithTray();
    public (Vector2 BottomLeft, Vector2 TopRight) GetViewport() => Camera.GetViewport();
    public void SetPositionLookingAtViewport(Vector3 topRightCorner, Vector3 bottomLeftCorner) =>
        Camera.SetPositionLookingAtViewport(topRightCorner, bottomLeftCorner);
    public void Refit(Rect gameArea, Vector3 puzzleSize) => _zoomer.Refit(new CameraZoomOutCalculator(Camera, gameArea, puzzleSize));
    public void ToggleDragInput(bool isEnabled) => _isDragInputEnabled = isEnabled;

    public void OnDragged(DragInfo drag)
    {
        if (!_isDragInputEnabled) return;

        isPullingWholeBoard = IsMaxZoomOut;
        if (!isPullingWholeBoard) _mover.Move(drag);
    }

    /// <summary>The whole board stays in its place: who pulls at it, or at the loose pieces below, wants to begin.</summary>
    public void OnDragEnded(Vector2 position)
    {
        if (isPullingWholeBoard) OnTap(new TouchInfo(position));
        OnDraggedOutOfArea();
    }

    public void OnDraggedOutOfArea()
    {
        if (_isDragInputEnabled && !isPullingWholeBoard) _zoomer.DragEnd();
        isPullingWholeBoard = false;
    }

    public void OnPinched(PinchInfo pinch) => _zoomer.TryZoom(pinch.Fingers[0], pinch.Fingers[1]);

    public void OnPinchEnded() => EndZoom(mayLeaveTray: true);

    /// <param name="mayLeaveTray">Whoever holds a piece still needs it.</param>
    public void EndZoom(bool mayLeaveTray)
    {
        _zoomer.ZoomEnd(mayLeaveTray);
        Camera.AlignLimits();
    }

    public void OnTouchUp() { }

    public void OnTap(TouchInfo touch) => OnTappedOnScreen.Invoke(Camera.ScreenPosToGroundPos(touch.Position, Vector3.Zero));

    protected override void OnDispose()
    {
        _backButtonInteraction?.Dispose();
        _zoomer.Dispose();
        Camera.Dispose();
        base.OnDispose();
    }

    private void CallOnZoomChanged(float zoom)
    {
        Camera.ScaleLimits(zoom);
        OnZoomChanged.Invoke(zoom);
    }
}

public static class CameraManagerFactory
{
    public static CameraManager Build(Vector3 puzzleSize, Vector2 averagePuzzleSize, Rect gameAreaRect, IUpdater updater, Func<bool> hasTray)
    {
        var handler = CameraHandlerFactory.Create(puzzleSize, updater);
        var zoom = new CameraZoomCalculator(handler, averagePuzzleSize, new CameraZoomOutCalculator(handler, gameAreaRect, puzzleSize));
        return new CameraManager(handler, new Mover(handler, new MoveInputCalculator(handler)), new Zoomer(handler, zoom, updater, hasTray));
    }
}
