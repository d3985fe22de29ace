using Orvane.Engine;

namespace Orvane.Bootstrap;

/// <summary>The one door to the services: turns classes, templates and factories into services, starts and stops them.</summary>
public interface IAppDependencySpawner
{
    void RegisterService<T>() where T : IOrvaneService, new();

    /// <summary>Publishes what the factory makes when the service starts.</summary>
    void RegisterSingleton<T>(Func<T> func, params Type[] types) where T : class;

    /// <summary>Publishes a component of the template "AppDependencies/" + its class name, after the set-up step.</summary>
    void RegisterPrefab<T>(Action<T> action, params Type[] types) where T : class;

    /// <summary>Like <see cref="RegisterPrefab{T}"/>, but made and set up in the preload pass.</summary>
    void RegisterPrefabAsync<T>(Func<T, Task> func, params Type[] types) where T : class;

    /// <inheritdoc cref="IServicesProvider.StartAll"/>
    Task SpawnThemAll(Action onPreloaded, ILoadingProgressUpdateUseCase loadingProgressUpdate, Action<string> onBeforeStartService);

    Task StopThemAll(LifetimeScope[] lifetimeScopes);

    /// <summary>Registers all classes of the game that register themselves.</summary>
    void RegisterAutoDiscoveryServices();
}

/// <inheritdoc cref="IAppDependencySpawner"/>
/// <remarks>The list of services talks to the class itself: a native program first has to build each generic method that it calls through an interface.</remarks>
public sealed class AppDependencySpawner(Node parent, IServicesProvider servicesProvider, AppDependenciesEventsCache eventsCache)
    : OrvaneObject, IAppDependencySpawner
{
    private readonly List<string> dependenciesNameInSpawnedOrder = [];

    public void RegisterService<T>() where T : IOrvaneService, new() => RegisterService(new T());

    public void RegisterSingleton<T>(Func<T> func, params Type[] types) where T : class =>
        RegisterService(new LegacyGenericOrvaneService<T>(func, types));

    public void RegisterPrefab<T>(Action<T> action, params Type[] types) where T : class =>
        RegisterService(new LegacyGenericOrvaneService<T>(action, parent, types));

    public void RegisterPrefabAsync<T>(Func<T, Task> func, params Type[] types) where T : class =>
        RegisterService(new LegacyGenericOrvaneService<T>(func, parent, types));

    public void RegisterPrefabWithSpawnCondition<T>(Action<T> action, Func<bool> spawnCondition, params Type[] types) where T : class =>
        RegisterService(new LegacyGenericOrvaneService<T>(action, spawnCondition, parent, types));

    public Task SpawnThemAll(
        Action onPreloaded, ILoadingProgressUpdateUseCase loadingProgressUpdate, Action<string> onBeforeStartService) =>
        servicesProvider.StartAll(onPreloaded, loadingProgressUpdate, onBeforeStartService);

    public Task StopThemAll(LifetimeScope[] lifetimeScopes) => servicesProvider.StopAll(lifetimeScopes);

    public void RegisterAutoDiscoveryServices()
    {
        foreach (var entry in LocalTypeRepositoryDB.Load().ServiceTypes.ImplementationCacheNames)
        {
            if (entry.FindClass() is not { } type) continue;

            var mark = entry.FindMark<AutoRegister>();
            var service = CreateService(type, mark);
            if (mark.Autostart) service.ShouldAutoStart = true;
            RegisterService(service);
        }
    }

    public void RegisterService(IOrvaneService service)
    {
        service.OnInitialized += CreateHandler<float, string, IOrvaneService>(LogAboutInitialize);
        servicesProvider.Register(service);
    }

    /// <summary>What the started services have published, oldest first.</summary>
    public List<string> GetInitializedDependenciesInOrder() => [.. dependenciesNameInSpawnedOrder];

    /// <summary>The class alone tells what it is: none of these classes may be trimmed away.</summary>
    internal IOrvaneService CreateService(Type type, AutoRegister mark)
    {
        var baseClass = type.BaseType is { IsGenericType: true } generic ? generic.GetGenericTypeDefinition() : type.BaseType;
        var isService = type.IsSubclassOf(typeof(OrvaneService));
        if (isService && mark.RegisteredTypes is not null) throw Refuse("names types, but a service class names its own");
        if (!isService && mark.PassType != AutoRegister.PreloadPass.Regular) throw Refuse("chooses a preload pass, but only a service class is preloaded");

        if (baseClass == typeof(GenericOrvaneService<>)) return (IOrvaneService)TypeFactory.Create(type, parent);
        if (isService) return (IOrvaneService)TypeFactory.Create(type);
        if (baseClass == typeof(Singleton<>))
            return (IOrvaneService)TypeFactory.Create(typeof(LegacyGenericOrvaneService<>).MakeGenericType(type), parent, mark.RegisteredTypes ?? []);
        if (baseClass != typeof(OrvaneObject)) throw Refuse($"cannot make a service of this {type.BaseType?.Name}");

        var interfaces = mark.RegisteredTypes ?? [.. TypeRepositoryBuilder.GetDirectInterfaces(type)];
        return new OrvaneAutoService<object>(type, interfaces);

        InvalidOperationException Refuse(string reason) => new($"[AutoRegister] of {type.FullName} {reason}.");
    }

    private void LogAboutInitialize(float time, string name, IOrvaneService service)
    {
        OVL.Info($"AppDependencies. Initialized name: {name} time: {time}");
        eventsCache.AddInitializationEvent(name, time);
        dependenciesNameInSpawnedOrder.AddRange(service.Interfaces.Select(type => type.Name));
    }
}
