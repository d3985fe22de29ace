namespace Orvane.BusinessLogic;

/// <summary>Counts down to a local time.</summary>
public sealed class GameEventTimerLogic(DateTime endTime, IClock clock) : OrvaneObject
{
    public OrvaneEventSource OnTimeEnded { get; set; } = new();

    /// <summary>Negative once the time has passed.</summary>
    public TimeSpan GetTimerValue() => endTime - clock.LocalTime;

    /// <summary>A time that has passed ends inside this call.</summary>
    public void StartTimer() => Async.RunAfterTime(() => OnTimeEnded.Invoke(), (float)GetTimerValue().TotalSeconds);
}
