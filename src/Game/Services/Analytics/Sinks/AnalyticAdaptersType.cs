namespace Orvane.Services;

/// <summary>The sinks of analytics events. Marks on events name them by these words.</summary>
public enum AnalyticAdaptersType
{
    /// <summary>Our own backend, which takes events in packs.</summary>
    Micro = 0,
    Facebook = 1,
    AnalyticsService = 2,
    ANRThreadState = 3,
    ActivityStateChangedListener = 4,
}
