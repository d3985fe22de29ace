/*
 * Publishes the exceptions met while a waterfall is walked. The sender methods of
 * AdsWaterfallEvents take an exception, give it to the crash reporter through Report in
 * AdsEventHub, and then raise the matching source with its message and stack trace as texts.
 * AdsWaterfallEventsService creates the object and offers it to listeners and senders alike.
 */
namespace Orvane.Services;

/// <summary>What went wrong in a waterfall.</summary>
public interface IAdsWaterfallEvents
{
    /// <summary>
    /// Message first, stack trace second. Both are strings, so only the order tells them apart.
    /// </summary>
    [LogEvent("OrvaneMediation", "Errors", "UnexpectedException", ["message", "stackTrace"])]
    OrvaneEventSource<string, string> OnUnexpectedException { get; set; }

    /// <summary>
    /// Has the same values as OnUnexpectedException; a separate event lets this cause be counted on
    /// its own.
    /// </summary>
    [LogEvent("OrvaneMediation", "Errors", "DownloaderWithoutPlacement", ["message", "stackTrace"])]
    OrvaneEventSource<string, string> OnDownloaderWithoutPlacement { get; set; }

    /// <summary>For a walk without downloaders, which today's cannot be.</summary>
    [LogEvent("OrvaneMediation", "Errors", "DownloaderIsNull", ["message", "stackTrace"])]
    OrvaneEventSource<string, string> OnDownloaderIsNull { get; set; }

    /// <inheritdoc cref="OnDownloaderIsNull"/>
    [LogEvent("OrvaneMediation", "Errors", "DownloadersEnumeratorIsNull", ["message", "stackTrace"])]
    OrvaneEventSource<string, string> OnDownloadersEnumeratorIsNull { get; set; }
}

public interface IAdsWaterfallEventsSender
{
    void OnUnexpectedException(Exception exception);
    void OnDownloaderWithoutPlacement(Exception exception);
}

public sealed class AdsWaterfallEvents : AdsEventHub, IAdsWaterfallEvents, IAdsWaterfallEventsSender
{
    public OrvaneEventSource<string, string> OnUnexpectedException { get; set; } = new();
    public OrvaneEventSource<string, string> OnDownloaderWithoutPlacement { get; set; } = new();
    public OrvaneEventSource<string, string> OnDownloaderIsNull { get; set; } = new();
    public OrvaneEventSource<string, string> OnDownloadersEnumeratorIsNull { get; set; } = new();

    /// <summary>
    /// Explicit because the class has a property of the same name, which is what the body invokes.
    /// </summary>
    void IAdsWaterfallEventsSender.OnUnexpectedException(Exception exception)
    {
        // The crash reporter gets the full exception, with its type and any inner exceptions,
        // while the event below carries only two texts.
        Report(exception);
        OnUnexpectedException.Invoke(exception.Message, exception.GetReadableStacktrace());
    }

    void IAdsWaterfallEventsSender.OnDownloaderWithoutPlacement(Exception exception)
    {
        // Reported before the event is raised, so a failing listener does not cost the crash
        // report.
        Report(exception);
        OnDownloaderWithoutPlacement.Invoke(exception.Message, exception.GetReadableStacktrace());
    }
}

public sealed class AdsWaterfallEventsService : OrvaneService<IAdsWaterfallEvents>
{
    public override Type[] Interfaces { get; } = [typeof(IAdsWaterfallEvents), typeof(IAdsWaterfallEventsSender)];

    protected override void OnStart() => Service = new AdsWaterfallEvents();
}
