namespace Orvane.Framework;

/// <summary>
/// Holds what is to be logged until the front of analytics is there, together with the time at which it happened.
/// Made before anything else that could log.
/// </summary>
public sealed class CachedAnalytics : StaticInstance<CachedAnalytics>
{
    private readonly Lock access = new();
    private List<(Action Step, DateTime UtcTime)> cachedSteps = [];
    private bool isDirect;

    public CachedAnalytics() => Initialize(this);

    /// <summary>When the event that is being logged took place. The front reads it while a step runs.</summary>
    public DateTime UtcTimeOfEventToBeLogged { get; set; } = DateTime.UtcNow;

    public void Invoke(Action step)
    {
        var now = DateTime.UtcNow;
        lock (access)
        {
            if (!isDirect)
            {
                cachedSteps.Add((step, now));
                return;
            }
        }

        UtcTimeOfEventToBeLogged = now;
        step();
    }

    /// <summary>Gives what was held, oldest first; from now on steps run at once.</summary>
    public IReadOnlyList<(Action Step, DateTime UtcTime)> GetCachedEvents()
    {
        lock (access)
        {
            isDirect = true;
            var held = cachedSteps;
            cachedSteps = [];
            return held;
        }
    }

    /// <summary>Holds steps again, for a session that starts anew.</summary>
    public void TurnOffDirectMode()
    {
        lock (access) isDirect = false;
    }
}
