namespace Orvane.Platform;

/// <summary>Writes the reports into a text file beside the player's data, where they stay on this machine.</summary>
[AutoRegister]
public class LocalCrashReporter : OrvaneObject, ICrashReporter
{
    public void LogException(Exception exception) => Write(exception.ToString());

    public void SetUserId(string userId) => Write($"user = {userId}");

    public void SetCustomKey(string key, string value) => Write($"{key} = {value}");

    private static void Write(string text) => PhoneFiles.Append(PhoneFiles.PathOf("crash-reports.txt"), $"{DateTime.UtcNow:s} {text}\n");
}
