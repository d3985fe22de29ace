namespace Orvane.Library;

/// <summary>
/// The root of all application logic that is not a scene object. Its subscriptions and its asynchronous work end with
/// it, its <see cref="Inject"/> fields are filled before the constructors of derived classes run.
/// </summary>
/// <remarks>
/// Make event sources in initialisers, not in constructors: analytics look for them before any constructor runs.
/// An object belongs to the lifetime scope in which it is made. What a long-lived object makes later goes inside
/// <see cref="UsingObjectScope(Action)"/>, or it lands in the scope of the open scene.
/// </remarks>
public abstract class OrvaneObject : ITrackable, IDisposable, IEventHandlerProvider
{
    private static IOrvaneInitializer? _orvaneInitializer;
    private static ILifetimeScopeProvider? _lifetimeScopeProvider;

    private readonly EventsHandler _eventsHandler = new();
    private IOrvaneAsync? _orvaneAsync;
    private readonly bool _isTracked;
    private OVLObject? _ovlObject;
    private readonly LifetimeScope _objectLifetimeScope;
    private bool _isDisposed;
    private bool _shouldBeDisposed = true;

    protected OrvaneObject()
    {
        if (_orvaneInitializer is not null)
        {
            _isTracked = true;
            _orvaneInitializer.OnCreate(this);
        }

        _objectLifetimeScope = _lifetimeScopeProvider?.CurrentScope ?? LifetimeScope.Editor;
    }

    protected IOrvaneAsync Async => _orvaneAsync ??= new OrvaneAsync(this);

    protected OVLObject OVL => _ovlObject ??= new OVLObject(this);

    public static void RegisterInitializer(IOrvaneInitializer? initializer) => _orvaneInitializer = initializer;

    public static void RegisterObjectsLifetimeScopeProvider(ILifetimeScopeProvider? provider) =>
        _lifetimeScopeProvider = provider;

    public virtual void Dispose()
    {
        if (!_shouldBeDisposed || _isDisposed) return;

        _isDisposed = true;
        OnDispose();
    }

    /// <summary>Makes <see cref="Dispose"/> do nothing, for objects that others share.</summary>
    public void SuppressDispose() => _shouldBeDisposed = false;

    public void ResumeDispose() => _shouldBeDisposed = true;

    public virtual EventSink CreateHandler(Action action, HandlersReleaseTrigger? releaseTrigger = null) =>
        _eventsHandler.Create(action, releaseTrigger);

    public virtual EventSink<T> CreateHandler<T>(Action<T> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        _eventsHandler.Create(action, releaseTrigger);

    public virtual EventSink<T1, T2> CreateHandler<T1, T2>(
        Action<T1, T2> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        _eventsHandler.Create(action, releaseTrigger);

    public EventSink<T1, T2, T3> CreateHandler<T1, T2, T3>(
        Action<T1, T2, T3> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        _eventsHandler.Create(action, releaseTrigger);

    public EventSink<T1, T2, T3, T4> CreateHandler<T1, T2, T3, T4>(
        Action<T1, T2, T3, T4> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        _eventsHandler.Create(action, releaseTrigger);

    public EventSink<T1, T2, T3, T4, T5> CreateHandler<T1, T2, T3, T4, T5>(
        Action<T1, T2, T3, T4, T5> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        _eventsHandler.Create(action, releaseTrigger);

    public EventSink<T1, T2, T3, T4, T5, T6> CreateHandler<T1, T2, T3, T4, T5, T6>(
        Action<T1, T2, T3, T4, T5, T6> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        _eventsHandler.Create(action, releaseTrigger);

    /// <summary>Passes an event on to one of this object.</summary>
    public EventSink CreateHandler(OrvaneEventSource source, HandlersReleaseTrigger? releaseTrigger = null) =>
        CreateHandler(source.Invoke, releaseTrigger);

    public EventSink<T> CreateHandler<T>(OrvaneEventSource<T> source, HandlersReleaseTrigger? releaseTrigger = null) =>
        _eventsHandler.Create<T>(source.Invoke, releaseTrigger);

    public EventSink<T1, T2> CreateHandler<T1, T2>(
        OrvaneEventSource<T1, T2> source, HandlersReleaseTrigger? releaseTrigger = null) =>
        _eventsHandler.Create<T1, T2>(source.Invoke, releaseTrigger);

    public EventSink<T1, T2, T3> CreateHandler<T1, T2, T3>(
        OrvaneEventSource<T1, T2, T3> source, HandlersReleaseTrigger? releaseTrigger = null) =>
        _eventsHandler.Create<T1, T2, T3>(source.Invoke, releaseTrigger);

    public EventSink<T1, T2, T3, T4> CreateHandler<T1, T2, T3, T4>(
        OrvaneEventSource<T1, T2, T3, T4> source, HandlersReleaseTrigger? releaseTrigger = null) =>
        _eventsHandler.Create<T1, T2, T3, T4>(source.Invoke, releaseTrigger);

    public EventSink<T1, T2, T3, T4, T5> CreateHandler<T1, T2, T3, T4, T5>(
        OrvaneEventSource<T1, T2, T3, T4, T5> source, HandlersReleaseTrigger? releaseTrigger = null) =>
        _eventsHandler.Create<T1, T2, T3, T4, T5>(source.Invoke, releaseTrigger);

    public EventSink<T1, T2, T3, T4, T5, T6> CreateHandler<T1, T2, T3, T4, T5, T6>(
        OrvaneEventSource<T1, T2, T3, T4, T5, T6> source, HandlersReleaseTrigger? releaseTrigger = null) =>
        _eventsHandler.Create<T1, T2, T3, T4, T5, T6>(source.Invoke, releaseTrigger);

    public EventSink<T1, T2, T3, T4, T5, T6, T7> CreateHandler<T1, T2, T3, T4, T5, T6, T7>(
        OrvaneEventSource<T1, T2, T3, T4, T5, T6, T7> source, HandlersReleaseTrigger? releaseTrigger = null) =>
        _eventsHandler.Create<T1, T2, T3, T4, T5, T6, T7>(source.Invoke, releaseTrigger);

    /// <summary>Watches any event; to be registered with <see cref="OrvaneEventSourceBase.RegisterHandler"/>.</summary>
    public EventSinkBase CreateGenericHandler(Action<IReadOnlyList<object?>> action) => _eventsHandler.Create(action);

    /// <summary>An event that comes while the function still runs is left out.</summary>
    public EventSink CreateAsyncHandler(Func<Task> func, HandlersReleaseTrigger? releaseTrigger = null) =>
        CreateHandler(() => { Async.Run(func); }, releaseTrigger);

    /// <summary>Each event starts a run of its own.</summary>
    public EventSink<T1> CreateAsyncHandler<T1>(Func<T1, Task> func, HandlersReleaseTrigger? releaseTrigger = null) =>
        CreateHandler<T1>(value => { Async.Run(() => func(value)); }, releaseTrigger);

    protected T GetDependency<T>() where T : class => Initializer.GetDependency<T>();

    protected T CreateUseCase<T>() where T : class => Initializer.CreateUseCase<T>();

    protected T CreateComponent<T>() where T : class => Initializer.CreateComponent<T>();

    /// <summary>What the action makes lives as long as this object may.</summary>
    protected void UsingObjectScope(Action action)
    {
        using (ScopeProvider.EnterScope(_objectLifetimeScope)) action();
    }

    /// <inheritdoc cref="UsingObjectScope(Action)"/>
    protected T UsingObjectScope<T>(Func<T> function)
    {
        using (ScopeProvider.EnterScope(_objectLifetimeScope)) return function();
    }

    /// <summary>Ends all subscriptions; the object stays usable.</summary>
    protected void ReleaseAllHandlers() => _eventsHandler.ReleaseAll();

    /// <summary>Gives back what the object holds. Runs once; call the base last or first, but call it.</summary>
    protected virtual void OnDispose()
    {
        _eventsHandler.ReleaseAll();
        _orvaneAsync?.CancelAll();
        if (_isTracked)
        {
            if (_orvaneInitializer is null)
                throw new NullReferenceException($"_orvaneInitializer is null for object: {GetType().Name}");
            _orvaneInitializer.OnDispose(this);
        }

        _ovlObject = null;
        _orvaneAsync = null;
    }

    private static IOrvaneInitializer Initializer =>
        _orvaneInitializer ?? throw new NullReferenceException("No initializer is installed.");

    private static ILifetimeScopeProvider ScopeProvider =>
        _lifetimeScopeProvider ?? throw new NullReferenceException("No lifetime scope provider is installed.");
}
