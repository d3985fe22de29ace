namespace Orvane.Commons;

/// <summary>
/// A subscription that remembers every event it has joined; disposing it leaves them all. It can join again after that.
/// </summary>
public abstract class TypedEventSink<THandler> : EventSinkBase where THandler : Delegate
{
    private readonly List<TypedEventSource<THandler>> _eventSources = [];

    private protected TypedEventSink(THandler action) => Action = action;

    public new THandler Action { get; }

    public void AddSource(TypedEventSource<THandler> eventSource) => _eventSources.Add(eventSource);

    public override void Dispose()
    {
        foreach (var eventSource in _eventSources) eventSource.UnregisterHandler(this);
        _eventSources.Clear();
    }
}
