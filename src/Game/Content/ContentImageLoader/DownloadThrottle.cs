/*
 * Limits picture downloads to four at once and lets further callers wait by priority. AcquireAsync
 * occupies a free slot or enqueues a waiter; disposing the handle frees the slot, and
 * TryServeNextWaiter passes it on. While the device is offline nothing is handed out, and
 * OnConnectionChecked serves the waiters once a connection is back. An inspector can cancel the
 * token of a slot, but the slot stays occupied until its handle is disposed.
 */
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Content;

/// <summary>Hands out the few slots in which pictures are downloaded.</summary>
public interface IDownloadThrottle
{
    /// <summary>Waits for a slot, and as long as the device is offline.</summary>
    /// <param name="priority">A lower one is served first, and who came first among equals.</param>
    Task<ISlotHandle> AcquireAsync(int priority, CancellationToken cancellationToken);
}

/// <summary>A slot that is held until this is disposed.</summary>
public interface ISlotHandle : IDisposable
{
    /// <summary>Ends with the caller's token, and when the download takes too long.</summary>
    CancellationToken SlotCancellationToken { get; }
}

/// <summary>Looks at the slots from outside.</summary>
public interface IDownloadThrottleInspector
{
    SlotSnapshot[] GetSlotSnapshots();

    /// <summary>Ends the work in the slot. Its holder still has to give it back.</summary>
    void CancelSlot(int slotId);
}

/// <summary>
/// AcquiredAtUtc is null exactly when the slot is free. The time also tells two successive holders
/// of one slot apart.
/// </summary>
public readonly record struct SlotSnapshot(int SlotId, bool IsOccupied, DateTime? AcquiredAtUtc);

public interface IReachabilityChecker
{
    bool IsReachable { get; }
}

/// <inheritdoc cref="IReachabilityChecker"/>
[AutoRegister]
public class DeviceReachabilityChecker : OrvaneObject, IReachabilityChecker
{
    public bool IsReachable => Device.Network != NetworkReach.None;
}

/// <inheritdoc cref="IDownloadThrottle"/>
[AutoRegister]
public class DownloadThrottle : OrvaneObject, IDownloadThrottle, IDownloadThrottleInspector
{
    private const int MaxConcurrent = 4;
    private const int CancelledWaiterSweepThreshold = 64;

    [Inject] private readonly IClock _clock = null!;
    [Inject] private readonly IInternetChecker _internetChecker = null!;
    [Inject] private readonly IReachabilityChecker _reachabilityChecker = null!;
    private readonly Slot[] _slots = [.. Enumerable.Range(0, MaxConcurrent).Select(id => new Slot(id))];
    /// <summary>
    /// Sorted by priority, with the order of arrival kept inside each queue. An empty queue is
    /// never left in here, so the first entry has a waiter to dequeue.
    /// </summary>
    private readonly SortedDictionary<int, Queue<WaiterEntry>> _waiters = [];
    /// <summary>
    /// Counts cancellations since the last sweep. Waiters that were skipped meanwhile are not
    /// subtracted, so fewer cancelled ones may still be queued.
    /// </summary>
    private int _cancelledWaiterCount;
    private bool _isOffline;
    private bool _initialized;

    private readonly record struct WaiterEntry(TaskCompletionSource<ISlotHandle> Tcs, CancellationToken CallerCt, CancellationTokenRegistration Ctr);

    public async Task<ISlotHandle> AcquireAsync(int priority, CancellationToken cancellationToken)
    {
        EnsureInitialized();
        // Thrown before a slot is looked for, so a caller that has already given up occupies none.
        cancellationToken.ThrowIfCancellationRequested();
        SweepIfNeeded();
        if (!_isOffline && FindFreeSlot() is { } slot) return OccupySlot(slot, cancellationToken);

        var served = new TaskCompletionSource<ISlotHandle>();
        // Cancelling completes the task at once but leaves the entry in its queue, where the
        // completed task marks it as one to skip.
        using var registration = cancellationToken.Register(() =>
        {
            _cancelledWaiterCount++;
            served.TrySetCanceled(cancellationToken);
        });
        if (!_waiters.TryGetValue(priority, out var queue)) _waiters[priority] = queue = [];
        queue.Enqueue(new WaiterEntry(served, cancellationToken, registration));
        return await Async.WaitFor(served.Task);
    }

    public SlotSnapshot[] GetSlotSnapshots() => [.. _slots.Select(slot => new SlotSnapshot(slot.Id, slot.IsOccupied, slot.AcquiredAtUtc))];

    /// <summary>
    /// An unknown id or a free slot is ignored.
    /// </summary>
    public void CancelSlot(int slotId) => Array.Find(_slots, slot => slot.Id == slotId)?.Cancel();

    protected override void OnDispose()
    {
        foreach (var slot in _slots) slot.Release();
        // The waiters are copied before the dictionary is cleared, since a lazy query would find
        // nothing afterwards. Each registration is then disposed before its task is cancelled, so
        // the callback does not count it as well.
        var waiting = _waiters.Values.SelectMany(queue => queue).ToList();
        _waiters.Clear();
        foreach (var waiter in waiting)
        {
            waiter.Ctr.Dispose();
            waiter.Tcs.TrySetCanceled();
        }

        base.OnDispose();
    }

    private void EnsureInitialized()
    {
        if (_initialized) return;

        _initialized = true;
        // One of the two sources reporting no connection is enough to start offline.
        _isOffline = _internetChecker.LastInternetQuality == InternetQuality.NoConnection || !_reachabilityChecker.IsReachable;
        _internetChecker.OnConnectionChecked += CreateHandler<bool, InternetQuality>(OnConnectionChecked);
    }

    private void OnConnectionChecked(bool isConnected, InternetQuality quality)
    {
        _isOffline = quality == InternetQuality.NoConnection;
        if (_isOffline) return;

        // Each call below serves at most one waiter, hence the loop: with four free slots and six
        // live waiters, four start and two go on waiting.
        SweepIfNeeded();
        while (_waiters.Count > 0 && FindFreeSlot() is not null) TryServeNextWaiter();
    }

    // A waiter that gives up is not searched for: it is skipped when its turn comes, or leaves here with many others.
    private void SweepIfNeeded()
    {
        // The sweep costs a pass over all waiters, so it waits for 64 cancellations; at 63 nothing
        // happens.
        if (_cancelledWaiterCount < CancelledWaiterSweepThreshold) return;

        // The loop replaces and removes entries, which the dictionary does not allow while it is
        // being enumerated, so it runs over a copy.
        foreach (var (priority, queue) in _waiters.ToArray())
        {
            var alive = queue.Where(waiter => !waiter.CallerCt.IsCancellationRequested).ToArray();
            if (alive.Length > 0) _waiters[priority] = new Queue<WaiterEntry>(alive);
            else _waiters.Remove(priority);
        }

        _cancelledWaiterCount = 0;
    }

    /// <summary>
    /// Needs a free slot whenever a live waiter is queued. Both callers see to that: a handle
    /// releases its slot first, and OnConnectionChecked looks for one.
    /// </summary>
    private void TryServeNextWaiter()
    {
        while (!_isOffline && _waiters.Count > 0)
        {
            var (priority, queue) = _waiters.First();
            var waiter = queue.Dequeue();
            if (queue.Count == 0) _waiters.Remove(priority);
            if (waiter.Tcs.Task.IsCompleted) continue;

            // The caller's token now acts through the slot's linked token. The old callback must
            // go first, or a later cancellation would be counted as a waiter that gave up.
            waiter.Ctr.Unregister();
            waiter.Tcs.TrySetResult(OccupySlot(FindFreeSlot()!, waiter.CallerCt));
            return;
        }
    }

    private Slot? FindFreeSlot() => Array.Find(_slots, slot => !slot.IsOccupied);

    /// <summary>
    /// The handle gets TryServeNextWaiter as its release action, so each slot given back goes
    /// straight to the next in line.
    /// </summary>
    private SlotHandle OccupySlot(Slot slot, CancellationToken callerToken) =>
        new(slot, slot.Acquire(_clock.UtcTime, callerToken), TryServeNextWaiter);

    private sealed class Slot(int id)
    {
        private CancellationTokenSource? LinkedCts;

        public int Id => id;
        public DateTime? AcquiredAtUtc { get; private set; }
        public bool IsOccupied => AcquiredAtUtc is not null;

        public CancellationToken Acquire(DateTime now, CancellationToken callerToken)
        {
            // The token ends with the caller's or through Cancel, and Cancel does not touch the
            // caller's own source.
            LinkedCts = CancellationTokenSource.CreateLinkedTokenSource(callerToken);
            AcquiredAtUtc = now;
            return LinkedCts.Token;
        }

        public void Release()
        {
            AcquiredAtUtc = null;
            LinkedCts?.Dispose();
            LinkedCts = null;
        }

        public void Cancel() => LinkedCts?.Cancel();
    }

    private sealed class SlotHandle(Slot slot, CancellationToken token, Action onRelease) : ISlotHandle
    {
        private bool _disposed;

        public CancellationToken SlotCancellationToken => token;

        public void Dispose()
        {
            // A second Dispose must do nothing, because the slot may belong to another holder by
            // then.
            if (_disposed) return;

            _disposed = true;
            // The slot has to be free before the next waiter is served, as that looks for a free
            // one.
            slot.Release();
            onRelease();
        }
    }
}
