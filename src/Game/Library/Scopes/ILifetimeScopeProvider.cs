namespace Orvane.Library;

public interface ILifetimeScopeProvider
{
    LifetimeScope CurrentScope { get; }

    /// <summary>What is made until the result is disposed belongs to that scope.</summary>
    ScopeHandler EnterScope(LifetimeScope scope);
}

public interface ILifetimeScopeTrackerProvider
{
    ILifetimeScopeTracker GetLifetimeScopeTracker(LifetimeScope scope);
}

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

/// <summary>Marks objects whose end is watched by their scope.</summary>
public interface ITrackable;

public interface ITracker
{
    void RegisterObject(ITrackable trackable);
    void UnregisterObject(ITrackable trackable);
}
