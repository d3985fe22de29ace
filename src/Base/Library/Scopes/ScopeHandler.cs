namespace Orvane.Library;

/// <summary>An entered scope; disposing it leaves the scope.</summary>
public sealed class ScopeHandler(LifetimeScope currentScope) : IDisposable
{
    public OrvaneEventSource<ScopeHandler> OnLeaveScope { get; set; } = new();

    public LifetimeScope CurrentScope { get; } = currentScope;

    public void Dispose() => OnLeaveScope.Invoke(this);
}
