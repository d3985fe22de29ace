namespace Orvane.Engine.Interface;

/// <summary>A signal that templates can tie to a component's method; copies of the template do so with their own component.</summary>
public abstract class LinkedSignal
{
    private List<(Component Target, string Call)>? links;

    /// <returns>False if the component has no method that fits.</returns>
    internal bool TryBind(Component target, string call)
    {
        if (!TryListen(target, call)) return false;

        (links ??= []).Add((target, call));
        return true;
    }

    internal void BindLike(LinkedSignal original, Func<Component, Component> copyOf)
    {
        if (original.links is null) return;

        foreach (var (target, call) in original.links) TryBind(copyOf(target), call);
    }

    private protected abstract bool TryListen(Component target, string call);
}

/// <summary>What a widget announces. Listeners run in the order in which they came, and may come and go meanwhile.</summary>
public sealed class Signal : LinkedSignal
{
    private Action[] listeners = [];

    public void AddListener(Action listener) => listeners = [.. listeners, listener];
    public void RemoveListener(Action listener) => listeners = SignalLists.Without(listeners, listener);
    public void RemoveAllListeners() => listeners = [];

    private protected override bool TryListen(Component target, string call)
    {
        if (MethodBinding.FindCall(target, call) is not { } listener) return false;

        AddListener(listener);
        return true;
    }

    public void Invoke()
    {
        foreach (var listener in listeners) Guarded.Run(listener, static call => call());
    }
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T> : LinkedSignal
{
    private Action<T>[] listeners = [];

    public void AddListener(Action<T> listener) => listeners = [.. listeners, listener];
    public void RemoveListener(Action<T> listener) => listeners = SignalLists.Without(listeners, listener);

    private protected override bool TryListen(Component target, string call)
    {
        if (MethodBinding.Find(target.GetType(), call, 1) is { } method && method.GetParameters()[0].ParameterType == typeof(T))
            AddListener(method.CreateDelegate<Action<T>>(target));
        else if (MethodBinding.FindCall(target, call) is { } listener) AddListener(_ => listener());
        else return false;
        return true;
    }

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
