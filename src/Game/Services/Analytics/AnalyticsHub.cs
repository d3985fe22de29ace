namespace Orvane.Services;

/// <summary>An event that is handed in whole, with the time at which it was made.</summary>
public sealed record EventInfo(string? Category, string? Action = null, string? Label = null, IReadOnlyDictionary<string, object?>? Parameters = null)
{
    public DateTime UtcTime { get; } = CachedAnalytics.Now;
}

public interface IAnalyticsLoggerInternal
{
    void LogEvent(EventInfo eventInfo);
}

public interface IAnalyticsConnect
{
    void ConnectAnalyticsLogger(IAnalyticsLoggerInternal analyticsLogger);
}

/// <summary>Where the front meets all that was logged before it: it is given that in the order of time, and the rest as it comes.</summary>
public sealed class AnalyticsHub : OrvaneObject, IAnalyticsLoggerInternal, IAnalyticsConnect
{
    private readonly List<EventInfo> cachedEvents = [];
    private readonly CachedEventsLogger cachedEventsLogger = new();
    private IAnalyticsLoggerInternal? analyticsLoggerInternal;

    public void LogEvent(EventInfo eventInfo)
    {
        if (analyticsLoggerInternal is null) cachedEvents.Add(eventInfo);
        else analyticsLoggerInternal.LogEvent(eventInfo);
    }

    public void ConnectAnalyticsLogger(IAnalyticsLoggerInternal analyticsLogger)
    {
        analyticsLoggerInternal = analyticsLogger;
        cachedEventsLogger.LogAllCachedEvents(cachedEvents, analyticsLogger);
        cachedEvents.Clear();
    }
}

public sealed class AnalyticsHubService : OrvaneService<AnalyticsHub>
{
    public override Type[] Interfaces { get; } = [typeof(IAnalyticsLoggerInternal), typeof(IAnalyticsConnect)];

    protected override void OnStart() => Service = new AnalyticsHub();
}
