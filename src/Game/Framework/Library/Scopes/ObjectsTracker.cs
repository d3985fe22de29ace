namespace Orvane.Framework.Library;

/// <summary>The living objects of one scope.</summary>
internal sealed class ObjectsTracker
{
    private readonly List<WeakReference> _trackedReferences = [];

    public HashSet<ITrackable> TrackedObjects { get; } = new(ReferenceEqualityComparer.Instance);

    public void RegisterObject(ITrackable trackable)
    {
        if (!TrackedObjects.Add(trackable)) throw new FailureAddObjectToTrackException(trackable.GetType());

        _trackedReferences.Add(new WeakReference(trackable));
    }

    public bool UnregisterObject(ITrackable trackable) => TrackedObjects.Remove(trackable);

    public List<WeakReference> GetTrackedReferences() => [.. _trackedReferences];

    public void VerifyObjects(LifetimeScope scope)
    {
        if (TrackedObjects.Count > 0) throw new TrackObjectsNotDisposedException(TrackedObjects, scope);
    }
}
