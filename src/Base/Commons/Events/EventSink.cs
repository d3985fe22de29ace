/*
 * Gives subscriptions a concrete type for each handler signature, from no arguments to eight; the
 * behaviour comes from TypedEventSink, which keeps the delegate and the events joined. The +=
 * operator of the matching OrvaneEventSource registers the delegate and adds the new source to the
 * sink, so that disposing the sink unregisters the delegate again.
 */
namespace Orvane.Commons;

/// <summary>A subscription to events without arguments.</summary>
public class EventSink(Action action) : TypedEventSink<Action>(action);

public class EventSink<T>(Action<T> action) : TypedEventSink<Action<T>>(action);

public class EventSink<T1, T2>(Action<T1, T2> action) : TypedEventSink<Action<T1, T2>>(action);

public class EventSink<T1, T2, T3>(Action<T1, T2, T3> action) : TypedEventSink<Action<T1, T2, T3>>(action);

public class EventSink<T1, T2, T3, T4>(Action<T1, T2, T3, T4> action) : TypedEventSink<Action<T1, T2, T3, T4>>(action);

public class EventSink<T1, T2, T3, T4, T5>(Action<T1, T2, T3, T4, T5> action) : TypedEventSink<Action<T1, T2, T3, T4, T5>>(action);

public class EventSink<T1, T2, T3, T4, T5, T6>(Action<T1, T2, T3, T4, T5, T6> action) : TypedEventSink<Action<T1, T2, T3, T4, T5, T6>>(action);

public class EventSink<T1, T2, T3, T4, T5, T6, T7>(Action<T1, T2, T3, T4, T5, T6, T7> action)
    : TypedEventSink<Action<T1, T2, T3, T4, T5, T6, T7>>(action);

public class EventSink<T1, T2, T3, T4, T5, T6, T7, T8>(Action<T1, T2, T3, T4, T5, T6, T7, T8> action)
    : TypedEventSink<Action<T1, T2, T3, T4, T5, T6, T7, T8>>(action);
