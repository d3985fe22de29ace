namespace Orvane.Commons;

/// <summary>The typed handlers of an event, shared by all source objects that <c>+=</c> has linked.</summary>
public abstract class TypedEventSource<THandler> : OrvaneEventSourceBase where THandler : Delegate
{
    private protected readonly MutableHandlers<THandler> _handlers;

    private protected TypedEventSource() => _handlers = new();

    private protected TypedEventSource(TypedEventSource<THandler>? eventSource, TypedEventSink<THandler> eventSink)
        : base(eventSource)
    {
        _handlers = eventSource?._handlers ?? new();
        _handlers.RegisterHandler(eventSink.Action);
        eventSink.AddSource(this);
    }

    /// <summary>The sink does not remember this event: whoever registers it so has to unregister it.</summary>
    public virtual void RegisterHandler(TypedEventSink<THandler> eventSink) =>
        _handlers.RegisterHandler(eventSink.Action);

    /// <summary>Joins for good: disposing the sink leaves the event again.</summary>
    public void Join(TypedEventSink<THandler> eventSink)
    {
        RegisterHandler(eventSink);
        eventSink.AddSource(this);
    }

    /// <returns>Whether the handler was registered.</returns>
    public virtual bool UnregisterHandler(TypedEventSink<THandler> eventSink) =>
        _handlers.UnregisterHandler(eventSink.Action);
}
