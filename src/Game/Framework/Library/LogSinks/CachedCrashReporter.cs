namespace Orvane.Framework.Library;

/// <summary>Keeps what is meant for the crash reporter until that has started.</summary>
public class CachedCrashReporter : StaticInstance<CachedCrashReporter>
{
    private readonly List<Action> cachedCrashReporterActions = [];
    private bool crashReporterInitialized;

    public void Invoke(Action action)
    {
        if (crashReporterInitialized) action();
        else cachedCrashReporterActions.Add(action);
    }

    public void OnCrashReporterInitialized()
    {
        crashReporterInitialized = true;
        foreach (var action in cachedCrashReporterActions) action();
        cachedCrashReporterActions.Clear();
    }
}
