using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text;

namespace Orvane.Engine;

/// <summary>Whole-file writing: a file is there whole, or as it was before. Reading is done by <see cref="File"/>.</summary>
public static class Files
{
    private const int SharingViolation = unchecked((int)0x80070020);
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(20);

    private static readonly TimeSpan LongestHold = TimeSpan.FromSeconds(5);

    /// <summary>Files that somebody held for longer than that. The next ones who write them ask once: they come every second, and a frame waits for them.</summary>
    private static readonly ConcurrentDictionary<string, bool> Held = [];

    private static readonly UTF8Encoding Plain = new(encoderShouldEmitUTF8Identifier: false);

    /// <summary>A turn takes milliseconds, and on a crowded machine seconds.</summary>
    private static readonly TimeSpan LongestTurn = TimeSpan.FromSeconds(30);

    /// <summary>For whoever clears a folder away: behind a link lies what may be somebody else's.</summary>
    public static readonly EnumerationOptions AllButLinks = new() { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };

    /// <summary>Writes beside the file and then takes its place; missing folders are made.</summary>
    /// <param name="isPrivate">Only its owner may read the file.</param>
    /// <param name="waitsForDisk">False for what a power cut may take, and a frame must not wait for.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool isPrivate = false, bool waitsForDisk = true)
    {
        var beside = Begin(path);
        try
        {
            WriteToDisk(beside, content, isPrivate, waitsForDisk);
            var begun = Stopwatch.GetTimestamp();
            while (!TakesPlace(beside, path, begun)) Thread.Sleep(Pause);
        }
        catch
        {
            File.Delete(beside);
            throw;
        }
    }

    public static void Write(string path, string content) => Write(path, Plain.GetBytes(content));

    /// <summary>Waits for a moment while another program holds the file, be it a virus scanner or a backup: who takes it for damaged writes an empty one over it.</summary>
    public static byte[] Read(string path)
    {
        for (var since = Stopwatch.GetTimestamp(); ; Thread.Sleep(Pause))
        {
            try
            {
                return File.ReadAllBytes(path);
            }
            catch (IOException exception) when (IsInUse(exception) && Stopwatch.GetElapsedTime(since) < LongestHold)
            {
            }
        }
    }

    /// <summary>The same beside the frames. The file appears on the caller's thread, so nobody there sees it before the caller knows.</summary>
    public static async Task WriteAsync(string path, ReadOnlyMemory<byte> content, CancellationToken token = default)
    {
        var beside = Begin(path);
        try
        {
            var write = () => WriteToDisk(beside, content.Span, isPrivate: false);
            await (GameLoop.IsRunning ? Jobs.Run(write, CancellationToken.None) : Task.Run(write, token));
            token.ThrowIfCancellationRequested();
            var begun = Stopwatch.GetTimestamp();
            while (!TakesPlace(beside, path, begun)) await Task.Delay(Pause, token);
        }
        catch
        {
            File.Delete(beside);
            throw;
        }
    }

    /// <summary>Brings a file that was written without waiting onto the disk, on another thread.</summary>
    public static void FlushBeside(string path) => _ = Jobs.Run(() =>
    {
        try
        {
            using var file = File.OpenHandle(path, FileMode.Open, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
            RandomAccess.FlushToDisk(file);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // It was deleted or is being replaced, and then there is nothing left to keep.
        }
    });

    /// <summary>Lets one program of this machine at a time hold the file, which need not hold anything; others wait here for their turn.</summary>
    public static FileStream TakeTurn(string path)
    {
        for (var since = Stopwatch.GetTimestamp(); ; Thread.Sleep(10))
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException exception) when (IsInUse(exception) && Stopwatch.GetElapsedTime(since) < LongestTurn)
            {
            }
        }
    }

    /// <summary>Whether the file could not be opened because another program holds it.</summary>
    internal static bool IsInUse(IOException exception) => exception.HResult is 11 or 35 or unchecked((int)0x80070020); // of Linux, macOS and Windows

    /// <summary>Whether the name is that of a file which is being written here, or was when the program was killed. Other programs have ".part" files, too.</summary>
    public static bool IsHalfWritten(string path) =>
        path.EndsWith(".part", StringComparison.Ordinal) && Guid.TryParseExact(Path.GetExtension(path[..^".part".Length]).TrimStart('.'), "N", out _);

    /// <summary>Deletes the folder with all that is in it; of links only themselves. A missing folder is fine.</summary>
    public static void DeleteFolder(string path)
    {
        var folder = new DirectoryInfo(path);
        if (folder.LinkTarget is not null) folder.Delete();
        else if (folder.Exists) folder.Delete(recursive: true);
    }

    /// <summary>Whether a name that came from outside may name a file or folder: one plain segment, which stays where it is put.</summary>
    public static bool IsPlainSegment(string? name) =>
        name is { Length: > 0 } && name is not ("." or "..") && name.AsSpan().IndexOfAny("/\\:\0") < 0;

    private static void WriteToDisk(string path, ReadOnlySpan<byte> content, bool isPrivate, bool waitsForDisk = true)
    {
        using var file = isPrivate ? Folders.CreatePrivate(path) : File.Create(path);
        file.Write(content);
        // Or a power cut may leave the new name without its content.
        file.Flush(waitsForDisk);
    }

    // Windows replaces no file that anybody has open, be it a virus scanner or a backup, which mostly let go of it soon.
    private static bool TakesPlace(string beside, string path, long begun)
    {
        try
        {
            File.Move(beside, path, overwrite: true);
            Held.TryRemove(path, out _);
            return true;
        }
        catch (Exception refusal) when (refusal is UnauthorizedAccessException or IOException { HResult: SharingViolation })
        {
            if (!Held.ContainsKey(path) && Stopwatch.GetElapsedTime(begun) < Patience) return false;

            Held[path] = true;
            throw new IOException($"'{path}' cannot be replaced: {refusal.Message}", refusal);
        }
    }

    // A name of its own for each write: two of them on one file must not share the half-written one.
    private static string Begin(string path)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        return $"{path}.{Guid.NewGuid():N}.part";
    }
}
