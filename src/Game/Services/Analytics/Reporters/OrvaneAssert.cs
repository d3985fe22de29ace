namespace Orvane.Services;

/// <summary>Checks a condition without throwing. The first failures of a run also reach the crash reporter and analytics.</summary>
public sealed class OrvaneAssert : SingletonInOrl<OrvaneAssert>
{
    private const int ASSERTIONS_PER_APP_RUN_LIMIT = 10;

    [Inject] private readonly ICrashReporterLogger crashReporter = null!;
    private int failedAssertionsCount;

    public bool IsTrue(bool value, string onFailedMessage)
    {
        if (value) return true;

        var failure = new InvalidOperationException($"Assertion failed! Message: {onFailedMessage}");
        OVL.Error(failure.Message);
        if (failedAssertionsCount++ >= ASSERTIONS_PER_APP_RUN_LIMIT) return false;

        crashReporter.LogException(failure);
        Errors.Assertion.LogEvent(onFailedMessage);
        return false;
    }
}
