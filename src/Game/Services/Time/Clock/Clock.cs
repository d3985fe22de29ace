/*
 * Tells the application's time and makes calls later. Both times are read from IDateProvider at
 * each access, so a changed offset shows at once. Delayed calls wait in CallAfter, and cancelling
 * the returned source during the wait drops them.
 */
using Orvane.Engine;

namespace Orvane.Services;

/// <inheritdoc cref="IClock"/>
public class Clock : OrvaneObject, IClock
{
    public DateTime UtcTime => Orl.Get<IDateProvider>()!.UtcNow;

    public DateTime LocalTime => Orl.Get<IDateProvider>()!.Now;

    public CancellationTokenSource CallAfterTime(Action callback, TimeSpan span)
    {
        var cancellation = new CancellationTokenSource();
        // With a span of zero or less the callback has run before the caller gets the source, so
        // there is nothing left to cancel.
        if (span <= TimeSpan.Zero) callback();
        else _ = CallAfter(Waits.Time(span, cancellation.Token), callback);
        return cancellation;
    }

    public CancellationTokenSource CallAfterFrame(Action callback)
    {
        var cancellation = new CancellationTokenSource();
        _ = CallAfter(Waits.NextFrame(cancellation.Token), callback);
        return cancellation;
    }

    private async Task CallAfter(Task wait, Action? callback)
    {
        // Only the wait is inside the try: an OperationCanceledException from the callback itself
        // must not pass for a cancelled wait.
        try
        {
            await wait;
        }
        catch (OperationCanceledException cancelled)
        {
            OVL.Info("CancellationToken was canceled for Clock: " + cancelled.Message);
            return;
        }

        callback?.Invoke();
    }
}

public class ClockService : OrvaneService<Clock>
{
    public override Type[] Interfaces { get; } = [typeof(IClock)];

    protected override void OnStart() => Service = new Clock();
}
