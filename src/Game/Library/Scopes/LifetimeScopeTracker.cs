/*
 * Ties one scope to the trackers it is given. Start and Stop first change the scope tracker and
 * then raise their event, so listeners see the change already made.
 */
namespace Orvane.Library;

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
        // Pop is not told which scope to leave, so calls to Start and Stop have to nest.
        scopeTracker.Pop();
        OnStopped.Invoke(scope);
    }

    public void VerifyIsDisposed() => objectsTracker.VerifyObjects(scope);

    public List<WeakReference> GetReferences() => objectsTracker.GetTrackedReferences();
}
