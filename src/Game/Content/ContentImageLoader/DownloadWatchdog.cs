/*
 * Watches the download slots and cancels those that are held too long. A loop started by the
 * constructor calls Tick after each interval; Tick compares the age of each slot with the timeout
 * and cancels the stuck ones through the inspector. If enough slots are stuck at once, it also
 * cancels the source of the queue and then calls the reset action. Dispose ends the loop.
 */
using Orvane.Engine;

namespace Orvane.Content;

/// <summary>Ends downloads that hang, until it is disposed.</summary>
public interface IDownloadWatchdog : IDisposable;

public interface IDownloadWatchdogFactory
{
    /// <param name="queueCts">Cancelled when too many downloads hang at once; <paramref name="onReset"/> follows.</param>
    /// <param name="isOffline">Time without a connection does not count.</param>
    IDownloadWatchdog Create(
        IDownloadThrottleInspector inspector, CancellationTokenSource queueCts, IClock clock, Action onReset, Func<bool>? isOffline, float timeoutSeconds);
}

/// <inheritdoc cref="IDownloadWatchdogFactory"/>
[AutoRegister]
public class DownloadWatchdogFactory : OrvaneObject, IDownloadWatchdogFactory
{
    private const float PollIntervalSeconds = 5;
    /// <summary>
    /// Equal to the number of slots in DownloadThrottle, so with that throttle escalation takes all
    /// of them being stuck in the same tick.
    /// </summary>
    private const int EscalationThreshold = 4;

    public IDownloadWatchdog Create(
        IDownloadThrottleInspector inspector, CancellationTokenSource queueCts, IClock clock, Action onReset, Func<bool>? isOffline, float timeoutSeconds) =>
        new DownloadWatchdog(inspector, queueCts, clock, onReset, isOffline, timeoutSeconds, PollIntervalSeconds, EscalationThreshold);
}

/// <inheritdoc cref="IDownloadWatchdog"/>
public sealed class DownloadWatchdog : IDownloadWatchdog
{
    private readonly IDownloadThrottleInspector _inspector;
    private readonly CancellationTokenSource _queueCts;
    private readonly IClock _clock;
    private readonly Action _onReset;
    private readonly Func<bool>? _isOffline;
    private readonly float _timeoutSeconds;
    private readonly float _pollIntervalSeconds;
    private readonly int _escalationThreshold;
    private readonly CancellationTokenSource _loopCts = new();
    private bool _triggered;
    private bool _disposed;
    private double _totalOfflineSeconds;
    private DateTime? _offlineAt;

    public DownloadWatchdog(
        IDownloadThrottleInspector inspector, CancellationTokenSource queueCts, IClock clock, Action onReset, Func<bool>? isOffline,
        float timeoutSeconds, float pollIntervalSeconds, int escalationThreshold)
    {
        _inspector = inspector;
        _queueCts = queueCts;
        _clock = clock;
        _onReset = onReset;
        _isOffline = isOffline;
        (_timeoutSeconds, _pollIntervalSeconds, _escalationThreshold) = (timeoutSeconds, pollIntervalSeconds, escalationThreshold);
        // Started last, when all fields are set. The first check comes one interval later.
        _ = Poll(_loopCts.Token);
    }

    public void Dispose()
    {
        if (_disposed) return;

        // Set before the loop is cancelled, so that a Tick which still comes through returns at
        // once.
        _disposed = true;
        _loopCts.Cancel();
        _loopCts.Dispose();
    }

    private async Task Poll(CancellationToken token)
    {
        try
        {
            while (!token.IsCancellationRequested)
            {
                await Waits.Seconds(_pollIntervalSeconds, token);
                Tick();
            }
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception exception)
        {
            // Only errors other than cancellation get here. The loop is over then, and the flag
            // makes that state visible to Tick and Dispose.
            _disposed = true;
            OVL.Warning((object)("DownloadWatchdog: poll loop stopped after teardown-time error: " + exception.Message));
        }
    }

    private void Tick()
    {
        if (_disposed || _triggered) return;

        var now = _clock.UtcTime;
        if (_isOffline?.Invoke() == true)
        {
            // Keeps the first tick without a connection; later ones leave it alone, so the span is
            // measured from its beginning.
            _offlineAt ??= now;
            return;
        }

        if (_offlineAt is { } offlineAt) _totalOfflineSeconds += (now - offlineAt).TotalSeconds;
        _offlineAt = null;

        // Ages are checked only at each tick. With a timeout of 60 and an interval of 5 seconds, a
        // slot that turns 60 just after one tick is found about 5 seconds later.
        var stuck = _inspector.GetSlotSnapshots().Where(slot => AgeOf(slot, now) >= _timeoutSeconds).ToList();
        foreach (var slot in stuck) OVL.Fatal($"DownloadWatchdog: slot {slot.SlotId} stuck for {AgeOf(slot, now):F1}s — cancelling.");

        // The queue goes first: it would fill the slots again with what it has waiting, only to lose that, too.
        if (stuck.Count >= _escalationThreshold)
        {
            OVL.Fatal($"DownloadWatchdog: escalation — {stuck.Count} slots stuck. Cancelling queue and resetting.");
            // Set before the cancellation, whose callbacks may run at once.
            _triggered = true;
            _queueCts.Cancel();
        }

        // Snapshots compare by value, including the time of acquisition. If slot 2 was given back
        // and taken again since the first look, its time differs and the new holder is spared.
        foreach (var slot in stuck)
            if (_inspector.GetSlotSnapshots().Contains(slot)) _inspector.CancelSlot(slot.SlotId);
        // Comes after the slots are cancelled, so that the queue begins anew only when the stuck
        // downloads have been told to end.
        if (_triggered) _onReset();
    }

    /// <summary>
    /// A free slot gets -1, which stays below any timeout of zero or more.
    /// </summary>
    private double AgeOf(SlotSnapshot slot, DateTime now) => slot.AcquiredAtUtc is { } acquiredAt ? (now - acquiredAt).TotalSeconds - _totalOfflineSeconds : -1;
}
