namespace Orvane.Gameplays.Jigsaw;

public sealed class ScrollVelocityCurves : DataAsset
{
    /// <summary>The share that a further flick adds, by the share of 50 screen widths a second that the last one had.</summary>
    [Field] public Curve ScrollSpeedingFactor { get; private set; } = new();

    /// <summary>The braking, by speed.</summary>
    [Field] public Curve ScrollSlowingFactor { get; private set; } = new();
}

public interface IVelocityController
{
    event Action<float>? OnVelocityUpdated;

    void OnDragged(float distance, float time);
    void OnDragEnded();
    void OnDragExceededBounds();
    void OnTouchDown();
    void Reset();
}

/// <summary>The speed of the row after a flick, in screen widths a second.</summary>
public sealed class VelocityController : IVelocityController
{
    private const float MaxVelocity = 200, FastFlick = 15, FullBoost = 50, LongFlick = 0.3f;

    private readonly VelocityCalculator velocityCalculator;
    private readonly DataCollector dataCollector;
    private readonly DpiScaler dpiScaler;
    private readonly Curve scrollSpeedingFactor;
    private readonly FrameStep inertia;
    private readonly float minVelocity;
    private float oldVelocity, previousDistance;

    public VelocityController(
        VelocityCalculator velocityCalculator, DataCollector dataCollector, DpiScaler dpiScaler, IUpdater updater, float minVelocity, Curve speeding)
    {
        ArgumentNullException.ThrowIfNull(velocityCalculator);
        ArgumentNullException.ThrowIfNull(dataCollector);
        ArgumentNullException.ThrowIfNull(updater);
        (this.velocityCalculator, this.dataCollector, this.dpiScaler) = (velocityCalculator, dataCollector, dpiScaler);
        (this.minVelocity, scrollSpeedingFactor, inertia) = (minVelocity, speeding, new FrameStep(updater, SlowDown));
    }

    public event Action<float>? OnVelocityUpdated;

    public float Velocity { get; private set; }

    public void OnTouchDown()
    {
        Reset();
        dataCollector.Start();
    }

    public void OnDragged(float distance, float time) => dataCollector.Add(new VelocityData(distance, time));

    public void OnDragEnded()
    {
        inertia.IsOn = true;
        SetVelocity(MeasureFlick(dataCollector.Sum()));
    }

    public void OnDragExceededBounds() => Reset();

    public void Reset()
    {
        inertia.IsOn = false;
        dataCollector.Clear();
        SetVelocity(0);
    }

    private float MeasureFlick(VelocityData flick)
    {
        if (Math.Abs(flick.Distance) < LongFlick) oldVelocity = 0;
        var velocity = flick.Time > 0 ? dpiScaler.Scale(flick.Distance / flick.Time) : 0;
        if (Math.Abs(velocity) < minVelocity) return 0;

        if (Math.Sign(flick.Distance) == Math.Sign(previousDistance) && Math.Abs(oldVelocity) > FastFlick)
            velocity = oldVelocity * (1 + scrollSpeedingFactor.Evaluate(Math.Min(Math.Abs(oldVelocity / FullBoost), 1)));
        previousDistance = flick.Distance;
        return oldVelocity = Math.Clamp(velocity, -MaxVelocity, MaxVelocity);
    }

    private void SlowDown(float seconds)
    {
        if (Math.Abs(Velocity) < minVelocity) Reset();
        else SetVelocity(velocityCalculator.SlowDown(Velocity, seconds));
    }

    private void SetVelocity(float velocity)
    {
        Velocity = velocity;
        OnVelocityUpdated?.Invoke(velocity);
    }
}

public sealed class VelocityCalculator(float highVelocityFriction, float lowVelocityFriction, Curve slowScrollFactor)
{
    private const float Braking = 3;

    private readonly float highVelocityFriction = highVelocityFriction >= lowVelocityFriction
        ? highVelocityFriction
        : throw new ArgumentException("High velocity friction should be not less than low velocity friction");

    /// <summary>A long frame stops the row, and never turns it round.</summary>
    public float SlowDown(float velocity, float seconds)
    {
        var speed = Math.Abs(velocity);
        var loss = speed * highVelocityFriction + Braking * slowScrollFactor.Evaluate(speed / lowVelocityFriction);
        return Math.Sign(velocity) * Math.Max(0, speed - loss * seconds);
    }
}

/// <summary>Makes a flick as fast on a coarse screen as on a fine one.</summary>
public sealed class DpiScaler
{
    private readonly float dpi = DpiProvider.GetHorizontalDPI(), referenceDpi = DpiProvider.GetReferenceDPI();

    public float Scale(float value) => referenceDpi / dpi * value;
}
