/*
 * Events of one to eight arguments, alike but for their signatures. Using += makes a new source
 * object that shares the handler lists of the old one, adds the sink's delegate and is assigned
 * back to the owner's property. Invoke first runs the typed handlers in registration order, then
 * hands the arguments as one list to the generic handlers, if there are any. Both lists live in
 * the base classes, so raising any of the linked objects reaches the same handlers.
 */
namespace Orvane.Commons;

/// <summary>An event of one argument.</summary>
public class OrvaneEventSource<T> : TypedEventSource<Action<T>>
{
    public OrvaneEventSource() { }

    /// <summary>
    /// The base constructor does the joining: it takes over or creates the lists, registers the
    /// delegate and makes the sink remember this new object.
    /// </summary>
    private OrvaneEventSource(OrvaneEventSource<T>? eventSource, EventSink<T> eventSink)
        : base(eventSource, eventSink) { }

    /// <summary>
    /// A null left side starts new lists, so += also works on a property that has not been set yet.
    /// </summary>
    public static OrvaneEventSource<T> operator +(OrvaneEventSource<T>? a, EventSink<T> b) => new(a, b);

    public void Invoke(T param)
    {
        foreach (var handler in _handlers.Dispatch()) handler(param);
        // The brackets select the inherited Invoke, which takes a list; Invoke(param) would call
        // this method again. The check comes after the typed handlers, so a generic handler that
        // one of them registers already sees this event.
        if (HasGenericHandlers) Invoke([param]);
    }
}

/// <summary>An event of two arguments.</summary>
public class OrvaneEventSource<T1, T2> : TypedEventSource<Action<T1, T2>>
{
    public OrvaneEventSource() { }

    private OrvaneEventSource(OrvaneEventSource<T1, T2>? eventSource, EventSink<T1, T2> eventSink)
        : base(eventSource, eventSink) { }

    public static OrvaneEventSource<T1, T2> operator +(OrvaneEventSource<T1, T2>? a, EventSink<T1, T2> b) => new(a, b);

    public void Invoke(T1 param1, T2 param2)
    {
        // A handler that raises this event again runs a whole nested dispatch, generic handlers
        // included, before the outer loop goes on.
        foreach (var handler in _handlers.Dispatch()) handler(param1, param2);
        // The list keeps the order of the parameters, and a null argument stays in it as a null
        // element: Invoke(7, null) gives two elements.
        if (HasGenericHandlers) Invoke([param1, param2]);
    }
}

/// <summary>An event of three arguments.</summary>
public class OrvaneEventSource<T1, T2, T3> : TypedEventSource<Action<T1, T2, T3>>
{
    public OrvaneEventSource() { }

    private OrvaneEventSource(OrvaneEventSource<T1, T2, T3>? eventSource, EventSink<T1, T2, T3> eventSink)
        : base(eventSource, eventSink) { }

    public static OrvaneEventSource<T1, T2, T3> operator +(
        OrvaneEventSource<T1, T2, T3>? a, EventSink<T1, T2, T3> b) => new(a, b);

    public void Invoke(T1 param1, T2 param2, T3 param3)
    {
        // An exception from a handler goes to the caller, skipping the remaining typed handlers
        // and the generic ones.
        foreach (var handler in _handlers.Dispatch()) handler(param1, param2, param3);
        if (HasGenericHandlers) Invoke([param1, param2, param3]);
    }
}

/// <summary>An event of four arguments.</summary>
public class OrvaneEventSource<T1, T2, T3, T4> : TypedEventSource<Action<T1, T2, T3, T4>>
{
    public OrvaneEventSource() { }

    private OrvaneEventSource(OrvaneEventSource<T1, T2, T3, T4>? eventSource, EventSink<T1, T2, T3, T4> eventSink)
        : base(eventSource, eventSink) { }

    public static OrvaneEventSource<T1, T2, T3, T4> operator +(
        OrvaneEventSource<T1, T2, T3, T4>? a, EventSink<T1, T2, T3, T4> b) => new(a, b);

    public void Invoke(T1 param1, T2 param2, T3 param3, T4 param4)
    {
        // A sink that an earlier handler disposes is still called in this run, because the loop
        // keeps the list it began with.
        foreach (var handler in _handlers.Dispatch()) handler(param1, param2, param3, param4);
        if (HasGenericHandlers) Invoke([param1, param2, param3, param4]);
    }
}

/// <summary>An event of five arguments.</summary>
public class OrvaneEventSource<T1, T2, T3, T4, T5> : TypedEventSource<Action<T1, T2, T3, T4, T5>>
{
    public OrvaneEventSource() { }

    private OrvaneEventSource(OrvaneEventSource<T1, T2, T3, T4, T5>? eventSource, EventSink<T1, T2, T3, T4, T5> eventSink)
        : base(eventSource, eventSink) { }

    /// <summary>
    /// The handler is registered by the operator itself, so with a non-null left side it joins even
    /// if the result is dropped.
    /// </summary>
    public static OrvaneEventSource<T1, T2, T3, T4, T5> operator +(
        OrvaneEventSource<T1, T2, T3, T4, T5>? a, EventSink<T1, T2, T3, T4, T5> b) => new(a, b);

    public void Invoke(T1 param1, T2 param2, T3 param3, T4 param4, T5 param5)
    {
        foreach (var handler in _handlers.Dispatch()) handler(param1, param2, param3, param4, param5);
        if (HasGenericHandlers) Invoke([param1, param2, param3, param4, param5]);
    }
}

/// <summary>An event of six arguments.</summary>
public class OrvaneEventSource<T1, T2, T3, T4, T5, T6> : TypedEventSource<Action<T1, T2, T3, T4, T5, T6>>
{
    public OrvaneEventSource() { }

    /// <summary>
    /// Disposing the sink unregisters through this object, not the earlier one, which works because
    /// both hold the same list.
    /// </summary>
    private OrvaneEventSource(OrvaneEventSource<T1, T2, T3, T4, T5, T6>? eventSource, EventSink<T1, T2, T3, T4, T5, T6> eventSink)
        : base(eventSource, eventSink) { }

    public static OrvaneEventSource<T1, T2, T3, T4, T5, T6> operator +(
        OrvaneEventSource<T1, T2, T3, T4, T5, T6>? a, EventSink<T1, T2, T3, T4, T5, T6> b) => new(a, b);

    public void Invoke(T1 param1, T2 param2, T3 param3, T4 param4, T5 param5, T6 param6)
    {
        foreach (var handler in _handlers.Dispatch()) handler(param1, param2, param3, param4, param5, param6);
        if (HasGenericHandlers) Invoke([param1, param2, param3, param4, param5, param6]);
    }
}

/// <summary>An event of seven arguments.</summary>
public class OrvaneEventSource<T1, T2, T3, T4, T5, T6, T7> : TypedEventSource<Action<T1, T2, T3, T4, T5, T6, T7>>
{
    public OrvaneEventSource() { }

    private OrvaneEventSource(OrvaneEventSource<T1, T2, T3, T4, T5, T6, T7>? eventSource, EventSink<T1, T2, T3, T4, T5, T6, T7> eventSink)
        : base(eventSource, eventSink) { }

    /// <summary>
    /// Adding the same sink twice registers its delegate twice, so it runs twice per event;
    /// disposing the sink removes both.
    /// </summary>
    public static OrvaneEventSource<T1, T2, T3, T4, T5, T6, T7> operator +(
        OrvaneEventSource<T1, T2, T3, T4, T5, T6, T7>? a, EventSink<T1, T2, T3, T4, T5, T6, T7> b) => new(a, b);

    public void Invoke(T1 param1, T2 param2, T3 param3, T4 param4, T5 param5, T6 param6, T7 param7)
    {
        foreach (var handler in _handlers.Dispatch()) handler(param1, param2, param3, param4, param5, param6, param7);
        if (HasGenericHandlers) Invoke([param1, param2, param3, param4, param5, param6, param7]);
    }
}

/// <summary>An event of eight arguments.</summary>
public class OrvaneEventSource<T1, T2, T3, T4, T5, T6, T7, T8> : TypedEventSource<Action<T1, T2, T3, T4, T5, T6, T7, T8>>
{
    /// <summary>
    /// Starts with empty lists, so an event made this way can be raised before anybody has joined.
    /// </summary>
    public OrvaneEventSource() { }

    private OrvaneEventSource(OrvaneEventSource<T1, T2, T3, T4, T5, T6, T7, T8>? eventSource, EventSink<T1, T2, T3, T4, T5, T6, T7, T8> eventSink)
        : base(eventSource, eventSink) { }

    public static OrvaneEventSource<T1, T2, T3, T4, T5, T6, T7, T8> operator +(
        OrvaneEventSource<T1, T2, T3, T4, T5, T6, T7, T8>? a, EventSink<T1, T2, T3, T4, T5, T6, T7, T8> b) => new(a, b);

    public void Invoke(T1 param1, T2 param2, T3 param3, T4 param4, T5 param5, T6 param6, T7 param7, T8 param8)
    {
        foreach (var handler in _handlers.Dispatch()) handler(param1, param2, param3, param4, param5, param6, param7, param8);
        if (HasGenericHandlers) Invoke([param1, param2, param3, param4, param5, param6, param7, param8]);
    }
}
