using System.Collections.Concurrent;
using Orvane.Engine;

namespace Orvane.Content;

/// <summary>
/// Each holds the player's work on one art. What finds no room on the disk is remembered while the program runs: it is read as if
/// it lay in its file, and every later saving tries to write it again.
/// </summary>
public static class ProgressFiles
{
    private static readonly ConcurrentDictionary<string, byte[]> Unwritten = [];

    public static bool Exists(string path) => Unwritten.ContainsKey(path) || File.Exists(path);

    /// <summary>None where nothing was saved.</summary>
    public static byte[]? Read(string path) => Unwritten.TryGetValue(path, out var work) ? work : File.Exists(path) ? File.ReadAllBytes(path) : null;

    /// <summary>Whoever reads the file next finds it, also after a kill. Only the wait for the disk is done beside the frames.</summary>
    /// <exception cref="IOException">There is no room.</exception>
    public static void Write(string path, byte[] work)
    {
        Unwritten[path] = work;
        WriteDown(path, work);
        foreach (var (other, earlier) in Unwritten)
        {
            try
            {
                WriteDown(other, earlier);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                // It waits for the next saving.
            }
        }
    }

    /// <summary>The player begins the art in this folder anew.</summary>
    public static void Forget(string folder)
    {
        foreach (var path in Unwritten.Keys.Where(path => Path.GetDirectoryName(path) == folder)) Unwritten.TryRemove(path, out _);
    }

    private static void WriteDown(string path, byte[] work)
    {
        Files.Write(path, work, waitsForDisk: false);
        Files.FlushBeside(path);
        Unwritten.TryRemove(path, out _);
    }
}
