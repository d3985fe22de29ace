namespace Orvane.Gameplays.Coloring;

/// <summary>Tells swipes from taps by the length of the finger's path.</summary>
public sealed class GestureDetector(MutableAction<float> onSwipe, MutableAction<Vector3, float> onTap)
{
    private static readonly float MIN_SWIPE_THRESHOLD = Screen.PhoneWidth / 1080f * 0.7f;

    private float _inputThreshold;
    private Vector3 _lastPosition;

    public void OnDragBegin(Vector3 position) => _lastPosition = position;

    public void OnDrag(Vector3 position)
    {
        _inputThreshold += Vector3.Distance(position, _lastPosition);
        _lastPosition = position;
    }

    public void OnDragEnded()
    {
        var length = _inputThreshold;
        _inputThreshold = 0;
        if (length >= MIN_SWIPE_THRESHOLD - 1e-5f) onSwipe.Invoke(length);
        else onTap.Invoke(_lastPosition, length);
    }
}
