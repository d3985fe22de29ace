/*
 * Keeps requests in a list and starts the oldest when the renderer is free. Both Schedule methods
 * end in TryStartNext; the renderer's OnLODGenerationEnd leads to AfterGeneration, which calls it
 * again until nothing waits. After Unsubscribe the end of a pass no longer starts the next one.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Lets one pass over the picture run at a time; the others wait for it.</summary>
public sealed class ArtRenderScheduler
{
    private readonly ArtRenderer artRenderer;
    private readonly List<ScheduledEntry> scheduled = [];

    private abstract class ScheduledEntry(string id, float zoomPhase)
    {
        public string ID { get; } = id;
        /// <summary>
        /// Can be set, so that a waiting entry takes a newer zoom without losing its place.
        /// </summary>
        public float zoomPhase { get; set; } = zoomPhase;

        public abstract void Execute(ArtRenderer renderer);
    }

    private sealed class AsynchronousScheduledEntry(string id, float zoomPhase) : ScheduledEntry(id, zoomPhase)
    {
        public override void Execute(ArtRenderer renderer) => renderer.TryGenerateLODAsynchronous(zoomPhase);
    }

    private sealed class SynchronousScheduledEntry(string id, float zoomPhase) : ScheduledEntry(id, zoomPhase)
    {
        public override void Execute(ArtRenderer renderer) => renderer.TryGenerateLODSynchronous(zoomPhase);
    }

    public ArtRenderScheduler(ArtRenderer artRenderer)
    {
        this.artRenderer = artRenderer;
        artRenderer.OnLODGenerationEnd.Add(AfterGeneration);
    }

    public MutableAction OnGenerationStart { get; } = new();
    public MutableAction OnGenerationEnd { get; } = new();
    public bool Generating { get; private set; }

    /// <summary>One that waits already only takes the new zoom.</summary>
    public void ScheduleAsynchronous(string ID, float zoomPhase)
    {
        if (scheduled.Find(entry => entry.ID == ID) is { } waiting) waiting.zoomPhase = zoomPhase;
        else scheduled.Add(new AsynchronousScheduledEntry(ID, zoomPhase));
        TryStartNext();
    }

    /// <summary>Is over when the call returns, unless another pass runs.</summary>
    public void ScheduleSynchronous(string ID, float zoomPhase)
    {
        // Not merged with a waiting entry of the same ID, unlike an asynchronous request.
        scheduled.Add(new SynchronousScheduledEntry(ID, zoomPhase));
        TryStartNext();
    }

    /// <summary>
    /// Takes out the first waiting entry with this ID. A pass that has begun is no longer in the
    /// list and runs on.
    /// </summary>
    public void Cancel(string ID)
    {
        if (scheduled.Find(entry => entry.ID == ID) is { } waiting) scheduled.Remove(waiting);
    }

    public void Unsubscribe() => artRenderer.OnLODGenerationEnd.Remove(AfterGeneration);

    private void TryStartNext()
    {
        // The renderer's own flag is asked, so a pass started without the scheduler is waited for
        // as well.
        if (scheduled.Count == 0 || artRenderer.ThreadWorking) return;

        var next = scheduled[0];
        // The entry must leave the list before it runs: a synchronous pass ends within Execute and
        // comes back here through AfterGeneration, where it would find itself again.
        scheduled.RemoveAt(0);
        Generating = true;
        OnGenerationStart.Invoke();
        next.Execute(artRenderer);
    }

    private void AfterGeneration()
    {
        // Cleared first, so that listeners already see the pass as over.
        Generating = false;
        OnGenerationEnd.Invoke();
        TryStartNext();
    }
}
