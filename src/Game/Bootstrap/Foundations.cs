using System.Globalization;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Bootstrap;

/// <summary>What every object and service of the application is tied into. Made first, taken down last.</summary>
public sealed class Foundations : ScopeDependency
{
    internal const int TargetFrameRate = 60;

    /// <summary>The node below which all services of templates live.</summary>
    public Node DependenciesHolder { get; private set; } = null!;

    /// <summary>None before the start and after the stop.</summary>
    public AppDependencySpawner? Spawner { get; private set; }

    /// <summary>Makes the marked events of a new object reach analytics.</summary>
    public Action<Type, object> RegisterEventsAction { get; private set; } = null!;

    /// <summary>Begins to read what the application starts with. The first picture can be drawn meanwhile.</summary>
    public static void ReadAhead()
    {
        Assets.ReadAhead<OrvaneObjectRepository>(OrvaneObjectRepository.AssetName);
        Assets.ReadAhead<LocalTypeRepositoryDB>(LocalTypeRepositoryDB.AssetName);
    }

    public void Start()
    {
        OVL.Info("Application started initializing all dependencies!");
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture =
            CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;
        GameTime.TargetFrameRate = TargetFrameRate;
        DependenciesHolder = new Node("ServicesHolder");

        StaticInstance<CachedAnalytics>.Initialize(new CachedAnalytics());
        StaticInstance<CachedCrashReporter>.Initialize(new CachedCrashReporter());
        var repository = OrvaneObjectRepository.Load();
        var analyticsLogger = new AnalyticsLogger(CachedAnalytics.Instance!);
        RegisterEventsAction = new AnalyticsRegistration(analyticsLogger, repository).Register;

        Orl.Initialize();
        var servicesProvider = new ServicesProvider(StartLifetimeScope(repository));
        AddDependency<IServicesReferencesProvider>(servicesProvider);
        var eventsCache = new AppDependenciesEventsCache();
        AddDependency<IAppDependenciesEventsCache>(eventsCache);
        Spawner = new AppDependencySpawner(DependenciesHolder, servicesProvider, eventsCache);
        AddDependency<IAppDependencySpawner>(Spawner);
        Orl.SetServiceProvider(servicesProvider);
        AddDependency<IAnalyticsLogger>(analyticsLogger);
    }

    public void Stop()
    {
        if (Spawner is null) return;

        // Published objects cannot be disposed: it is withdrawn first.
        RemoveDependency(typeof(IAppDependencySpawner));
        Spawner.Dispose();
        Spawner = null;
        RemoveDependency(typeof(IAppDependenciesEventsCache));
        RemoveDependency(typeof(IServicesReferencesProvider));
        RemoveDependency(typeof(ITracker));
        RemoveDependency(typeof(ILifetimeScopeTrackerProvider));
        RemoveDependency(typeof(ILifetimeScopeProvider));
        Install(null, null);
        // Whoever asks before the next start begins nothing anew.
        Orl.SetServiceProvider(null);
        Orl.ClearContainer();
        StaticInstances.ResetAll();
        DependenciesHolder.SafeDestroy();
    }

    private ILifetimeScopeProvider StartLifetimeScope(OrvaneObjectRepository repository)
    {
        var manager = new LifetimeScopesManager();
        Install(new OrvaneInitializer(manager, new DependenciesInjector(repository), new AutoDisposer(repository), RegisterEventsAction), manager);
        AddDependency<ILifetimeScopeProvider>(manager);
        AddDependency<ILifetimeScopeTrackerProvider>(manager);
        AddDependency<ITracker>(manager);
        return manager;
    }

    private static void Install(IOrvaneInitializer? initializer, ILifetimeScopeProvider? scopes)
    {
        OrvaneSceneObject.RegisterObjectsLifetimeScopeProvider(scopes);
        OrvaneSceneObject.RegisterInitializer(initializer);
        OrvaneObject.RegisterObjectsLifetimeScopeProvider(scopes);
        OrvaneObject.RegisterInitializer(initializer);
    }
}
