/*
 * Queues the image requests of a view and loads at most four at a time, lowest key first. Enqueue
 * stores a request and signals Pump, which takes requests while neither gating nor suspension
 * holds it back and starts DispatchRequest for each. A finished load frees its place and signals
 * again. The factory joins each queue to a watchdog through a shared cancellation source:
 * escalation stops the pump, and OnWatchdogReset starts a new one for what is still pending.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Services;

namespace Orvane.Content;

/// <summary>The coloured preview of an art comes before its lines.</summary>
public enum DownloadPhase
{
    /// <summary>
    /// The numbers enter the sort key in KeyOf, so they have to stay below PhaseCount.
    /// </summary>
    Colored = 0,
    Lines = 1,
}

public interface IPrioritizedDownloadRequest
{
    /// <summary>Cancelling the token ends the wait, not the request.</summary>
    Task<Optional<Texture>> WaitForResult(CancellationToken cancellationToken);

    bool IsCancelled { get; }
}

/// <summary>Loads the pictures of one scrolling view, the nearest to its middle first.</summary>
public interface IPrioritizedDownloadQueue : IDisposable
{
    /// <param name="viewportPriority">A lower one is served first.</param>
    IPrioritizedDownloadRequest Enqueue(
        ImageLoadRequest request, string artId, int viewportPriority, DownloadPhase phase, CancellationToken cancellationToken);

    /// <summary>Begins nothing new while the view scrolls fast.</summary>
    void SetVelocityGating(bool isGating);

    /// <summary>Begins nothing new while the view is closed.</summary>
    void Suspend();

    void Resume();
}

/// <inheritdoc cref="IPrioritizedDownloadRequest"/>
public sealed class PrioritizedDownloadRequest : IPrioritizedDownloadRequest
{
    private readonly TaskCompletionSource<Optional<Texture>> _tcs = new();
    private readonly CancellationTokenRegistration _ctr;

    internal PrioritizedDownloadRequest(ImageLoadRequest request, int priority, DownloadPhase phase, CancellationToken cancellationToken)
    {
        (Request, Priority, Phase) = (request, priority, (int)phase);
        // If the token is already cancelled, Cancel runs right here, and the request enters the
        // queue only to be skipped.
        _ctr = cancellationToken.Register(Cancel);
    }

    public int Priority { get; }
    public int Phase { get; }
    public ImageLoadRequest Request { get; }
    public bool IsCancelled { get; private set; }

    public Task<Optional<Texture>> WaitForResult(CancellationToken cancellationToken) => _tcs.Task.WithCancellation(cancellationToken);

    /// <summary>
    /// Ends the wait but leaves the request in its queue, where Pump drops it. A load that has
    /// begun runs on, as it listens to the queue's token, and SetResult then disposes of its
    /// picture.
    /// </summary>
    internal void Cancel()
    {
        IsCancelled = true;
        _ctr.Unregister();
        _tcs.TrySetCanceled();
    }

    internal void SetResult(Optional<Texture> picture)
    {
        _ctr.Unregister();
        // Whoever asked is gone: nobody else would free the picture.
        if (!_tcs.TrySetResult(picture) && picture.TryGetValue(out var texture)) EngineObject.Destroy(texture);
    }
}

/// <inheritdoc cref="IPrioritizedDownloadQueue"/>
public class PrioritizedDownloadQueue : OrvaneObject, IPrioritizedDownloadQueue
{
    private const int MaxConcurrent = 4;
    private const int PhaseCount = 2;

    private readonly IContentImageLoader _contentImageLoader;
    private readonly IDownloadWatchdog? _watchdog;
    /// <summary>
    /// Keyed by KeyOf, with equal keys in order of arrival. A queue is removed once it is empty, so
    /// TakeNext can dequeue from the first without a check.
    /// </summary>
    private readonly SortedDictionary<int, Queue<PrioritizedDownloadRequest>> _pendingByPriority = [];
    /// <summary>
    /// Wakes the pump. Several signals before it wakes count as one, which is enough because it
    /// then takes all it may.
    /// </summary>
    private TaskCompletionSource _signal = new();
    private CancellationTokenSource _cts;
    private bool _velocityGating;
    private bool _suspended;
    private int _activeCount;

    /// <param name="loader">One of its own unless it is given.</param>
    public PrioritizedDownloadQueue(IContentImageLoader? loader, IDownloadWatchdog? watchdog, CancellationTokenSource? cts)
    {
        _contentImageLoader = loader ?? CreateUseCase<IContentImageLoader>();
        _watchdog = watchdog;
        _cts = cts ?? new CancellationTokenSource();
        _ = Pump(_cts.Token);
    }

    public IPrioritizedDownloadRequest Enqueue(
        ImageLoadRequest request, string artId, int viewportPriority, DownloadPhase phase, CancellationToken cancellationToken)
    {
        var queued = new PrioritizedDownloadRequest(request, viewportPriority, phase, cancellationToken);
        if (!_pendingByPriority.TryGetValue(KeyOf(queued), out var queue)) _pendingByPriority[KeyOf(queued)] = queue = [];
        queue.Enqueue(queued);
        Signal();
        return queued;
    }

    public void SetVelocityGating(bool isGating)
    {
        _velocityGating = isGating;
        // Only opening needs a signal: the pump reads the flag before each request, but a wake-up
        // that came while it was set has been used up.
        if (!isGating) Signal();
    }

    public void Suspend() => _suspended = true;

    public void Resume()
    {
        _suspended = false;
        Signal();
    }

    /// <summary>Begins anew with what was not begun yet, after the watchdog has ended all that hung.</summary>
    public void OnWatchdogReset()
    {
        // A cancelled source cannot be used again, and the old pump ended with it.
        _cts = new CancellationTokenSource();
        _ = Pump(_cts.Token);
        // Requests may still be pending from before the reset, and no other signal need come for
        // them.
        Signal();
    }

    protected override void OnDispose()
    {
        // The pump is stopped first, so that it begins nothing while the pending requests are
        // cancelled.
        _cts.Cancel();
        _cts.Dispose();
        // Without this, whoever waits for a request that was not begun would wait for ever.
        foreach (var request in _pendingByPriority.Values.SelectMany(queue => queue).ToList()) request.Cancel();
        _pendingByPriority.Clear();
        _watchdog?.Dispose();
        _contentImageLoader.Dispose();
        base.OnDispose();
    }

    /// <summary>
    /// Priority counts before phase: priority 3 gives 6 for Colored and 7 for Lines, priority 4
    /// starts at 8. Both pictures of a nearer art thus come before those of a farther one.
    /// </summary>
    private static int KeyOf(PrioritizedDownloadRequest request) => request.Phase + request.Priority * PhaseCount;

    private void Signal() => _signal.TrySetResult();

    private async Task Pump(CancellationToken token)
    {
        try
        {
            while (!token.IsCancellationRequested)
            {
                await _signal.Task.WithCancellation(token);
                // Replaced before any request is taken, so a signal given during the loop
                // completes the new source and is not lost.
                _signal = new TaskCompletionSource();
                // TakeNext has to stand last, because it removes the request; asked earlier, it
                // would lose one whenever another condition fails.
                while (!token.IsCancellationRequested && !_velocityGating && !_suspended && _activeCount < MaxConcurrent && TakeNext() is { } request)
                {
                    if (request.IsCancelled) continue;

                    // Counted before the dispatch, whose finally block takes it off again,
                    // possibly before the call returns.
                    _activeCount++;
                    _ = DispatchRequest(request, token);
                }
            }
        }
        catch (OperationCanceledException)
        {
        }
    }

    private PrioritizedDownloadRequest? TakeNext()
    {
        if (_pendingByPriority.Count == 0) return null;

        var (key, queue) = _pendingByPriority.First();
        var request = queue.Dequeue();
        if (queue.Count == 0) _pendingByPriority.Remove(key);
        return request;
    }

    private async Task DispatchRequest(PrioritizedDownloadRequest request, CancellationToken token)
    {
        try
        {
            // The key also serves as priority for the loader, so waiting for a slot follows the
            // same order as this queue. An empty picture completes the request as well.
            request.SetResult(await _contentImageLoader.Load(request.Request, KeyOf(request), token));
        }
        catch (OperationCanceledException)
        {
            // Reached when the queue's token or the slot of the download is cancelled. The request
            // is not queued again.
            request.Cancel();
        }
        finally
        {
            // Runs on each outcome; otherwise four failed loads would block the queue.
            _activeCount--;
            Signal();
        }
    }
}

public interface IPrioritizedDownloadQueueFactory
{
    IPrioritizedDownloadQueue Create();
}

/// <inheritdoc cref="IPrioritizedDownloadQueueFactory"/>
[AutoRegister]
public class PrioritizedDownloadQueueFactory : OrvaneObject, IPrioritizedDownloadQueueFactory
{
    private const float TimeoutSeconds = 60;

    [Inject] private readonly IDownloadWatchdogFactory _watchdogFactory = null!;
    private readonly List<IPrioritizedDownloadQueue> _queues = [];

    public IPrioritizedDownloadQueue Create() => UsingObjectScope(() =>
    {
        // The cast demands that the registered throttle is an inspector as well, as
        // DownloadThrottle is.
        var inspector = (IDownloadThrottleInspector)GetDependency<IDownloadThrottle>();
        var internetChecker = GetDependency<IInternetChecker>();
        var queueCts = new CancellationTokenSource();
        // Declared before the watchdog because its reset action needs the queue, which in turn
        // needs the watchdog. The action reads the variable only when it is called.
        PrioritizedDownloadQueue? queue = null;
        var watchdog = _watchdogFactory.Create(
            inspector, queueCts, GetDependency<IClock>(), () => queue?.OnWatchdogReset(),
            () => internetChecker.LastInternetQuality == InternetQuality.NoConnection, TimeoutSeconds);
        queue = new PrioritizedDownloadQueue(loader: null, watchdog, queueCts);
        // Remembered so that OnDispose can end the queues together with the factory.
        _queues.Add(queue);
        return queue;
    });

    protected override void OnDispose()
    {
        foreach (var queue in _queues) queue.Dispose();
        _queues.Clear();
        base.OnDispose();
    }
}
