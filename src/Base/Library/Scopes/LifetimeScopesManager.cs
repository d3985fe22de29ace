namespace Orvane.Library;

public interface ILifetimeScopeTrackerProvider
{
    ILifetimeScopeTracker GetLifetimeScopeTracker(LifetimeScope scope);
}

public interface ITracker
{
    void RegisterObject(ITrackable trackable);
    void UnregisterObject(ITrackable trackable);
}

/// <summary>Knows the current lifetime scope, and the living objects of each.</summary>
public sealed class LifetimeScopesManager : ITracker, ILifetimeScopeTrackerProvider, ILifetimeScopeProvider
{
    private readonly ObjectsTracker[] _objectsTrackers;
    private readonly LifetimeScopeTracker[] _scopesTrackers;
    private readonly ScopeTracker _scopeTracker = new();

    public LifetimeScopesManager()
    {
        var scopes = Enum.GetValues<LifetimeScope>();
        _objectsTrackers = [.. scopes.Select(_ => new ObjectsTracker())];
        _scopesTrackers = [.. scopes.Select(scope => new LifetimeScopeTracker(_scopeTracker, _objectsTrackers[(int)scope], scope))];
    }

    public LifetimeScope CurrentScope => _scopeTracker.CurrentScope;

    public ScopeHandler EnterScope(LifetimeScope scope) => _scopeTracker.EnterScope(scope);

    public ILifetimeScopeTracker GetLifetimeScopeTracker(LifetimeScope scope) => _scopesTrackers[(int)scope];

    public void RegisterObject(ITrackable trackable) => _objectsTrackers[(int)CurrentScope].RegisterObject(trackable);

    /// <summary>Objects often end while another scope than their own is current.</summary>
    public void UnregisterObject(ITrackable trackable)
    {
        if (_objectsTrackers[(int)CurrentScope].UnregisterObject(trackable)) return;

        foreach (var tracker in _objectsTrackers)
            if (tracker.UnregisterObject(trackable)) return;
        throw new FailureRemoveObjectFromTrackException(trackable.GetType());
    }
}
