namespace Orvane.Commons;

/// <summary>
/// Keeps an asynchronous operation from overlapping with itself: <c>using var sentry = _guard.CreateSentry();</c>
/// </summary>
public class AsyncGuard
{
    public bool IsLocked { get; private set; }

    public void Lock()
    {
        if (IsLocked) throw new Exception("AsyncGuard is already locked");

        IsLocked = true;
    }

    public void Unlock() => IsLocked = false;

    public AsyncGuardSentry CreateSentry() => new(this);
}

/// <summary>Holds the guard from its construction until it is disposed.</summary>
public class AsyncGuardSentry : IDisposable
{
    private readonly AsyncGuard _guard;

    public AsyncGuardSentry(AsyncGuard guard)
    {
        _guard = guard;
        guard.Lock();
    }

    public void Dispose() => _guard.Unlock();
}
