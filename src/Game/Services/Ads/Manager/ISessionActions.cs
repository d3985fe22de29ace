namespace Orvane.Services;

/// <summary>When the player comes, as far as it matters to ads. Smaller priorities are called first.</summary>
public interface ISessionActions
{
    void OnAppFocusedAdd(Action action, int priority);
    void OnAppFocusedRemove(Action action);
    void OnAppStartAdd(Action<bool> action, int priority);
    void OnAppStartRemove(Action<bool> action);
    void OnAppMaximizedAdd(Action<bool> action, int priority);
    void OnAppMaximizedRemove(Action<bool> action);
}
