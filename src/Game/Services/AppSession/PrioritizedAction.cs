using System.Runtime.CompilerServices;

namespace Orvane.Services;

/// <summary>
/// Callbacks with a turn each: smaller priorities come first, equal ones in the order in which they were added. What is
/// added or removed during a call counts from the next call on.
/// </summary>
public abstract class PrioritizedActionBase<THandler> where THandler : Delegate
{
    private List<PrioritizedSingleAction> singleActions = [];
    private PrioritizedSingleAction? invokingAction;
    private bool isInvoking;
    private bool errorLoggedToAnalytics;

    private protected abstract string LogName { get; }

    public void Add(THandler action, int priority)
    {
        if (isInvoking)
            Report($"{LogName}. Add. You added the action to a list while invoking", Errors.PrioritizedActionError.TryingAddToInvokingList.LogEvent);

        singleActions = [.. singleActions.Append(new PrioritizedSingleAction(action, priority)).OrderBy(entry => entry.Priority)];
    }

    public void Remove(THandler action)
    {
        if (singleActions.Find(entry => entry.Action == action) is not { } found)
        {
            OVL.Warning("Cannot find action");
            return;
        }

        if (isInvoking && found != invokingAction)
            Report(
                $"{LogName}. Remove. {RemoveDetail}You removed a different action from a list while invoking",
                () => Errors.PrioritizedActionError.TryingRemoveCurrentlyInvokingAction.LogEvent(found.Action.Method.Name));
        singleActions.Remove(found);
    }

    private protected virtual string RemoveDetail => "";

    private protected void InvokeEach(Action<THandler> invoke)
    {
        isInvoking = true;
        try
        {
            foreach (var entry in singleActions.ToArray())
            {
                invokingAction = entry;
                invoke(entry.Action);
            }
        }
        finally
        {
            isInvoking = false;
            invokingAction = null;
        }
    }

    private void Report(
        string message, Action logEvent, [CallerMemberName] string member = "", [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        OVL.Error((object)message, member, file, line);
        Orl.Get<ICrashReporterLogger>()?.LogException(message);
        if (errorLoggedToAnalytics) return;

        errorLoggedToAnalytics = true;
        logEvent();
    }

    private sealed record PrioritizedSingleAction(THandler Action, int Priority);
}

/// <inheritdoc cref="PrioritizedActionBase{THandler}"/>
public class PrioritizedAction : PrioritizedActionBase<Action>
{
    private protected override string LogName => "PrioritizedAction";

    // Doubled in the log of old, where people look for it.
    private protected override string RemoveDetail => " Remove. ";

    public void Invoke() => InvokeEach(static action => action());
}

/// <inheritdoc cref="PrioritizedActionBase{THandler}"/>
public class PrioritizedAction<T> : PrioritizedActionBase<Action<T>>
{
    private protected override string LogName => "PrioritizedAction<T>";

    public void Invoke(T argument) => InvokeEach(action => action(argument));
}
