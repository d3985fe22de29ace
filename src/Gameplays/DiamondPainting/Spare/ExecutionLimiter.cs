namespace Orvane.Gameplays.DiamondPainting;

/// <summary>Tells a long loop when it has had its share of the frame.</summary>
public sealed class ExecutionLimiter(float intervalsInSeconds, int minIterations)
{
    private int iterationCount;
    private double intervalStartTime = GameTime.SinceProcessStart;

    public void Reset() => (iterationCount, intervalStartTime) = (0, GameTime.SinceProcessStart);

    /// <summary>Counts one round.</summary>
    public bool ShouldWaitUntilNextFrame()
    {
        if (++iterationCount < minIterations || GameTime.SinceProcessStart - intervalStartTime < intervalsInSeconds) return false;
        Reset();
        return true;
    }
}
