using System.Collections.Concurrent;
using Orvane.Engine;

namespace Orvane.Content;

/// <summary>
/// Each holds the player's work on one art. What finds no room on the disk is remembered while the program runs: it is read as if
/// it lay in its file, and <see cref="UnwrittenWork"/> brings it there as soon as there is room.
/// </summary>
public static class ProgressFiles
{
    private static readonly ConcurrentDictionary<string, byte[]> Unwritten = [];

    public static bool Exists(string path) => Unwritten.ContainsKey(path) || File.Exists(path);

    /// <summary>None where nothing was saved.</summary>
    public static byte[]? Read(string path) => Unwritten.TryGetValue(path, out var work) ? work : File.Exists(path) ? Files.Read(path) : null;

    /// <summary>Whoever reads the files next finds them, also after a kill. Only the wait for the disk is done beside the frames.</summary>
    /// <exception cref="IOException">There is no room.</exception>
    public static void Write(params ReadOnlySpan<(string Path, byte[] Work)> files)
    {
        // All of them first: a failure must not part what belongs together.
        foreach (var (path, work) in files) Unwritten[path] = work;
        foreach (var (path, _) in files) WriteDown(path);
        // Now there is room.
        WriteRest();
    }

    /// <summary>Tries once more what has found no room so far.</summary>
    /// <returns>Why some of it has to wait for the next time.</returns>
    public static Exception? WriteRest()
    {
        Exception? refusal = null;
        foreach (var (path, _) in Unwritten)
        {
            try
            {
                WriteDown(path);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                refusal = exception;
            }
        }

        return refusal;
    }

    /// <summary>The player begins the art in this folder anew.</summary>
    public static void Forget(string folder)
    {
        foreach (var path in Unwritten.Keys.Where(path => Path.GetDirectoryName(path) == folder)) Unwritten.TryRemove(path, out _);
    }

    /// <summary>The program ends.</summary>
    internal static void ForgetAll() => Unwritten.Clear();

    private static void WriteDown(string path)
    {
        Files.Write(path, Unwritten[path], waitsForDisk: false);
        Files.FlushBeside(path);
        Unwritten.TryRemove(path, out _);
    }
}

/// <summary>Sees to what the <see cref="ProgressFiles"/> could not write: every few seconds, wherever the player is, and once more at the end.</summary>
[AutoRegisterUseCase(AutoStart.Enable)]
public sealed class UnwrittenWork : OrvaneUseCase, IAutoRunUseCase
{
    private const float SecondsBetweenTries = 3;

    public async Task Run()
    {
        SystemEvents.SavingRest += ProgressFiles.WriteRest;
        while (true)
        {
            await Async.Delay(SecondsBetweenTries);
            ProgressFiles.WriteRest();
        }
    }

    protected override void OnDispose()
    {
        SystemEvents.SavingRest -= ProgressFiles.WriteRest;
        ProgressFiles.ForgetAll();
        base.OnDispose();
    }
}
