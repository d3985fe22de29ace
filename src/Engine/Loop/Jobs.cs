namespace Orvane.Engine;

/// <summary>Work that would hold up the frames: decoding, files, meshes. It runs on another thread and touches no engine objects.</summary>
public static class Jobs
{
    private static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(10);
    private static int underWay;

    /// <summary>How many are not done yet.</summary>
    public static int UnderWay => Volatile.Read(ref underWay);

    /// <summary>For the end of a run: whoever deletes its folder next must not find a job still writing there.</summary>
    internal static void WaitForAll() => SpinWait.SpinUntil(static () => UnderWay == 0, LongestFarewell);

    /// <summary>The result, or the failure, arrives on the main thread.</summary>
    public static Task<T> Run<T>(Func<T> work, CancellationToken token = default)
    {
        var ended = new TaskCompletionSource<T>();
        // The loop that asked: it may be gone when the work ends.
        var mainThread = GameLoop.Current.MainThread;
        var cancelling = token.Register(() => ended.TrySetCanceled(token));
        Interlocked.Increment(ref underWay);
        ThreadPool.UnsafeQueueUserWorkItem(_ =>
        {
            try
            {
                if (token.IsCancellationRequested) return;

                var result = work();
                mainThread.Post(_ => ended.TrySetResult(result), null);
            }
            catch (Exception exception)
            {
                mainThread.Post(_ => ended.TrySetException(exception), null);
            }
            finally
            {
                cancelling.Dispose();
                Interlocked.Decrement(ref underWay);
            }
        }, null);
        return ended.Task;
    }

    /// <inheritdoc cref="Run{T}"/>
    public static Task Run(Action work, CancellationToken token = default) => Run(() =>
    {
        work();
        return true;
    }, token);
}
