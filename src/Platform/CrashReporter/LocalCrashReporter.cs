using System.Globalization;
using Orvane.Engine;

namespace Orvane.Platform.CrashReporter;

/// <summary>Writes the reports into a text file beside the player's data, where they stay on this machine.</summary>
[AutoRegister]
public class LocalCrashReporter : OrvaneObject, ICrashReporter
{
    private static string FilePath => Path.Combine(Path.GetDirectoryName(PersistentData.Folder)!, "crash-reports.txt");

    public void LogException(Exception exception) => Write(exception.ToString());

    public void SetUserId(string userId) => Write($"user = {userId}");

    public void SetCustomKey(string key, string value) => Write($"{key} = {value}");

    private static void Write(string text) =>
        File.AppendAllText(FilePath, $"{DateTime.UtcNow.ToString("s", CultureInfo.InvariantCulture)} {text}\n");
}
