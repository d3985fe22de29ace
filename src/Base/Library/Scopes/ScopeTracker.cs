namespace Orvane.Library;

/// <summary>The stack of entered scopes. The one on top is current.</summary>
internal sealed class ScopeTracker : OrvaneObject
{
    private readonly Stack<ScopeHandler> _scopeStack = new();

    public LifetimeScope CurrentScope => _scopeStack.TryPeek(out var top) ? top.CurrentScope : LifetimeScope.Editor;

    public ScopeHandler EnterScope(LifetimeScope scope)
    {
        var handler = new ScopeHandler(scope);
        EventSink<ScopeHandler> subscription = null!;
        subscription = new EventSink<ScopeHandler>(left =>
        {
            // Disposing the handler once more must not reach the stack again.
            subscription.Dispose();
            LeaveScope(left);
        });
        handler.OnLeaveScope += subscription;
        _scopeStack.Push(handler);
        return handler;
    }

    /// <summary>Leaves the top scope, whoever entered it.</summary>
    public void Pop() => _scopeStack.Pop();

    private void LeaveScope(ScopeHandler handler)
    {
        if (_scopeStack.TryPeek(out var top) && top == handler) Pop();
        else OVL.Error("Trying to finalize scope while other scope is active.");
    }
}
