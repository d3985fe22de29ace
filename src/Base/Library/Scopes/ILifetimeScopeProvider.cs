namespace Orvane.Library;

public interface ILifetimeScopeProvider
{
    LifetimeScope CurrentScope { get; }

    /// <summary>What is made until the result is disposed belongs to that scope.</summary>
    ScopeHandler EnterScope(LifetimeScope scope);
}

/// <summary>Marks objects whose end is watched by their scope.</summary>
public interface ITrackable;
