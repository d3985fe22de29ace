namespace Orvane.Engine.Interface;

/// <summary>What a widget announces. Listeners run in the order in which they came, and may come and go meanwhile.</summary>
public sealed class Signal
{
    private readonly List<(Component Target, string Method)> links = [];
    private Action[] listeners = [];

    public void AddListener(Action listener) => listeners = [.. listeners, listener];
    public void RemoveListener(Action listener) => listeners = SignalLists.Without(listeners, listener);
    public void RemoveAllListeners() => listeners = [];

    /// <summary>Listens with a component's method, as a template asks for it; copies of the template do so with their own component.</summary>
    internal void Bind(Component target, string method)
    {
        links.Add((target, method));
        AddListener(MethodBinding.Find(target.GetType(), method, 0)!.CreateDelegate<Action>(target));
    }

    internal void BindLike(Signal original, Func<Component, Component> copyOf)
    {
        foreach (var (target, method) in original.links) Bind(copyOf(target), method);
    }

    public void Invoke()
    {
        foreach (var listener in listeners) Guarded.Run(listener, static call => call());
    }
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T>
{
    private Action<T>[] listeners = [];

    public void AddListener(Action<T> listener) => listeners = [.. listeners, listener];
    public void RemoveListener(Action<T> listener) => listeners = SignalLists.Without(listeners, listener);
    public void RemoveAllListeners() => listeners = [];

    public void Invoke(T value)
    {
        foreach (var listener in listeners)
        {
            try
            {
                listener(value);
            }
            catch (Exception exception)
            {
                Log.Failure(exception);
            }
        }
    }
}

internal static class SignalLists
{
    public static T[] Without<T>(T[] listeners, T listener) where T : Delegate
    {
        var place = Array.IndexOf(listeners, listener);
        return place < 0 ? listeners : [.. listeners[..place], .. listeners[(place + 1)..]];
    }
}
