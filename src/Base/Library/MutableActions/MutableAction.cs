namespace Orvane.Library;

/// <summary>
/// A list of callbacks that is called as one. Adding and removing change the object itself, also with <c>+</c> and
/// <c>-</c>; callbacks may come and go while it is being called, which counts from the next call on.
/// </summary>
public abstract class MutableActionBase<THandler> where THandler : Delegate
{
    // Called in every frame, changed seldom: a call walks the array that it began with.
    private protected THandler[] actions = [];

    public void Add(THandler action) => actions = [.. actions, action];

    public void Remove(THandler action)
    {
        var place = Array.IndexOf(actions, action);
        if (place >= 0) actions = [.. actions[..place], .. actions[(place + 1)..]];
    }

    public void Clear() => actions = [];
}

/// <inheritdoc cref="MutableActionBase{THandler}"/>
public class MutableAction : MutableActionBase<Action>
{
    public MutableAction() { }

    public MutableAction(Action action) => Add(action);

    public MutableAction(MutableAction other) => Add(other);

    public void Invoke()
    {
        foreach (var action in actions) action();
    }

    /// <summary>Links the other action: what is added to it later is called, too.</summary>
    public void Add(MutableAction other) => Add(other.Invoke);

    public void Remove(MutableAction other) => Remove(other.Invoke);

    public static MutableAction operator +(MutableAction currentAction, Action actionToAdd)
    {
        currentAction.Add(actionToAdd);
        return currentAction;
    }

    public static MutableAction operator +(MutableAction currentAction, MutableAction actionToAdd)
    {
        currentAction.Add(actionToAdd);
        return currentAction;
    }

    public static MutableAction operator -(MutableAction currentAction, Action actionToRemove)
    {
        currentAction.Remove(actionToRemove);
        return currentAction;
    }

    public static MutableAction operator -(MutableAction currentAction, MutableAction actionToRemove)
    {
        currentAction.Remove(actionToRemove);
        return currentAction;
    }
}

/// <inheritdoc cref="MutableActionBase{THandler}"/>
public class MutableAction<T1> : MutableActionBase<Action<T1>>
{
    public MutableAction() { }

    public MutableAction(Action<T1> action) => Add(action);

    public MutableAction(MutableAction<T1> other) => Add(other);

    public void Invoke(T1 arg1)
    {
        foreach (var action in actions) action(arg1);
    }

    /// <summary>Links the other action: what is added to it later is called, too.</summary>
    public void Add(MutableAction<T1> other) => Add(other.Invoke);

    public void Remove(MutableAction<T1> other) => Remove(other.Invoke);

    public static MutableAction<T1> operator +(MutableAction<T1> currentAction, Action<T1> actionToAdd)
    {
        currentAction.Add(actionToAdd);
        return currentAction;
    }

    public static MutableAction<T1> operator +(MutableAction<T1> currentAction, MutableAction<T1> actionToAdd)
    {
        currentAction.Add(actionToAdd);
        return currentAction;
    }

    public static MutableAction<T1> operator -(MutableAction<T1> currentAction, Action<T1> actionToRemove)
    {
        currentAction.Remove(actionToRemove);
        return currentAction;
    }

    public static MutableAction<T1> operator -(MutableAction<T1> currentAction, MutableAction<T1> actionToRemove)
    {
        currentAction.Remove(actionToRemove);
        return currentAction;
    }
}

/// <inheritdoc cref="MutableActionBase{THandler}"/>
public class MutableAction<T1, T2> : MutableActionBase<Action<T1, T2>>
{
    public MutableAction() { }

    public MutableAction(Action<T1, T2> action) => Add(action);

    public MutableAction(MutableAction<T1, T2> other) => Add(other);

    public void Invoke(T1 arg1, T2 arg2)
    {
        foreach (var action in actions) action(arg1, arg2);
    }

    /// <summary>Links the other action: what is added to it later is called, too.</summary>
    public void Add(MutableAction<T1, T2> other) => Add(other.Invoke);

    public void Remove(MutableAction<T1, T2> other) => Remove(other.Invoke);

    public static MutableAction<T1, T2> operator +(MutableAction<T1, T2> currentAction, Action<T1, T2> actionToAdd)
    {
        currentAction.Add(actionToAdd);
        return currentAction;
    }

    public static MutableAction<T1, T2> operator +(
        MutableAction<T1, T2> currentAction, MutableAction<T1, T2> actionToAdd)
    {
        currentAction.Add(actionToAdd);
        return currentAction;
    }

    public static MutableAction<T1, T2> operator -(MutableAction<T1, T2> currentAction, Action<T1, T2> actionToRemove)
    {
        currentAction.Remove(actionToRemove);
        return currentAction;
    }

    public static MutableAction<T1, T2> operator -(
        MutableAction<T1, T2> currentAction, MutableAction<T1, T2> actionToRemove)
    {
        currentAction.Remove(actionToRemove);
        return currentAction;
    }
}

/// <inheritdoc cref="MutableActionBase{THandler}"/>
public class MutableAction<T1, T2, T3> : MutableActionBase<Action<T1, T2, T3>>
{
    public MutableAction() { }

    public MutableAction(Action<T1, T2, T3> action) => Add(action);

    public MutableAction(MutableAction<T1, T2, T3> other) => Add(other);

    public void Invoke(T1 arg1, T2 arg2, T3 arg3)
    {
        foreach (var action in actions) action(arg1, arg2, arg3);
    }

    /// <summary>Links the other action: what is added to it later is called, too.</summary>
    public void Add(MutableAction<T1, T2, T3> other) => Add(other.Invoke);

    public void Remove(MutableAction<T1, T2, T3> other) => Remove(other.Invoke);

    public static MutableAction<T1, T2, T3> operator +(
        MutableAction<T1, T2, T3> currentAction, Action<T1, T2, T3> actionToAdd)
    {
        currentAction.Add(actionToAdd);
        return currentAction;
    }

    public static MutableAction<T1, T2, T3> operator +(
        MutableAction<T1, T2, T3> currentAction, MutableAction<T1, T2, T3> actionToAdd)
    {
        currentAction.Add(actionToAdd);
        return currentAction;
    }

    public static MutableAction<T1, T2, T3> operator -(
        MutableAction<T1, T2, T3> currentAction, Action<T1, T2, T3> actionToRemove)
    {
        currentAction.Remove(actionToRemove);
        return currentAction;
    }

    public static MutableAction<T1, T2, T3> operator -(
        MutableAction<T1, T2, T3> currentAction, MutableAction<T1, T2, T3> actionToRemove)
    {
        currentAction.Remove(actionToRemove);
        return currentAction;
    }
}

/// <inheritdoc cref="MutableActionBase{THandler}"/>
public class MutableAction<T1, T2, T3, T4> : MutableActionBase<Action<T1, T2, T3, T4>>
{
    public MutableAction() { }

    public MutableAction(Action<T1, T2, T3, T4> action) => Add(action);

    public MutableAction(MutableAction<T1, T2, T3, T4> other) => Add(other);

    public void Invoke(T1 arg1, T2 arg2, T3 arg3, T4 arg4)
    {
        foreach (var action in actions) action(arg1, arg2, arg3, arg4);
    }

    /// <summary>Links the other action: what is added to it later is called, too.</summary>
    public void Add(MutableAction<T1, T2, T3, T4> other) => Add(other.Invoke);

    public void Remove(MutableAction<T1, T2, T3, T4> other) => Remove(other.Invoke);

    public static MutableAction<T1, T2, T3, T4> operator +(
        MutableAction<T1, T2, T3, T4> currentAction, Action<T1, T2, T3, T4> actionToAdd)
    {
        currentAction.Add(actionToAdd);
        return currentAction;
    }

    public static MutableAction<T1, T2, T3, T4> operator +(
        MutableAction<T1, T2, T3, T4> currentAction, MutableAction<T1, T2, T3, T4> actionToAdd)
    {
        currentAction.Add(actionToAdd);
        return currentAction;
    }

    public static MutableAction<T1, T2, T3, T4> operator -(
        MutableAction<T1, T2, T3, T4> currentAction, Action<T1, T2, T3, T4> actionToRemove)
    {
        currentAction.Remove(actionToRemove);
        return currentAction;
    }

    public static MutableAction<T1, T2, T3, T4> operator -(
        MutableAction<T1, T2, T3, T4> currentAction, MutableAction<T1, T2, T3, T4> actionToRemove)
    {
        currentAction.Remove(actionToRemove);
        return currentAction;
    }
}

/// <inheritdoc cref="MutableActionBase{THandler}"/>
public class MutableAction<T1, T2, T3, T4, T5> : MutableActionBase<Action<T1, T2, T3, T4, T5>>
{
    public MutableAction() { }

    public MutableAction(Action<T1, T2, T3, T4, T5> action) => Add(action);

    public MutableAction(MutableAction<T1, T2, T3, T4, T5> other) => Add(other);

    public void Invoke(T1 arg1, T2 arg2, T3 arg3, T4 arg4, T5 arg5)
    {
        foreach (var action in actions) action(arg1, arg2, arg3, arg4, arg5);
    }

    /// <summary>Links the other action: what is added to it later is called, too.</summary>
    public void Add(MutableAction<T1, T2, T3, T4, T5> other) => Add(other.Invoke);

    public void Remove(MutableAction<T1, T2, T3, T4, T5> other) => Remove(other.Invoke);

    public static MutableAction<T1, T2, T3, T4, T5> operator +(
        MutableAction<T1, T2, T3, T4, T5> currentAction, Action<T1, T2, T3, T4, T5> actionToAdd)
    {
        currentAction.Add(actionToAdd);
        return currentAction;
    }

    public static MutableAction<T1, T2, T3, T4, T5> operator +(
        MutableAction<T1, T2, T3, T4, T5> currentAction, MutableAction<T1, T2, T3, T4, T5> actionToAdd)
    {
        currentAction.Add(actionToAdd);
        return currentAction;
    }

    public static MutableAction<T1, T2, T3, T4, T5> operator -(
        MutableAction<T1, T2, T3, T4, T5> currentAction, Action<T1, T2, T3, T4, T5> actionToRemove)
    {
        currentAction.Remove(actionToRemove);
        return currentAction;
    }

    public static MutableAction<T1, T2, T3, T4, T5> operator -(
        MutableAction<T1, T2, T3, T4, T5> currentAction, MutableAction<T1, T2, T3, T4, T5> actionToRemove)
    {
        currentAction.Remove(actionToRemove);
        return currentAction;
    }
}

/// <inheritdoc cref="MutableActionBase{THandler}"/>
public class MutableAction<T1, T2, T3, T4, T5, T6> : MutableActionBase<Action<T1, T2, T3, T4, T5, T6>>
{
    public MutableAction() { }

    public MutableAction(Action<T1, T2, T3, T4, T5, T6> action) => Add(action);

    public MutableAction(MutableAction<T1, T2, T3, T4, T5, T6> other) => Add(other);

    public void Invoke(T1 arg1, T2 arg2, T3 arg3, T4 arg4, T5 arg5, T6 arg6)
    {
        foreach (var action in actions) action(arg1, arg2, arg3, arg4, arg5, arg6);
    }

    /// <summary>Links the other action: what is added to it later is called, too.</summary>
    public void Add(MutableAction<T1, T2, T3, T4, T5, T6> other) => Add(other.Invoke);

    public void Remove(MutableAction<T1, T2, T3, T4, T5, T6> other) => Remove(other.Invoke);

    public static MutableAction<T1, T2, T3, T4, T5, T6> operator +(
        MutableAction<T1, T2, T3, T4, T5, T6> currentAction, Action<T1, T2, T3, T4, T5, T6> actionToAdd)
    {
        currentAction.Add(actionToAdd);
        return currentAction;
    }

    public static MutableAction<T1, T2, T3, T4, T5, T6> operator +(
        MutableAction<T1, T2, T3, T4, T5, T6> currentAction, MutableAction<T1, T2, T3, T4, T5, T6> actionToAdd)
    {
        currentAction.Add(actionToAdd);
        return currentAction;
    }

    public static MutableAction<T1, T2, T3, T4, T5, T6> operator -(
        MutableAction<T1, T2, T3, T4, T5, T6> currentAction, Action<T1, T2, T3, T4, T5, T6> actionToRemove)
    {
        currentAction.Remove(actionToRemove);
        return currentAction;
    }

    public static MutableAction<T1, T2, T3, T4, T5, T6> operator -(
        MutableAction<T1, T2, T3, T4, T5, T6> currentAction, MutableAction<T1, T2, T3, T4, T5, T6> actionToRemove)
    {
        currentAction.Remove(actionToRemove);
        return currentAction;
    }
}
