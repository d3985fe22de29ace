/*
 * Makes event sinks for one owner and keeps them until they are released. Each Create overload
 * wraps the delegate in a sink and passes it to Keep, which also enters it in a
 * HandlersReleaseTrigger if one is given. The sink is then joined to an event with +=, and ends
 * either with ReleaseAll here or earlier, when the trigger calls Release.
 */
namespace Orvane.Commons;

/// <summary>The subscriptions of one object, released together.</summary>
public class EventsHandler : IDisposable
{
    private readonly List<EventSinkBase> _eventSinkBases = [];

    public EventSink Create(Action action, HandlersReleaseTrigger? releaseTrigger = null) =>
        Keep(new EventSink(action), releaseTrigger);

    public EventSink<T> Create<T>(Action<T> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        Keep(new EventSink<T>(action), releaseTrigger);

    public EventSink<T1, T2> Create<T1, T2>(Action<T1, T2> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        Keep(new EventSink<T1, T2>(action), releaseTrigger);

    public EventSink<T1, T2, T3> Create<T1, T2, T3>(
        Action<T1, T2, T3> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        Keep(new EventSink<T1, T2, T3>(action), releaseTrigger);

    public EventSink<T1, T2, T3, T4> Create<T1, T2, T3, T4>(
        Action<T1, T2, T3, T4> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        Keep(new EventSink<T1, T2, T3, T4>(action), releaseTrigger);

    public EventSink<T1, T2, T3, T4, T5> Create<T1, T2, T3, T4, T5>(
        Action<T1, T2, T3, T4, T5> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        Keep(new EventSink<T1, T2, T3, T4, T5>(action), releaseTrigger);

    public EventSink<T1, T2, T3, T4, T5, T6> Create<T1, T2, T3, T4, T5, T6>(
        Action<T1, T2, T3, T4, T5, T6> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        Keep(new EventSink<T1, T2, T3, T4, T5, T6>(action), releaseTrigger);

    public EventSink<T1, T2, T3, T4, T5, T6, T7> Create<T1, T2, T3, T4, T5, T6, T7>(
        Action<T1, T2, T3, T4, T5, T6, T7> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        Keep(new EventSink<T1, T2, T3, T4, T5, T6, T7>(action), releaseTrigger);

    /// <summary>A generic sink, for <see cref="OrvaneEventSourceBase.RegisterHandler"/>.</summary>
    public EventSinkBase Create(Action<IReadOnlyList<object?>> action) => Keep(new EventSinkBase(action), null);

    public void ReleaseAll()
    {
        // Disposing a typed sink unregisters it from its events, but a generic EventSinkBase has
        // an empty Dispose, so its handler stays registered. The list is empty afterwards and can
        // be filled again.
        foreach (var eventSink in _eventSinkBases) eventSink.Dispose();
        _eventSinkBases.Clear();
    }

    public virtual void Dispose() => ReleaseAll();

    /// <summary>Forgets it, too: an owner that lives as long as the session would keep all that its handlers have ever held.</summary>
    internal void Release(EventSinkBase eventSink)
    {
        // The trigger may still list a sink that ReleaseAll has already disposed. Unless it has
        // joined an event since, Dispose then finds no events and Remove finds no entry.
        eventSink.Dispose();
        _eventSinkBases.Remove(eventSink);
    }

    private TSink Keep<TSink>(TSink eventSink, HandlersReleaseTrigger? releaseTrigger) where TSink : EventSinkBase
    {
        _eventSinkBases.Add(eventSink);
        // The trigger stores this owner with the sink, because its release has to go through
        // Release to drop the entry added above.
        releaseTrigger?.RegisterHandler(this, eventSink);
        return eventSink;
    }
}
