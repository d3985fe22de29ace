namespace Orvane.Commons;

/// <summary>
/// One subscription. On its own it carries a generic handler, which can watch any event
/// (<see cref="OrvaneEventSourceBase.RegisterHandler"/>).
/// </summary>
public class EventSinkBase : IDisposable
{
    private static readonly Action<IReadOnlyList<object?>> DoNothing = static _ => { };

    protected EventSinkBase() => Action = DoNothing;

    public EventSinkBase(Action<IReadOnlyList<object?>> action) => Action = action;

    public Action<IReadOnlyList<object?>> Action { get; }

    public virtual void Dispose() { }
}
