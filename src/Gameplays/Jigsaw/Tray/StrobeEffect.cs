namespace Orvane.Gameplays.Jigsaw;

public sealed class StrobeEffectParameters : DataAsset
{
    /// <summary>Items a second that seem to pass, by the share of the highest speed.</summary>
    [Field] public Curve EffectCurve { get; private set; } = new();
}

public interface IStrobeEffect
{
    /// <returns>The share of an item by which the row is shown beside a whole step; 0 for no strobe.</returns>
    float CalculateStrobePosition(float velocity);

    void Reset();
}

/// <summary>Lets the pieces seem to move slowly while the row flies, so that their numbers can be read.</summary>
public sealed class StrobeEffect(Curve strobeCurve, float maxVelocity, ITimeProvider timeProvider) : IStrobeEffect
{
    private float strobePosition;

    public float CalculateStrobePosition(float velocity)
    {
        var rate = Math.Sign(velocity) * strobeCurve.Evaluate(Math.Min(Math.Abs(velocity) / maxVelocity, 1));
        return strobePosition = rate == 0 ? 0 : (strobePosition + rate * timeProvider.FrameDuration) % 1;
    }

    public void Reset() => strobePosition = 0;
}
