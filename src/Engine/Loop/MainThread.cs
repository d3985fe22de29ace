namespace Orvane.Engine;

/// <summary>
/// The synchronisation context of the main thread. Posting only appends, also from the main thread; the loop drains the
/// queue once a frame, first in, first out, and leaves what comes during a drain for the next.
/// </summary>
public sealed class MainThread : SynchronizationContext
{
    private readonly int id = Environment.CurrentManagedThreadId;
    private readonly Lock gate = new();
    private List<(SendOrPostCallback Work, object? State)> waiting = [];
    private List<(SendOrPostCallback Work, object? State)> draining = [];

    public bool IsCurrent => Environment.CurrentManagedThreadId == id;

    public static bool IsHere => GameLoop.Current.MainThread.IsCurrent;

    public static void Run(Action work) => GameLoop.Current.MainThread.Post(static state => ((Action)state!)(), work);

    public override void Post(SendOrPostCallback work, object? state)
    {
        lock (gate) waiting.Add((work, state));
    }

    public override void Send(SendOrPostCallback work, object? state)
    {
        if (IsCurrent)
        {
            work(state);
            return;
        }

        using var done = new ManualResetEventSlim();
        Exception? failure = null;
        Post(_ =>
        {
            try
            {
                work(state);
            }
            catch (Exception exception)
            {
                failure = exception;
            }

            done.Set();
        }, null);
        done.Wait();
        if (failure is not null) System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(failure);
    }

    public override SynchronizationContext CreateCopy() => this;

    internal void Drain()
    {
        lock (gate) (waiting, draining) = (draining, waiting);
        foreach (var (work, state) in draining)
        {
            try
            {
                work(state);
            }
            catch (Exception exception)
            {
                Log.Failure(exception);
            }
        }

        draining.Clear();
    }
}
