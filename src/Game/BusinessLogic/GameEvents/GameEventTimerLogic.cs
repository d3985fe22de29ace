namespace Orvane.BusinessLogic;

/// <summary>Counts down to a local time.</summary>
public sealed class GameEventTimerLogic(DateTime endTime, IClock clock) : OrvaneObject
{
    public OrvaneEventSource OnTimeEnded { get; set; } = new();

    /// <summary>Negative once the time has passed.</summary>
    public TimeSpan GetTimerValue() => endTime - clock.LocalTime;

    /// <summary>A time that has passed ends inside this call.</summary>
    public void StartTimer() => Async.Run(async () =>
    {
        // The time of frames stands still while the computer sleeps.
        await Async.WaitUntil(() => GetTimerValue() <= TimeSpan.Zero);
        OnTimeEnded.Invoke();
    });
}
