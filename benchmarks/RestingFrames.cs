namespace Orvane.Benchmarks;

/// <summary>
/// Counts the frames at rest that allocate nothing, as all should in which no timer is due. Three timers a second and the
/// requests of the rarer ones bring the mean to 100 or 200 B a frame, which would hide what each frame allocates.
/// </summary>
internal sealed class RestingFrames
{
    private long before;
    private int all;
    private int free;

    public void Begin() => before = GC.GetAllocatedBytesForCurrentThread();

    public void End()
    {
        if (GC.GetAllocatedBytesForCurrentThread() == before) free++;
        all++;
    }

    public void Tell()
    {
        if (all > 0) Console.WriteLine($"// {free * 100L / all} % of the frames at rest allocate nothing (90 % wanted).");
    }
}
