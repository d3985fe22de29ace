namespace Orvane.Library;

/// <summary>Keeps what is meant for the crash reporter until that has started.</summary>
public class CachedCrashReporter : StaticInstance<CachedCrashReporter>
{
    private readonly List<Action> cachedCrashReporterActions = [];
    private bool crashReporterInitialized;

    public void Invoke(Action action)
    {
        lock (cachedCrashReporterActions)
        {
            if (!crashReporterInitialized)
            {
                cachedCrashReporterActions.Add(action);
                return;
            }
        }

        action();
    }

    public void OnCrashReporterInitialized()
    {
        lock (cachedCrashReporterActions) crashReporterInitialized = true;
        foreach (var action in cachedCrashReporterActions)
        {
            try
            {
                action();
            }
            catch (Exception failure)
            {
                OVL.Error(failure);
            }
        }

        cachedCrashReporterActions.Clear();
    }
}
