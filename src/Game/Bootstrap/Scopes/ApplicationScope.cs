using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Bootstrap;

/// <summary>The outermost scope: registers all services and holds the session.</summary>
public sealed class ApplicationScope(Foundations foundations, bool areActivitiesEnable)
    : Scope(LifetimeScope.Application, new ReferencesTracker())
{
    private Task registering = Task.CompletedTask;

    /// <summary>None before the start and after the stop.</summary>
    public SessionScope? SessionScope { get; private set; }

    /// <summary>Ends with the start of the session.</summary>
    public override async Task Start()
    {
        await (registering = Register());
        await CreateSession().Start();
    }

    public override async Task Stop()
    {
        await Async.WaitUntil(() => registering.IsCompleted);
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
        Services.RegisterAutoServices(foundations.Spawner!);
        CreateSession().RegisterAutoDependencies();
    }

    private async Task Register()
    {
        LifetimeScopeTracker.Start();
        var spawner = foundations.Spawner!;
        Services.Register(spawner);
        await Waits.Breath();
        Services.RegisterAutoServices(spawner);
        new AppStartUseCase().Log();
        // All this fills a frame, as does what the session registers: the window answers in between.
        await Waits.NextFrameAtOnce();
    }

    private SessionScope CreateSession() => SessionScope = new SessionScope(foundations.DependenciesHolder, areActivitiesEnable);
}
