/*
 * Keeps a time that is set by hand, for code that takes an IClock or an IValidDateTimeProvider.
 * Calls are filed in _schedule under the UTC time at which they fall due, and
 * CheckForFinishedActionsAndInvoke takes out the due ones and runs them. CallAfterTime,
 * AddTimeSpan and SetUtcDate run that check themselves; CallAfterFrame, SetLocalDate and the
 * setters of the two times do not.
 */
namespace Orvane.Services;

/// <summary>A call that waits for its time on a <see cref="ManualClock"/>.</summary>
public sealed class ClockScheduledAction(Action action, int framesRemaining)
{
    private int _framesRemaining = framesRemaining;

    public Action Action { get; } = action;

    public CancellationTokenSource CancellationToken { get; } = new();

    public bool IsWaitingForMoreFrames => _framesRemaining > 0;

    public void Tick()
    {
        if (_framesRemaining > 0) _framesRemaining--;
    }
}

/// <summary>A clock that stands still until somebody moves it, and then makes the calls that have become due.</summary>
public class ManualClock : OrvaneObject, IClock, IValidDateTimeProvider
{
    private readonly SortedDictionary<DateTime, List<ClockScheduledAction>> _schedule = [];

    public ManualClock(DateTime utcTime) : this(utcTime, utcTime) { }

    public ManualClock(DateTime utcTime, DateTime localTime) => (UtcTime, LocalTime) = (utcTime, localTime);

    public OrvaneEventSource OnRefreshed { get; set; } = new();

    public DateTime UtcTime { get; set; }
    public DateTime LocalTime { get; set; }

    public DateTime CurrentDateTime => UtcTime;
    public DateTime CurrentLocalDateTime => LocalTime;
    public DateTime LastValidUtcDateTime => UtcTime;
    public DateTime LastValidLocalDateTime => LocalTime;
    public bool IsValid => true;
    public bool IsLastValidDateValid => true;

    public static ManualClock CreateWith2069() => new(new DateTime(2069, 1, 1));

    public double GetCurrentDateInMillis() => UtcTime.Ticks / TimeSpan.TicksPerMillisecond;

    public CancellationTokenSource CallAfterTime(Action callback, TimeSpan span)
    {
        // Filed first and checked next, so a span of zero or less makes the call before this
        // method returns.
        var scheduled = Schedule(UtcTime + span, new ClockScheduledAction(callback, framesRemaining: 0));
        CheckForFinishedActionsAndInvoke();
        return scheduled.CancellationToken;
    }

    /// <summary>
    /// Due at the present time but left for the next check, which stands for the next frame;
    /// AddTimeSpan with a span of zero is enough to release it.
    /// </summary>
    public CancellationTokenSource CallAfterFrame(Action callback) =>
        Schedule(UtcTime, new ClockScheduledAction(callback, framesRemaining: 1)).CancellationToken;

    public void AddTimeSpan(TimeSpan span)
    {
        // Both times move before the check, so callbacks see the new time and not their own due
        // time: with calls due after 3 and 7 seconds, one step of 10 runs both at second 10.
        UtcTime += span;
        LocalTime += span;
        CheckForFinishedActionsAndInvoke();
    }

    public void SetUtcDate(DateTime utcTime)
    {
        UtcTime = utcTime;
        CheckForFinishedActionsAndInvoke();
    }

    /// <summary>Due calls follow the UTC time alone.</summary>
    public void SetLocalDate(DateTime localTime) => LocalTime = localTime;

    public void CheckForFinishedActionsAndInvoke()
    {
        List<ClockScheduledAction> finished = [];
        // The keys are sorted, so the search may stop at the first time still ahead. The copy is
        // needed because the loop removes keys from the dictionary.
        List<DateTime> due = [.. _schedule.Keys.TakeWhile(time => time <= UtcTime)];
        foreach (var time in due)
        {
            // Out of the schedule before anything runs: a callback may schedule, and so check, again.
            _schedule.Remove(time, out var waiting);
            while (waiting!.Count > 0)
            {
                // Each round takes off one frame before it looks, so a call with one frame left
                // finishes in the first round, beside those that had none.
                foreach (var action in waiting) action.Tick();
                finished.AddRange(waiting.Where(action => !action.IsWaitingForMoreFrames));
                waiting.RemoveAll(action => !action.IsWaitingForMoreFrames);
            }
        }

        // Cancellation is looked at right before each call, so a callback can still cancel one
        // that comes after it.
        foreach (var action in finished)
            if (!action.CancellationToken.IsCancellationRequested) action.Action();
    }

    private ClockScheduledAction Schedule(DateTime time, ClockScheduledAction action)
    {
        if (!_schedule.TryGetValue(time, out var waiting)) _schedule[time] = waiting = [];
        waiting.Add(action);
        return action;
    }
}
