namespace Orvane.UI;

public interface IScrollVelocityTracker
{
    bool IsFastScrolling { get; }
    OrvaneEventSource<bool> OnFastScrollChanged { get; set; }

    /// <summary>Once a frame.</summary>
    void Sample(float normalizedPosition);
}

/// <summary>A list is fast from one long step on, and slow again after some short ones in a row.</summary>
public sealed class ScrollVelocityTracker(float velocityThreshold, int settleFrames) : IScrollVelocityTracker
{
    private float _lastPosition;
    private int _consecutiveSlow;

    public bool IsFastScrolling { get; private set; }
    public OrvaneEventSource<bool> OnFastScrollChanged { get; set; } = new();

    public void Sample(float normalizedPosition)
    {
        var isFastStep = Math.Abs(normalizedPosition - _lastPosition) >= velocityThreshold;
        (_lastPosition, _consecutiveSlow) = (normalizedPosition, isFastStep ? 0 : _consecutiveSlow + 1);
        var isFast = isFastStep || IsFastScrolling && _consecutiveSlow < settleFrames;
        if (isFast == IsFastScrolling) return;

        IsFastScrolling = isFast;
        OnFastScrollChanged.Invoke(isFast);
    }
}
