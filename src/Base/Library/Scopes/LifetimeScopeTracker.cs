namespace Orvane.Library;

/// <summary>Opens, checks and closes one lifetime scope.</summary>
public interface ILifetimeScopeTracker
{
    OrvaneEventSource<LifetimeScope> OnStarted { get; set; }
    OrvaneEventSource<LifetimeScope> OnStopped { get; set; }
    LifetimeScope LifetimeScope { get; }

    void Start();
    void Stop();

    /// <summary>Fails with <see cref="TrackObjectsNotDisposedException"/> while an object of the scope is left.</summary>
    void VerifyIsDisposed();

    /// <summary>Every object that the scope has held and that may still be in memory, disposed ones included.</summary>
    List<WeakReference> GetReferences();
}

internal sealed class LifetimeScopeTracker(ScopeTracker scopeTracker, ObjectsTracker objectsTracker, LifetimeScope scope)
    : ILifetimeScopeTracker
{
    public OrvaneEventSource<LifetimeScope> OnStarted { get; set; } = new();
    public OrvaneEventSource<LifetimeScope> OnStopped { get; set; } = new();

    public LifetimeScope LifetimeScope => scope;

    public void Start()
    {
        scopeTracker.EnterScope(scope);
        OnStarted.Invoke(scope);
    }

    public void Stop()
    {
        scopeTracker.Pop();
        OnStopped.Invoke(scope);
    }

    public void VerifyIsDisposed() => objectsTracker.VerifyObjects(scope);

    public List<WeakReference> GetReferences() => objectsTracker.GetTrackedReferences();
}
