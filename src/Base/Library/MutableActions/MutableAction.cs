namespace Orvane.Library;

/// <summary>
/// A list of callbacks that is called as one. Adding and removing change the object itself, also with <c>+</c> and
/// <c>-</c>; callbacks may come and go while it is being called, which counts from the next call on.
/// </summary>
/// <typeparam name="TSelf">The class itself.</typeparam>
/// <typeparam name="THandler">Its callbacks.</typeparam>
public abstract class MutableActionBase<TSelf, THandler> where TSelf : MutableActionBase<TSelf, THandler> where THandler : Delegate
{
    // Called in every frame, changed seldom: a call walks the array that it began with.
    private protected THandler[] actions = [];

    /// <summary>Calls them all. Two of the same object are equal.</summary>
    private protected abstract THandler Caller { get; }

    public void Add(THandler action) => actions = [.. actions, action];

    /// <summary>Links the other action: what is added to it later is called, too.</summary>
    public void Add(TSelf other) => Add(other.Caller);

    public void Remove(THandler action)
    {
        var place = Array.IndexOf(actions, action);
        if (place >= 0) actions = [.. actions[..place], .. actions[(place + 1)..]];
    }

    public void Remove(TSelf other) => Remove(other.Caller);

    public void Clear() => actions = [];

    public static TSelf operator +(MutableActionBase<TSelf, THandler> currentAction, THandler actionToAdd)
    {
        currentAction.Add(actionToAdd);
        return (TSelf)currentAction;
    }

    public static TSelf operator +(MutableActionBase<TSelf, THandler> currentAction, MutableActionBase<TSelf, THandler> actionToAdd) =>
        currentAction + actionToAdd.Caller;

    public static TSelf operator -(MutableActionBase<TSelf, THandler> currentAction, THandler actionToRemove)
    {
        currentAction.Remove(actionToRemove);
        return (TSelf)currentAction;
    }

    public static TSelf operator -(MutableActionBase<TSelf, THandler> currentAction, MutableActionBase<TSelf, THandler> actionToRemove) =>
        currentAction - actionToRemove.Caller;
}

/// <inheritdoc cref="MutableActionBase{TSelf, THandler}"/>
public class MutableAction : MutableActionBase<MutableAction, Action>
{
    public MutableAction() { }

    public MutableAction(Action action) => Add(action);

    public MutableAction(MutableAction other) => Add(other);

    private protected override Action Caller => Invoke;

    public void Invoke()
    {
        foreach (var action in actions) action();
    }
}

/// <inheritdoc cref="MutableActionBase{TSelf, THandler}"/>
public class MutableAction<T1> : MutableActionBase<MutableAction<T1>, Action<T1>>
{
    public MutableAction() { }

    public MutableAction(Action<T1> action) => Add(action);

    public MutableAction(MutableAction<T1> other) => Add(other);

    private protected override Action<T1> Caller => Invoke;

    public void Invoke(T1 arg1)
    {
        foreach (var action in actions) action(arg1);
    }
}

/// <inheritdoc cref="MutableActionBase{TSelf, THandler}"/>
public class MutableAction<T1, T2> : MutableActionBase<MutableAction<T1, T2>, Action<T1, T2>>
{
    public MutableAction() { }

    public MutableAction(Action<T1, T2> action) => Add(action);

    public MutableAction(MutableAction<T1, T2> other) => Add(other);

    private protected override Action<T1, T2> Caller => Invoke;

    public void Invoke(T1 arg1, T2 arg2)
    {
        foreach (var action in actions) action(arg1, arg2);
    }
}

/// <inheritdoc cref="MutableActionBase{TSelf, THandler}"/>
public class MutableAction<T1, T2, T3> : MutableActionBase<MutableAction<T1, T2, T3>, Action<T1, T2, T3>>
{
    public MutableAction() { }

    public MutableAction(Action<T1, T2, T3> action) => Add(action);

    public MutableAction(MutableAction<T1, T2, T3> other) => Add(other);

    private protected override Action<T1, T2, T3> Caller => Invoke;

    public void Invoke(T1 arg1, T2 arg2, T3 arg3)
    {
        foreach (var action in actions) action(arg1, arg2, arg3);
    }
}

/// <inheritdoc cref="MutableActionBase{TSelf, THandler}"/>
public class MutableAction<T1, T2, T3, T4> : MutableActionBase<MutableAction<T1, T2, T3, T4>, Action<T1, T2, T3, T4>>
{
    public MutableAction() { }

    public MutableAction(Action<T1, T2, T3, T4> action) => Add(action);

    public MutableAction(MutableAction<T1, T2, T3, T4> other) => Add(other);

    private protected override Action<T1, T2, T3, T4> Caller => Invoke;

    public void Invoke(T1 arg1, T2 arg2, T3 arg3, T4 arg4)
    {
        foreach (var action in actions) action(arg1, arg2, arg3, arg4);
    }
}

/// <inheritdoc cref="MutableActionBase{TSelf, THandler}"/>
public class MutableAction<T1, T2, T3, T4, T5> : MutableActionBase<MutableAction<T1, T2, T3, T4, T5>, Action<T1, T2, T3, T4, T5>>
{
    public MutableAction() { }

    public MutableAction(Action<T1, T2, T3, T4, T5> action) => Add(action);

    public MutableAction(MutableAction<T1, T2, T3, T4, T5> other) => Add(other);

    private protected override Action<T1, T2, T3, T4, T5> Caller => Invoke;

    public void Invoke(T1 arg1, T2 arg2, T3 arg3, T4 arg4, T5 arg5)
    {
        foreach (var action in actions) action(arg1, arg2, arg3, arg4, arg5);
    }
}

/// <inheritdoc cref="MutableActionBase{TSelf, THandler}"/>
public class MutableAction<T1, T2, T3, T4, T5, T6> : MutableActionBase<MutableAction<T1, T2, T3, T4, T5, T6>, Action<T1, T2, T3, T4, T5, T6>>
{
    public MutableAction() { }

    public MutableAction(Action<T1, T2, T3, T4, T5, T6> action) => Add(action);

    public MutableAction(MutableAction<T1, T2, T3, T4, T5, T6> other) => Add(other);

    private protected override Action<T1, T2, T3, T4, T5, T6> Caller => Invoke;

    public void Invoke(T1 arg1, T2 arg2, T3 arg3, T4 arg4, T5 arg5, T6 arg6)
    {
        foreach (var action in actions) action(arg1, arg2, arg3, arg4, arg5, arg6);
    }
}
