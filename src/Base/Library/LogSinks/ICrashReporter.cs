namespace Orvane.Library;

/// <summary>The device's crash reporter.</summary>
public interface ICrashReporter
{
    /// <summary>Reports a failure that the application has survived.</summary>
    void LogException(Exception exception);

    void SetUserId(string userId);

    /// <summary>Describes the run in all reports that follow.</summary>
    void SetCustomKey(string key, string value);
}
