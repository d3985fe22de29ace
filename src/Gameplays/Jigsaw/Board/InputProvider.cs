namespace Orvane.Gameplays.Jigsaw;

/// <summary>Tells where the piece over the finger is on the screen. Only lifting the finger drops it.</summary>
public sealed class InputProvider : IGameAreaInputHandler
{
    private Vector2? _lastPosition;

    public event Action? OnPieceMovedOutGameArea;
    public event Action<Vector2>? OnPieceMoved;

    /// <summary>Has no point if the finger has not moved since it took the piece.</summary>
    public event Action<Vector2?>? OnPieceDropped;

    public void ForgetLastPosition() => _lastPosition = null;

    public void OnDragged(DragInfo drag)
    {
        _lastPosition = drag.End + PieceOffsetCalculator.GetPieceOffset();
        OnPieceMoved?.Invoke(_lastPosition.Value);
    }

    public void OnTouchUp() => OnPieceDropped?.Invoke(_lastPosition);
    public void OnDraggedOutOfArea() => OnPieceMovedOutGameArea?.Invoke();
    public void OnDragEnded(Vector2 position) { }
    public void OnPinched(PinchInfo pinch) { }
    public void OnPinchEnded() { }
    public void OnTap(TouchInfo touch) { }
}

public static class PieceOffsetCalculator
{
    private const float DistanceInInches = 0.2f;

    /// <summary>How far above the finger, which would hide it, a piece floats, in pixels. A mouse hides nothing.</summary>
    public static Vector2 GetPieceOffset() => new(0, Input.IsMouse ? 0 : DistanceInInches * Screen.Dpi);
}
