using Orvane.Engine;

namespace Orvane.Library;

public interface ICrashReporterLogger
{
    void LogException(string message);
    void LogException(Exception exception);

    /// <summary>Tells the crash reporter the player's current id.</summary>
    void SetUserId();
}

/// <summary>Remembers which service is being started, so that the next run can report the one that ended this run.</summary>
public interface ICrashReporterAppStartInfoProvider
{
    void SetStartingService(string serviceName);
    void ClearStartingServicesCache();
    void LogLastAppStartInfo();
}

/// <summary>Reports failures to the crash reporter as soon as it is ready.</summary>
[AutoRegister]
public class CrashReporterLogger : OrvaneObject, ICrashReporterLogger, ICrashReporterAppStartInfoProvider
{
    private const string DEFAULT_CACHE_STATE = "none";

    [Inject] private readonly IUserIdProvider _userIdProvider = null!;
    [Inject] private readonly ICrashReporter _crashReporter = null!;
    private readonly PrefsValue<string> _lastStartingServiceCache =
        new("CrashReporterLogger_LastStartingService", DEFAULT_CACHE_STATE);

    public void LogException(string message) => LogException(new Exception(message));

    public void LogException(Exception exception)
    {
        try
        {
            CachedCrashReporter.Instance!.Invoke(() => _crashReporter.LogException(exception));
        }
        catch (Exception failure)
        {
            OVL.Error(failure);
        }
    }

    public void SetUserId() =>
        CachedCrashReporter.Instance!.Invoke(() => _crashReporter.SetUserId(_userIdProvider.GetUserId()));

    public void SetStartingService(string serviceName)
    {
        _lastStartingServiceCache.Value = serviceName;
        // Many services start within a frame, and the one that ends the program never sees its end.
        Preferences.Flush();
    }

    public void ClearStartingServicesCache() => _lastStartingServiceCache.Value = DEFAULT_CACHE_STATE;

    public void LogLastAppStartInfo()
    {
        if (_lastStartingServiceCache.Value != DEFAULT_CACHE_STATE)
            LogException($"During the last run, the app stopped when starting the service: {_lastStartingServiceCache.Value}");
    }
}
