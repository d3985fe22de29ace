namespace Orvane.Commons;

/// <summary>
/// An event without arguments. Owners hold it in a property and raise it with <see cref="Invoke"/>; others join with
/// <c>owner.OnChanged += CreateHandler(Refresh)</c> and leave when they are disposed.
/// </summary>
public class OrvaneEventSource : TypedEventSource<Action>
{
    public OrvaneEventSource() { }

    private OrvaneEventSource(OrvaneEventSource? eventSource, EventSink eventSink) : base(eventSource, eventSink) =>
        HandlersCount = (eventSource?.HandlersCount ?? 0) + 1;

    public static OrvaneEventSource operator +(OrvaneEventSource? a, EventSink b) => new(a, b);

    public void Invoke()
    {
        foreach (var handler in _handlers.Dispatch()) handler();
        if (HasGenericHandlers) Invoke([]);
    }

    public override void RegisterHandler(TypedEventSink<Action> eventSink)
    {
        base.RegisterHandler(eventSink);
        HandlersCount++;
    }

    public override bool UnregisterHandler(TypedEventSink<Action> eventSink)
    {
        if (!base.UnregisterHandler(eventSink)) return false;

        HandlersCount--;
        return true;
    }
}
