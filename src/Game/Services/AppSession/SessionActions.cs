namespace Orvane.Services;

/// <summary>What is called when the player comes and goes. The argument tells whether a new session has begun.</summary>
public class SessionActions : SingletonInOrl<SessionActions>
{
    public PrioritizedAction<bool> OnAppStart { get; } = new();
    public PrioritizedAction<bool> OnAppMaximized { get; } = new();
    public PrioritizedAction OnAppMinimized { get; } = new();
    public PrioritizedAction OnAppFocused { get; } = new();

    /// <summary>What <see cref="OnAppStart"/> has told, for those who come later; none before the start.</summary>
    public bool? HasAppStartChangedSession { get; set; }
}

/// <summary>Shows the session's actions to the ads.</summary>
public sealed class SessionActionProxy(SessionActions sessionActions) : ISessionActions
{
    private readonly SessionActions _sessionActions = sessionActions;

    public void OnAppFocusedAdd(Action action, int priority) => _sessionActions.OnAppFocused.Add(action, priority);
    public void OnAppFocusedRemove(Action action) => _sessionActions.OnAppFocused.Remove(action);
    public void OnAppStartAdd(Action<bool> action, int priority) => _sessionActions.OnAppStart.Add(action, priority);
    public void OnAppStartRemove(Action<bool> action) => _sessionActions.OnAppStart.Remove(action);
    public void OnAppMaximizedAdd(Action<bool> action, int priority) => _sessionActions.OnAppMaximized.Add(action, priority);
    public void OnAppMaximizedRemove(Action<bool> action) => _sessionActions.OnAppMaximized.Remove(action);
}
