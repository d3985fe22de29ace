using Orvane.Framework;

namespace Orvane.Bootstrap;

/// <summary>The outermost scope: registers all services and holds the session.</summary>
public sealed class ApplicationScope(Foundations foundations, bool areActivitiesEnable)
    : Scope(LifetimeScope.Application, new ReferencesTracker())
{
    /// <summary>None before the start and after the stop.</summary>
    public SessionScope? SessionScope { get; private set; }

    /// <summary>Ends with the start of the session.</summary>
    public override Task Start()
    {
        LifetimeScopeTracker.Start();
        var spawner = GetDependency<IAppDependencySpawner>();
        Services.Register(spawner);
        Services.RegisterAutoServices(spawner);
        new AppStartUseCase().Log();
        return CreateSession().Start();
    }

    public override async Task Stop()
    {
        if (SessionScope is not null)
        {
            await SessionScope.Stop();
            SessionScope.Dispose();
            SessionScope = null;
        }

        await StopInternal();
        if (!ReferencesTracker.IsCheckEnabled) return;

        ReferencesTracker.CacheTrackedReferences(LifetimeScopeTracker, GetDependency<IServicesReferencesProvider>(), LifetimeScope.Application);
        await ReferencesTracker.WaitUntilAllTrackedReferencesReleased();
    }

    public void RegisterAutoDependencies()
    {
        Services.RegisterAutoServices(GetDependency<IAppDependencySpawner>());
        CreateSession().RegisterAutoDependencies();
    }

    private SessionScope CreateSession() => SessionScope = new SessionScope(foundations.DependenciesHolder, areActivitiesEnable);
}
