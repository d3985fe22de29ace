using Orvane.Engine;

namespace Orvane.Platform;

/// <summary>What a phone keeps about the application. It lies beside the application's own folder, which that may wipe.</summary>
internal static class PhoneFiles
{
    private const long LargestLog = 512 << 10;
    private static readonly Lock Gate = new();

    public static string PathOf(string name) => Path.Combine(Path.GetDirectoryName(PersistentData.Folder)!, name);

    /// <summary>Adds to a log, from any thread. A full log becomes NAME.old, in place of the one before.</summary>
    public static void Append(string file, string lines) => Try(() =>
    {
        lock (Gate)
        {
            if (new FileInfo(file) is { Exists: true, Length: > LargestLog }) File.Move(file, file + ".old", overwrite: true);
            File.AppendAllText(file, lines);
        }
    });

    /// <summary>For what the game can do without, as it must on a full disk.</summary>
    public static void Try(Action work)
    {
        try
        {
            work();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A report could not be kept: {exception.Message}");
        }
    }
}
