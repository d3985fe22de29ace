namespace Orvane.Commons;

/// <summary>
/// A group of subscriptions that ends earlier than the objects that made them, such as those of one showing of a
/// screen. It can be filled and released again and again.
/// </summary>
public class HandlersReleaseTrigger : IDisposable
{
    private readonly List<(EventsHandler Owner, EventSinkBase Sink)> _eventSources = [];

    internal void RegisterHandler(EventsHandler owner, EventSinkBase eventSink) => _eventSources.Add((owner, eventSink));

    public void ReleaseAll()
    {
        foreach (var (owner, eventSink) in _eventSources) owner.Release(eventSink);
        _eventSources.Clear();
    }

    public virtual void Dispose() => ReleaseAll();
}
