namespace Orvane.Services;

/// <summary>Passes each hang that the watchdog has seen on to analytics and to the crash reporter.</summary>
public sealed class ANRReporter : OrvaneObject
{
    [Inject] private readonly ANRWatchDog watchDog = null!;
    [Inject] private readonly ICrashReporterLogger crashReporter = null!;

    public ANRReporter() => watchDog.OnANRReported.Add(OnANRCallbackProvided);

    protected override void OnDispose()
    {
        watchDog.OnANRReported.Remove(OnANRCallbackProvided);
        base.OnDispose();
    }

    private void OnANRCallbackProvided(string message)
    {
        Errors.ANRDetected.LogEvent(message);
        crashReporter.LogException(new ANRDetectedException(message));
    }
}

public sealed class ANRDetectedException(string message) : Exception(message);
