using System.Diagnostics;
using Orvane.Engine;

namespace Orvane.Library;

/// <summary>The life of a service: preloaded, started, stopped, and perhaps started again.</summary>
public abstract class OrvaneService : IOrvaneService
{
    private readonly Stopwatch _initializationTimeStopwatch = new();
    private readonly OrvaneDependency _orvaneDependency = new();
    private bool _servicePreloaded;
    private bool _isStarting;

    public OrvaneEventSource<float, string, IOrvaneService> OnInitialized { get; set; } = new();

    public abstract Type[] Interfaces { get; }

    public bool IsStarted { get; private set; }

    public virtual bool ShouldAutoStart { get; set; }

    /// <summary>What the working object is declared as; none where there is no such object.</summary>
    internal virtual Type? WorkingType => null;

    public bool WasPreloaded => _servicePreloaded || !PreloadSupported;

    protected virtual bool PreloadSupported => false;

    /// <summary>When set and not fulfilled, a start does nothing; the next request tries again.</summary>
    protected Func<bool>? SpawnCondition { get; set; }

    private string ServiceName => ToString()!;

    public async Task Preload()
    {
        _initializationTimeStopwatch.Start();
        await OnPreload();
        _initializationTimeStopwatch.Stop();
        _servicePreloaded = true;
    }

    public void Start()
    {
        if (!_servicePreloaded && PreloadSupported) OVL.Error((object)$"Preloaded not end before start {ServiceName}");
        if (IsStarted) OVL.Error((object)$"Service already started {ServiceName}");
        if (_isStarting) throw new InvalidOperationException($"Service already starting, possible infinite loop: {ServiceName}");
        if (SpawnCondition?.Invoke() == false) return;

        _isStarting = true;
        IsStarted = true;
        foreach (var type in Interfaces)
            if (Orl.Has(type)) throw new InvalidOperationException($"Dependency with type: {type.FullName} was in ORL before service start");

        _initializationTimeStopwatch.Start();
        try
        {
            OnStart();
            AddInterfaces();
        }
        catch
        {
            // Whoever asks next tries again: a file may have been held for a moment only.
            (_isStarting, IsStarted) = (false, false);
            throw;
        }

        _initializationTimeStopwatch.Stop();
        var seconds = (float)Math.Round((float)_initializationTimeStopwatch.Elapsed.TotalSeconds, 3);
        OnInitialized.Invoke(seconds, ServiceName, this);

        foreach (var type in Interfaces)
            if (!Orl.Has(type)) throw new InvalidOperationException($"Dependency with type: {type.FullName} was not in ORL after service start");

        _isStarting = false;
    }

    public void Stop()
    {
        if (IsStarted && SpawnCondition?.Invoke() != false)
            foreach (var type in Interfaces) Orl.Remove(type);

        OnStop();
        IsStarted = false;
        _servicePreloaded = false;
    }

    /// <summary>Nothing is left to do one frame after the stop.</summary>
    public void Dispose() { }

    protected virtual Task OnPreload() => Task.CompletedTask;

    /// <summary>Makes the working object.</summary>
    protected abstract void OnStart();

    protected abstract void AddInterfaces();

    protected abstract void OnStop();

    protected T GetConfig<T>() where T : IConfig => _orvaneDependency.GetConfig<T>();

    protected T GetDependency<T>() where T : class => _orvaneDependency.GetDependency<T>();
}

/// <summary>A service that publishes one working object, which its start step puts into <see cref="Service"/>.</summary>
public abstract class OrvaneService<T> : OrvaneService where T : class
{
    /// <summary>The working object; none while the service does not run.</summary>
    protected T? Service;

    internal override Type WorkingType => typeof(T);

    protected override void AddInterfaces()
    {
        foreach (var type in Interfaces) Orl.AddInterface(Service, type);
    }

    protected override void OnStop()
    {
        (Service as IDisposable)?.Dispose();
        if (Service is Component component && component != null) EngineObject.DestroyNow(component.Node);
        Service = null;
    }
}

/// <summary>
/// The service of a plain class that registers itself with <see cref="AutoRegister"/>. It tells its class itself, so that one
/// <c>OrvaneAutoService&lt;object&gt;</c> serves where there is only a <see cref="Type"/>: to build hundreds of generic types takes a native program 20 ms.
/// </summary>
public sealed class OrvaneAutoService<T>(Type serviceType, Type[] interfaces) : OrvaneService<T> where T : class
{
    public override Type[] Interfaces { get; } = interfaces;

    internal override Type WorkingType => serviceType;

    public override string ToString() => $"{typeof(OrvaneAutoService<>).FullName}[{serviceType}]";

    protected override void OnStart() => Service = (T)TypeFactory.Create(serviceType);
}
