using System.Runtime.InteropServices;

namespace Orvane.ContentMaker.Library;

/// <summary>The threads that make files. They are not those of the pool, which the game and the backend need for short work.</summary>
internal static partial class Workers
{
    // A game asks for a few files at once. Whoever asks for hundreds must not get a thread, and the memory of a picture, for each.
    private static readonly SemaphoreSlim UrgentPlaces = new(2 * Environment.ProcessorCount);

    // One processor is left to the game's frames.
    private static readonly SemaphoreSlim Places = new(Math.Max(1, Environment.ProcessorCount - 1));

    /// <summary>For what a player waits for with nothing else to look at.</summary>
    public static Task<T> AtOnce<T>(Func<T> work) => Run(work, UrgentPlaces);

    /// <summary>For what is made beside a running game, whose frames go first.</summary>
    public static Task<T> InTurn<T>(Func<T> work) => Run(() => Politely(work), Places);

    /// <summary>For what a player may wait for in a moment: it waits behind no other's preview, and the frames go first all the same.</summary>
    public static Task<T> Ahead<T>(Func<T> work) => Run(() => Politely(work), UrgentPlaces);

    private static async Task<T> Run<T>(Func<T> work, SemaphoreSlim places)
    {
        await places.WaitAsync().ConfigureAwait(false);
        try
        {
            return await Task.Factory.StartNew(
                work, CancellationToken.None, TaskCreationOptions.LongRunning | TaskCreationOptions.RunContinuationsAsynchronously, TaskScheduler.Default).ConfigureAwait(false);
        }
        finally
        {
            places.Release();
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
