namespace Orvane.Commons;

/// <summary>
/// What all events have in common: generic handlers, which see the arguments of any event as a list of objects,
/// after the typed handlers have run.
/// </summary>
public abstract class OrvaneEventSourceBase : IOrvaneEventSourceDiagnostics
{
    private readonly MutableHandlers<Action<IReadOnlyList<object?>>> _handlers;

    protected OrvaneEventSourceBase() => _handlers = new();

    protected OrvaneEventSourceBase(OrvaneEventSourceBase? instance) => _handlers = instance?._handlers ?? new();

    /// <summary>Handlers joined through this object. Only events without arguments count them.</summary>
    public int HandlersCount { get; private protected set; }

    /// <summary>Boxing the arguments is worth it only while somebody listens.</summary>
    private protected bool HasGenericHandlers => !_handlers.IsEmpty;

    /// <summary>The sink does not remember this event: disposing it leaves the handler registered.</summary>
    public void RegisterHandler(EventSinkBase eventSinkBase) => _handlers.RegisterHandler(eventSinkBase.Action);

    protected void Invoke(IReadOnlyList<object?> objs)
    {
        foreach (var handler in _handlers.Dispatch()) handler(objs);
    }
}
