namespace Orvane.Gameplays.Jigsaw;

/// <summary>A way of the finger in screen widths, and the seconds that it took.</summary>
public readonly record struct VelocityData(float Distance, float Time, float TotalDragTime = 0);

/// <summary>The last few frames of a drag.</summary>
public sealed class DataCollector(int maxDataCount)
{
    private const float SampleWindow = 0.3f;

    // A mouse that rests sends nothing, so its last movement would count however long ago it was.
    private const float RestSeconds = 0.12f;

    private readonly List<VelocityData> samples = new(maxDataCount);
    private double startDragTime, lastSampleTime;

    public void Start() => startDragTime = GameTime.Now;

    public void Clear() => samples.Clear();

    public void Add(VelocityData sample)
    {
        if (samples.Count == maxDataCount) samples.RemoveAt(0);
        samples.Add(sample);
        lastSampleTime = GameTime.Now;
    }

    /// <summary>Of a long drag only the last frame counts.</summary>
    public VelocityData Sum()
    {
        var sinceStart = (float)(GameTime.Now - startDragTime);
        if (GameTime.Now - lastSampleTime > RestSeconds) return new VelocityData(0, 0, sinceStart);

        var (distance, time, timeBefore) = (0f, 0f, 0f);
        foreach (var sample in samples)
        {
            if (sinceStart - timeBefore > SampleWindow) distance = time = 0;
            (distance, time, timeBefore) = (distance + sample.Distance, time + sample.Time, sample.Time);
        }

        return new VelocityData(distance, time, time + sinceStart);
    }
}
