namespace Orvane.ArtScene;

/// <summary>The stack of back actions.</summary>
public sealed class ButtonActionRepository
{
    private readonly List<Action> _actions = [];

    public bool IsEmpty => _actions.Count == 0;

    public void Push(Action action) => _actions.Add(action);
    public Action? Pop() => Take(_actions.Count - 1);
    public Action? RemoveFromStack(Action action) => Take(_actions.LastIndexOf(action));
    public void Clear() => _actions.Clear();

    private Action? Take(int index)
    {
        if (index < 0) return null;

        var action = _actions[index];
        _actions.RemoveAt(index);
        return action;
    }
}

/// <summary>What runs along with the next back action.</summary>
public sealed class TransparentButtonActionRepository
{
    private readonly List<Action> _transparentActions = [];

    public void Add(Action action) => _transparentActions.Add(action);
    public bool RemoveTransparentAction(Action action) => _transparentActions.Remove(action);
    public void Clear() => _transparentActions.Clear();

    /// <summary>The latest first, and each for the last time.</summary>
    public void InvokeAll()
    {
        foreach (var action in Enumerable.Reverse(_transparentActions).ToList()) action();
        Clear();
    }
}
