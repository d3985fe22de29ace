namespace Orvane.Engine;

/// <summary>Runs application code from inside the frame loop: a failure is logged and the loop goes on.</summary>
internal static class Guarded
{
    public static void Run<T>(T target, Action<T> callback)
    {
        try
        {
            callback(target);
        }
        catch (Exception exception)
        {
            Log.Failure(exception, target as EngineObject);
        }
    }

    /// <summary>Tells all listeners of an event, also those behind one that fails.</summary>
    public static void Raise<T>(Action<T>? listeners, T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Run((listener, value), static call => call.listener(call.value));
    }

    /// <inheritdoc cref="Raise{T}"/>
    public static void Raise(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Run(listener, static call => call());
    }
}
