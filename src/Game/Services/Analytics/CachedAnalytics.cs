using Orvane.Engine;

namespace Orvane.Services;

/// <summary>
/// Holds what is to be logged until the front of analytics is there, together with the time at which it happened.
/// Made before anything else that could log.
/// </summary>
public sealed class CachedAnalytics : StaticInstance<CachedAnalytics>
{
    [ThreadStatic] private static DateTime? timeOfStep;

    private readonly Lock access = new();
    private List<(Action Step, DateTime UtcTime)> cachedAnalyticsActionsWithTime = [];
    private bool directMode;

    public CachedAnalytics() => Initialize(this);

    /// <summary>When the event that is being logged took place. The front reads it while a step runs; each thread has its own.</summary>
    public static DateTime UtcTimeOfEventToBeLogged => timeOfStep ?? Now;

    public static DateTime Now => GameLoop.IsRunning ? GameTime.UtcNow : DateTime.UtcNow;

    /// <summary>Runs a step whose events took place at that time.</summary>
    public static void Run(Action step, DateTime utcTime)
    {
        var outer = timeOfStep;
        timeOfStep = utcTime;
        try
        {
            step();
        }
        finally
        {
            timeOfStep = outer;
        }
    }

    public void Invoke(Action step)
    {
        var now = Now;
        lock (access)
        {
            if (!directMode)
            {
                cachedAnalyticsActionsWithTime.Add((step, now));
                return;
            }
        }

        Run(step, now);
    }

    /// <summary>Gives what was held, oldest first; from now on steps run at once.</summary>
    public IReadOnlyList<(Action Step, DateTime UtcTime)> GetCachedEvents()
    {
        lock (access)
        {
            directMode = true;
            var held = cachedAnalyticsActionsWithTime;
            cachedAnalyticsActionsWithTime = [];
            return held;
        }
    }

    /// <summary>Holds steps again, for a session that starts anew.</summary>
    public void TurnOffDirectMode()
    {
        lock (access) directMode = false;
    }
}
