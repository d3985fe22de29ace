namespace Orvane.Commons;

/// <summary>
/// A group of subscriptions that ends earlier than the objects that made them, such as those of one showing of a
/// screen. It can be filled and released again and again.
/// </summary>
public class HandlersReleaseTrigger : IDisposable
{
    private readonly List<EventSinkBase> _eventSources = [];

    internal void RegisterHandler(EventSinkBase eventSink) => _eventSources.Add(eventSink);

    public void ReleaseAll()
    {
        foreach (var eventSink in _eventSources) eventSink.Dispose();
        _eventSources.Clear();
    }

    public virtual void Dispose() => ReleaseAll();
}
