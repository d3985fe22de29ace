using System.Runtime.InteropServices;

namespace Orvane.ContentMaker.Library;

/// <summary>The threads that make files. They are not those of the pool, which the game and the backend need for short work.</summary>
internal static partial class Workers
{
    // One processor is left to the game's frames.
    private static readonly SemaphoreSlim Places = new(Math.Max(1, Environment.ProcessorCount - 1));

    /// <summary>For what a player waits for with nothing else to look at.</summary>
    public static Task<T> AtOnce<T>(Func<T> work) =>
        Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.LongRunning | TaskCreationOptions.RunContinuationsAsynchronously, TaskScheduler.Default);

    /// <summary>For what is made beside a running game, whose frames go first.</summary>
    public static async Task<T> InTurn<T>(Func<T> work)
    {
        await Places.WaitAsync().ConfigureAwait(false);
        try
        {
            return await AtOnce(() => Politely(work)).ConfigureAwait(false);
        }
        finally
        {
            Places.Release();
        }
    }

    private static T Politely<T>(Func<T> work)
    {
        // On Linux the runtime leaves priorities alone; there each thread has a niceness of its own.
        if (OperatingSystem.IsLinux()) Nice(3);
        else Thread.CurrentThread.Priority = ThreadPriority.BelowNormal;
        return work();
    }

    [LibraryImport("libc", EntryPoint = "nice")]
    private static partial int Nice(int increment);
}
