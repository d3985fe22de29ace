namespace Orvane.Services;

/// <summary>Gives a new front all that was held for it, oldest first. One bad event does not cost the others.</summary>
public sealed class CachedEventsLogger
{
    public void LogAllCachedEvents(IEnumerable<EventInfo> cachedEvents, IAnalyticsLoggerInternal analyticsLogger)
    {
        var records = cachedEvents.Select(info => (Step: (Action)(() => analyticsLogger.LogEvent(info)), info.UtcTime));

        // The sort is stable: of equal times, steps go before records.
        foreach (var (step, time) in CachedAnalytics.Instance!.GetCachedEvents().Concat(records).OrderBy(held => held.UtcTime))
        {
            try
            {
                CachedAnalytics.Run(step, time);
            }
            catch (Exception failure)
            {
                OVL.Error(failure);
            }
        }
    }
}
