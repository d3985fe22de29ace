using System.Globalization;
using Orvane.Engine;

namespace Orvane.Platform.CrashReporter;

/// <summary>Writes the reports into a text file beside the player's data, where they stay on this machine.</summary>
[AutoRegister]
public class LocalCrashReporter : OrvaneObject, ICrashReporter
{
    private static readonly Lock Gate = new();

    private static string FilePath => Path.Combine(Path.GetDirectoryName(PersistentData.Folder)!, "crash-reports.txt");

    public void LogException(Exception exception) => Write(exception.ToString());

    public void SetUserId(string userId) => Write($"user = {userId}");

    public void SetCustomKey(string key, string value) => Write($"{key} = {value}");

    private static void Write(string text)
    {
        try
        {
            // Reports come from all threads.
            lock (Gate) File.AppendAllText(FilePath, $"{DateTime.UtcNow.ToString("s", CultureInfo.InvariantCulture)} {text}\n");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Whoever reports goes on, also on a full disk.
            Log.Warning($"A crash report could not be written: {exception.Message}");
        }
    }
}
