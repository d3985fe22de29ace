using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>An animation that waits or plays on a track of a skeleton.</summary>
public sealed class SkeletonEntry
{
    internal SkeletonEntry(string? animation, bool isLooped, float delay, float mix) =>
        (Animation, IsLooped, Delay, Mix) = (animation, isLooped, delay, mix);

    /// <summary>The name of the animation; none for the set-up pose.</summary>
    public string? Animation { get; }

    public bool IsLooped { get; }
    public float Delay { get; }
    public float Mix { get; }

    /// <summary>Raised each time that the animation reaches its end.</summary>
    public Signal Completed { get; } = new();
}

/// <summary>A figure of flat parts that move by the animations of its data.</summary>
public sealed class Skeleton : Behaviour
{
    private readonly List<SkeletonEntry> entries = [];

    [Field] public SkeletonData? Data { get; set; }

    /// <summary>Seconds in which one animation turns into the next.</summary>
    [Field] public float DefaultMix { get; set; } = 0.2f;

    /// <summary>Puts every part where the data has it.</summary>
    public void SetToSetupPose() { }

    /// <summary>Forgets what plays and waits; the parts stay as they are.</summary>
    public void ClearTracks() => entries.Clear();

    /// <summary>Mixes from what plays now to the set-up pose.</summary>
    public SkeletonEntry SetEmpty(float mix)
    {
        ClearTracks();
        return Queue(new SkeletonEntry(null, false, 0, mix));
    }

    /// <summary>Plays the animation after what is queued, or that many seconds after it began.</summary>
    public SkeletonEntry Add(string animation, bool isLooped, float delay = 0) => Queue(new SkeletonEntry(animation, isLooped, delay, DefaultMix));

    public SkeletonEntry AddEmpty(float mix, float delay = 0) => Queue(new SkeletonEntry(null, false, delay, mix));

    private SkeletonEntry Queue(SkeletonEntry entry)
    {
        entries.Add(entry);
        return entry;
    }
}
