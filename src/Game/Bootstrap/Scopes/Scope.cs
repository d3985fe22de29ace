namespace Orvane.Bootstrap;

/// <summary>Publishes and withdraws what the start-up itself provides.</summary>
public class ScopeDependency : OrvaneObject
{
    protected static void AddDependency<T>(T dependency) where T : class => Orl.AddInterface(dependency);

    protected static void RemoveDependency(Type type) => Orl.Remove(type);
}

/// <summary>One of the nested lives of the application. What is made while it is the innermost one ends with it.</summary>
public abstract class Scope : ScopeDependency
{
    protected Scope(LifetimeScope lifetimeScope, ReferencesTracker referencesTracker)
    {
        LifetimeScope = lifetimeScope;
        ReferencesTracker = referencesTracker;
        LifetimeScopeTracker = GetDependency<ILifetimeScopeTrackerProvider>().GetLifetimeScopeTracker(lifetimeScope);
    }

    public LifetimeScope LifetimeScope { get; }
    public ILifetimeScopeTracker LifetimeScopeTracker { get; }
    public ReferencesTracker ReferencesTracker { get; }

    public abstract Task Start();

    public abstract Task Stop();

    /// <summary>Stops the services of the scope and leaves it. Fails while an object that was made in it is still in use.</summary>
    protected async Task StopInternal()
    {
        await GetDependency<IAppDependencySpawner>().StopThemAll([LifetimeScope]);
        try
        {
            LifetimeScopeTracker.VerifyIsDisposed();
        }
        finally
        {
            LifetimeScopeTracker.Stop();
        }
    }
}
