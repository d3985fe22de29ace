using Orvane.Engine;

namespace Orvane.Library;

/// <summary>
/// The service locator. Asking for an interface that is not published yet starts the service that provides it, inside
/// the call; the answer is none when nobody does.
/// </summary>
/// <remarks>
/// Publishing switches off the disposal of base objects, so that a consumer cannot dispose what others share. Publish
/// nothing else that is disposable: the first consumer that injects it would take it down.
/// </remarks>
public static class Orl
{
    private const float PreloadCallInterval = 0.1f;
    private static DependenciesContainer _dependenciesContainer = new();
    private static IServicesProvider? _servicesProvider;

    public static void Initialize() => _dependenciesContainer = new DependenciesContainer();

    public static void SetServiceProvider(IServicesProvider? servicesProvider) => _servicesProvider = servicesProvider;

    public static IServicesProvider? GetServiceProvider() => _servicesProvider;

    /// <summary>All that is published, for diagnostics.</summary>
    public static IEnumerator<KeyValuePair<Type, object>> GetDependenciesContainer() => _dependenciesContainer.GetDependencies();

    public static T? Get<T>() where T : class => (T?)Get(typeof(T));

    public static object? Get(Type type)
    {
        if (_dependenciesContainer.Get(type) is { } instance) return instance;
        if (_servicesProvider?.Find(type) is not { } service) return null;

        _servicesProvider.StartService(service);
        return _dependenciesContainer.Get(type);
    }

    /// <summary>Waits until the service that provides the type has preloaded.</summary>
    public static async Task<T?> GetAsync<T>() where T : class
    {
        if (_dependenciesContainer.Get(typeof(T)) is T instance) return instance;
        if (_servicesProvider?.Find(typeof(T)) is not { } service) return null;

        while (!service.WasPreloaded)
        {
            OVL.Debug($"Waiting for {typeof(T).FullName}");
            // No longer than it takes: the catalogue's download begins behind this, and the menu behind that.
            var nextCall = GameTime.Now + PreloadCallInterval;
            await Waits.Until(() => service.WasPreloaded || GameTime.Now >= nextCall);
        }

        if (!service.IsStarted) _servicesProvider.StartService(service);
        return (T?)_dependenciesContainer.Get(typeof(T));
    }

    /// <summary>Never starts anything.</summary>
    public static bool Has(Type type) => _dependenciesContainer.Has(type);

    public static bool Has(object instance) => _dependenciesContainer.Has(instance);

    public static void AddInterface<T>(T instance) where T : class => AddInterface(instance, typeof(T));

    public static void AddInterface(object? instance, Type type)
    {
        if (!type.IsInterface) throw new DependencyIsNotInterfaceException(type);

        AddAppDependency(instance, type);
    }

    public static void AddSpecificClass<T>(T instance) where T : class
    {
        if (!typeof(T).IsClass) throw new DependencyIsNotClassException(typeof(T));

        AddAppDependency(instance, typeof(T));
    }

    /// <summary>Publishes under an interface or a class.</summary>
    public static void AddAppDependency(object? instance, Type type)
    {
        _dependenciesContainer.Add(instance, type);
        if (instance is OrvaneObject orvaneObject) orvaneObject.SuppressDispose();
        if (instance is OrvaneSceneObject sceneObject) sceneObject.SuppressDispose();
    }

    /// <summary>Withdraws an entry. Its instance can be disposed from then on, even if it has other entries.</summary>
    public static void Remove(Type type)
    {
        var instance = Get(type);
        _dependenciesContainer.Remove(type);
        if (instance is OrvaneObject orvaneObject) orvaneObject.ResumeDispose();
        if (instance is OrvaneSceneObject sceneObject) sceneObject.ResumeDispose();
    }

    /// <summary>Forgets everything in an editor run; elsewhere it does nothing.</summary>
    public static void ClearContainer()
    {
        if (Device.IsEditor) _dependenciesContainer.Clear();
    }
}
