namespace Orvane.Bootstrap;

/// <summary>Lives from just before the load of a scene until that scene has been unloaded.</summary>
public sealed class SceneScope() : Scope(LifetimeScope.Scene, new ReferencesTracker())
{
    public override Task Start()
    {
        LifetimeScopeTracker.Start();
        return Task.CompletedTask;
    }

    public override Task Stop() => StopInternal();
}
