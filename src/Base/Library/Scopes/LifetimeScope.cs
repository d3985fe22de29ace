namespace Orvane.Library;

/// <summary>How long an object lives at most. Objects belong to the scope in which they were made.</summary>
public enum LifetimeScope
{
    /// <summary>No scope was open; nobody checks what is left here.</summary>
    Editor = 0,
    Application = 1,
    Session = 2,
    Scene = 3,
}

/// <summary>The scope of a service: on its class, or on the type of the object that it publishes.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Interface)]
public sealed class LifetimeScopeAttribute(LifetimeScope lifetimeScope) : Attribute
{
    public LifetimeScope LifetimeScope { get; } = lifetimeScope;
}
