namespace Orvane.Services;

/// <summary>A hub whose errors go to the crash reporter as well.</summary>
public abstract class AdsEventHub : OrvaneObject
{
    protected void Report(Exception exception) => GetDependency<ICrashReporterLogger>().LogException(exception);

    protected void Report(string message)
    {
        OVL.Error(message);
        GetDependency<ICrashReporterLogger>().LogException(message);
    }
}
