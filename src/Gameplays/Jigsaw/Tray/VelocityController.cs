namespace Orvane.Gameplays.Jigsaw;

public sealed class ScrollVelocityCurves : DataAsset
{
    /// <summary>The share that a further flick adds, by the share of 50 screen widths a second that the last one had.</summary>
    [Field] public Curve ScrollSpeedingFactor { get; private set; } = new();

    /// <summary>The braking, by speed.</summary>
    [Field] public Curve ScrollSlowingFactor { get; private set; } = new();
}

/// <summary>The speed of the row after a flick, in screen widths a second.</summary>
public sealed class VelocityController
{
    private const float MinVelocity = 0.3f, MaxVelocity = 200, FastFlick = 15, LongFlick = 0.3f;
    private const float Friction = 1, Braking = 3;
    private const float SampleWindow = 0.3f;
    private const int MaxDataCount = 3;

    // A mouse that rests sends nothing, so its last movement would count however long ago it was.
    private const float RestSeconds = 0.12f;

    private readonly ScrollVelocityCurves curves;
    private readonly FrameStep inertia;
    private readonly List<(float Distance, float Time)> samples = [];
    private double startDragTime, lastSampleTime;
    private float oldVelocity, previousDistance;

    public VelocityController(ScrollVelocityCurves curves, IUpdater updater) => (this.curves, inertia) = (curves, new FrameStep(updater, SlowDown));

    public event Action<float>? OnVelocityUpdated;

    public float Velocity { get; private set; }

    public void OnTouchDown()
    {
        Reset();
        startDragTime = GameTime.Now;
    }

    public void OnDragged(float distance, float time)
    {
        if (samples.Count == MaxDataCount) samples.RemoveAt(0);
        samples.Add((distance, time));
        lastSampleTime = GameTime.Now;
    }

    public void OnDragEnded()
    {
        inertia.IsOn = true;
        SetVelocity(GameTime.Now - lastSampleTime > RestSeconds ? 0 : MeasureFlick());
    }

    public void Reset()
    {
        inertia.IsOn = false;
        samples.Clear();
        SetVelocity(0);
    }

    private float MeasureFlick()
    {
        // Of a long drag only the last frame counts.
        var (distance, time, timeBefore) = (0f, 0f, 0f);
        foreach (var sample in samples)
        {
            if (GameTime.Now - (startDragTime + timeBefore) > SampleWindow) distance = time = 0;
            (distance, time, timeBefore) = (distance + sample.Distance, time + sample.Time, sample.Time);
        }

        if (Math.Abs(distance) < LongFlick) oldVelocity = 0;
        var velocity = time > 0 ? distance / time * DpiProvider.GetReferenceDPI() / DpiProvider.GetHorizontalDPI() : 0;
        if (Math.Abs(velocity) < MinVelocity) return 0;

        if (Math.Sign(distance) == Math.Sign(previousDistance) && Math.Abs(oldVelocity) > FastFlick)
            velocity = oldVelocity * (1 + curves.ScrollSpeedingFactor.Evaluate(Math.Min(Math.Abs(oldVelocity / 50), 1)));
        previousDistance = distance;
        return oldVelocity = Math.Clamp(velocity, -MaxVelocity, MaxVelocity);
    }

    private void SlowDown(float seconds)
    {
        var speed = Math.Abs(Velocity);
        if (speed < MinVelocity) Reset();
        else SetVelocity(Math.Sign(Velocity) * Math.Max(0, speed - (speed * Friction + Braking * curves.ScrollSlowingFactor.Evaluate(speed)) * seconds));
    }

    private void SetVelocity(float velocity)
    {
        Velocity = velocity;
        OnVelocityUpdated?.Invoke(velocity);
    }
}
