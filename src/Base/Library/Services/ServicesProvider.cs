using System.Reflection;
using Orvane.Engine;

namespace Orvane.Library;

public interface IServicesReferencesProvider
{
    /// <summary>What the running services of these scopes have published.</summary>
    List<WeakReference> GetReferences(LifetimeScope[] lifetimeContexts);
}

/// <inheritdoc cref="IServicesProvider"/>
public sealed class ServicesProvider(ILifetimeScopeProvider lifetimeScopeProvider) : IServicesProvider, IServicesReferencesProvider
{
    private readonly List<IOrvaneService> _registered = [];
    private readonly List<RunningService> _running = [];
    private readonly Dictionary<Type, IOrvaneService> _map = [];
    private Action<string>? _onBeforeStartService;
    private CancellationTokenSource _starting = new();

    public void Register(IOrvaneService service)
    {
        ArgumentNullException.ThrowIfNull(service.Interfaces);
        if (service.Interfaces.Length == 0) throw new ServiceHasNoInterfacesException(service);

        foreach (var type in service.Interfaces)
            if (!_map.TryAdd(type, service)) throw new TypeIsAlreadyMappedWithOtherServiceException(type, service, _map[type]);
        _registered.Add(service);
    }

    public IOrvaneService? Find(Type type) => _map.GetValueOrDefault(type);

    public async Task StartAll(
        Action onPreloaded, ILoadingProgressUpdateUseCase loadingProgressUpdate, Action<string> onBeforeStartService)
    {
        var stopped = _starting.Token;
        var passes = _registered.ToLookup(PassOf);
        await Preload(passes[AutoRegister.PreloadPass.Config], stopped);
        await UnlessStopped(loadingProgressUpdate.UpdateProgressOnConfigPreloaded(), stopped);
        await Preload(passes[AutoRegister.PreloadPass.Regular], stopped);
        await UnlessStopped(loadingProgressUpdate.UpdateProgressOnServicesPreloaded(), stopped);
        onPreloaded();

        _onBeforeStartService = onBeforeStartService;
        var total = _registered.Count(IsToStart);
        var started = 0;
        foreach (var service in _registered)
        {
            // The start of an earlier service may have asked for this one.
            if (!IsToStart(service)) continue;

            StartInItsScope(service);
            started++;
            await UnlessStopped(Waits.Breath(), stopped);
            await UnlessStopped(loadingProgressUpdate.UpdateInitializationProgressOnPartOfServicesStarted((float)started / total), stopped);
        }

        await UnlessStopped(loadingProgressUpdate.UpdateProgressOnServicesStarted(), stopped);
        _onBeforeStartService = null;

        static bool IsToStart(IOrvaneService service) => !service.IsStarted && service.ShouldAutoStart;
    }

    public async Task StopAll(LifetimeScope[] lifetimeContexts)
    {
        _starting.Cancel();
        _starting = new CancellationTokenSource();
        var services = RunningIn(lifetimeContexts).Select(running => running.Service).Reverse().ToList();
        // Those that nobody has asked for may hold what their preload has made.
        services.AddRange(_registered.Where(service => !service.IsStarted && lifetimeContexts.Contains(ScopeOf(service))));
        foreach (var service in services) service.Stop();
        await Waits.NextFrame();
        foreach (var service in services) service.Dispose();
        _running.RemoveAll(running => lifetimeContexts.Contains(running.LifetimeScope));
    }

    public void StartService(IOrvaneService service)
    {
        if (service.Interfaces is [var first, ..]) _onBeforeStartService?.Invoke(first.Name);
        StartInItsScope(service);
    }

    public IReadOnlyList<RunningService> GetRunningServices() => [.. _running];

    public List<WeakReference> GetReferences(LifetimeScope[] lifetimeContexts) =>
    [
        .. RunningIn(lifetimeContexts)
            .SelectMany(running => running.Service.Interfaces)
            .Where(Orl.Has)
            .Select(type => new WeakReference(Orl.Get(type))),
    ];

    private IEnumerable<RunningService> RunningIn(LifetimeScope[] scopes) =>
        _running.Where(running => scopes.Contains(running.LifetimeScope));

    private async Task Preload(IEnumerable<IOrvaneService> services, CancellationToken stopped)
    {
        List<Task> preloads = [];
        foreach (var service in services)
        {
            preloads.Add(service.Preload());
            await UnlessStopped(Waits.Breath(), stopped);
        }

        while (preloads.Count > 0)
        {
            // The first failure ends the pass, however long the others still wait.
            var ended = Task.WhenAny(preloads);
            await UnlessStopped(ended, stopped);
            await ended.Result;
            preloads.Remove(ended.Result);
        }
    }

    // Whoever stops does not wait for ever for a start that hangs: it ends then. What it went on with would find nothing preloaded.
    private static async Task UnlessStopped(Task step, CancellationToken stopped)
    {
        await step.WithCancellation(stopped);
        stopped.ThrowIfCancellationRequested();
    }

    private void StartInItsScope(IOrvaneService service)
    {
        if (!_registered.Contains(service)) throw new ServiceIsNotRegisterException(service);

        var scope = ScopeOf(service);
        using (lifetimeScopeProvider.EnterScope(scope))
        {
            service.Start();
            if (service.IsStarted) _running.Add(new RunningService(service, scope, DateTime.UtcNow));
        }
    }

    private static AutoRegister.PreloadPass PassOf(IOrvaneService service) =>
        service.GetType().GetCustomAttribute<AutoRegister>()?.PassType ?? AutoRegister.PreloadPass.Regular;

    /// <summary>The mark on the service, else the one on the declared type of its working object.</summary>
    private static LifetimeScope ScopeOf(IOrvaneService service)
    {
        var mark = service.GetType().GetCustomAttribute<LifetimeScopeAttribute>()
            ?? (service as OrvaneService)?.WorkingType?.GetCustomAttribute<LifetimeScopeAttribute>();
        return mark?.LifetimeScope ?? LifetimeScope.Session;
    }
}

public sealed class ServiceHasNoInterfacesException(IOrvaneService service)
    : InvalidOperationException($"Service: {service} has not defined interfaces");

public sealed class TypeIsAlreadyMappedWithOtherServiceException(Type type, IOrvaneService service, IOrvaneService holder)
    : ArgumentException($"The type {type.FullName} from service {service} is already mapped with service {holder}");

public sealed class ServiceIsNotRegisterException(IOrvaneService service)
    : ArgumentException($"Service {service} is not register yet!");
