namespace Orvane.Library;

/// <summary>The living objects of one scope.</summary>
internal sealed class ObjectsTracker
{
    private readonly List<WeakReference> _trackedReferences = [];
    private int _countOfNextPurge = 1024;

    /// <summary>Off while the application is ended in the middle of whatever it does, with popups open and flows waiting.</summary>
    public static bool IsVerifying { get; set; } = true;

    public HashSet<ITrackable> TrackedObjects { get; } = new(ReferenceEqualityComparer.Instance);

    public void RegisterObject(ITrackable trackable)
    {
        if (!TrackedObjects.Add(trackable)) throw new FailureAddObjectToTrackException(trackable.GetType());

        // Each picture makes a thousand objects, and the collector walks all references.
        if (_trackedReferences.Count >= _countOfNextPurge)
        {
            _trackedReferences.RemoveAll(reference => !reference.IsAlive);
            _countOfNextPurge = Math.Max(_countOfNextPurge, 2 * _trackedReferences.Count);
        }

        _trackedReferences.Add(new WeakReference(trackable));
    }

    public bool UnregisterObject(ITrackable trackable) => TrackedObjects.Remove(trackable);

    public List<WeakReference> GetTrackedReferences() => [.. _trackedReferences];

    public void VerifyObjects(LifetimeScope scope)
    {
        if (IsVerifying && TrackedObjects.Count > 0) throw new TrackObjectsNotDisposedException(TrackedObjects, scope);
    }
}
