namespace Orvane.Gameplays.Coloring;

/// <summary>The corners of what a camera sees.</summary>
public readonly record struct RectangleCornersData(Vector3 BottomLeft, Vector3 BottomRight, Vector3 TopLeft, Vector3 TopRight);

/// <summary>Carries the pointer from the drawing window into the trail's world.</summary>
public sealed class InputManager : OrvaneSceneObject
{
    private Rectangle? _drawingWindowRT;
    private RectangleCornersData _cameraCorners;
    private bool _isDragging;
    private bool isNextPressForWindow;
    private GestureDetector _gestureDetector = null!;
    private InputActions _inputActions = null!;

    public void Initialize(InputActions inputActions, Rectangle drawingWindow, ViewCamera trailCamera)
    {
        (_inputActions, _drawingWindowRT, _cameraCorners) = (inputActions, drawingWindow, GetCameraCornersData(trailCamera));
        _gestureDetector = new GestureDetector(inputActions.OnSwipe, inputActions.OnTap);
        inputActions.OnDragBegin.Add(_gestureDetector.OnDragBegin);
        inputActions.OnDrag.Add(_gestureDetector.OnDrag);
        inputActions.OnDragEnded.Add(_gestureDetector.OnDragEnded);
    }

    public static RectangleCornersData GetCameraCornersData(ViewCamera camera)
    {
        var (center, reach) = (camera.Node.Position, new Vector2(camera.Aspect, 1) * camera.Size);
        return new RectangleCornersData(At(-1, -1), At(1, -1), At(-1, 1), At(1, 1));

        Vector3 At(int x, int y) => new(center.X + x * reach.X, center.Y + y * reach.Y, center.Z + camera.Near);
    }

    public bool PositionIsInRect(Vector2 screenPosition) => _drawingWindowRT!.Contains(screenPosition);

    public void BeforeDestroy()
    {
        _drawingWindowRT = null;
        _inputActions.OnDragBegin.Remove(_gestureDetector.OnDragBegin);
        _inputActions.OnDrag.Remove(_gestureDetector.OnDrag);
        _inputActions.OnDragEnded.Remove(_gestureDetector.OnDragEnded);
    }

    protected override void OnUpdate()
    {
        if (_drawingWindowRT is null) return;

        if (!Engine.Input.IsPointerHeld)
        {
            if (_isDragging) _inputActions.OnDragEnded.Invoke();
            (_isDragging, isNextPressForWindow) = (false, _inputActions.IsWindowReady);
            return;
        }

        var pointer = Engine.Input.PointerPosition;
        if (!isNextPressForWindow || !PositionIsInRect(pointer)) return;

        var place = ToTrailWorld(pointer);
        if (!_isDragging) _inputActions.OnDragBegin.Invoke(place);
        _isDragging = true;
        _inputActions.OnDrag.Invoke(place);
    }

    private Vector3 ToTrailWorld(Vector2 pointer)
    {
        var local = _drawingWindowRT!.Node.FromWorld(new Vector3(pointer, _drawingWindowRT.Node.Position.Z));
        var size = _drawingWindowRT.Size;
        var (u, v) = (Math.Clamp(local.X / size.X + 0.5f, 0, 1), Math.Clamp(local.Y / size.Y + 0.5f, 0, 1));
        var corners = _cameraCorners;
        return new Vector3(
            corners.BottomLeft.X + u * (corners.BottomRight.X - corners.BottomLeft.X), corners.BottomLeft.Y + v * (corners.TopLeft.Y - corners.BottomLeft.Y), 0);
    }
}
