using Orvane.Engine;

namespace Orvane.Library;

/// <summary>
/// The service of an object without a service class of its own. It starts with the session and publishes the object
/// under its class and the given types. Templates lie in "AppDependencies/", named after the class.
/// </summary>
public sealed class LegacyGenericOrvaneService<T> : GenericOrvaneService<T> where T : class
{
    private const string PATH_TO_TEMPLATES = "AppDependencies/";

    private readonly Func<Task>? _spawnAsyncAction;

    /// <summary>Publishes what the factory makes.</summary>
    public LegacyGenericOrvaneService(Func<T> factory, Type[] types)
    {
        RegisterInterfaces(types);
        SpawnAction = () => Service = factory();
    }

    public LegacyGenericOrvaneService(Action<T> initialize, Node parent, Type[] types)
    {
        RegisterInterfaces(types);
        SpawnAction = () => initialize(Service = SpawnTemplate<T>(parent));
    }

    /// <summary>Calls the public <c>Initialize()</c> of the new object if it has one.</summary>
    public LegacyGenericOrvaneService(Node parent, Type[] types) : this(InitializeByName, parent, types) { }

    /// <summary>Makes and prepares the object in the preload pass.</summary>
    public LegacyGenericOrvaneService(Func<T, Task> initialize, Node parent, Type[] types)
    {
        RegisterInterfaces(types);
        PreloadSupported = true;
        _spawnAsyncAction = () => initialize(Service = SpawnTemplate<T>(parent));
    }

    /// <summary>Starts only while the condition holds.</summary>
    public LegacyGenericOrvaneService(Action<T> initialize, Func<bool> condition, Node parent, Type[] types)
        : this(initialize, parent, types) => SpawnCondition = condition;

    public override bool ShouldAutoStart { get => true; set { } }

    protected override bool PreloadSupported { get; }

    protected override string TemplateName => PATH_TO_TEMPLATES + typeof(T).Name;

    protected override Task OnPreload() => _spawnAsyncAction?.Invoke() ?? Task.CompletedTask;

    protected override void AddInterfaces()
    {
        if (Service is null) return;

        foreach (var type in Interfaces) Orl.AddAppDependency(Service, type);
    }

    protected override void OnStop()
    {
        (Service as ISingleton)?.Reset();
        base.OnStop();
    }

    private static void InitializeByName(T service)
    {
        if (service.GetType().GetMethod("Initialize", Type.EmptyTypes) is not { } initialize) return;

        try
        {
            initialize.Invoke(service, System.Reflection.BindingFlags.DoNotWrapExceptions, binder: null, parameters: null, culture: null);
        }
        catch (Exception exception)
        {
            Console.WriteLine(exception);
            throw;
        }
    }
}
