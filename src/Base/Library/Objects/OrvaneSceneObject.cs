using Orvane.Engine;

namespace Orvane.Library;

/// <summary>
/// What <see cref="OrvaneObject"/> is to plain objects, for components of scene nodes: views, popups, scene controllers.
/// It begins when the component wakes and ends with it, or earlier with <see cref="Dispose"/>.
/// </summary>
public abstract class OrvaneSceneObject : Behaviour, ITrackable, IDisposable, IEventHandlerProvider
{
    private static IOrvaneInitializer? _orvaneInitializer;
    private static ILifetimeScopeProvider? _lifetimeScopeProvider;

    private EventsHandler? _eventsHandler;
    private OrvaneAsync? _orvaneAsync;
    private OVLObject? _ovlObject;
    private bool _isInitialized;
    private bool _isReleasing;
    private bool _isDisposed;
    private LifetimeScope _objectLifetimeScope;
    private bool _shouldBeDisposed = true;

    protected OrvaneAsync Async => _orvaneAsync ??= new OrvaneAsync(this);

    protected OVLObject OVL => _ovlObject ??= new OVLObject(this);

    private EventsHandler EventsHandler => _eventsHandler ??= new EventsHandler();

    public static void RegisterInitializer(IOrvaneInitializer? initializer) => _orvaneInitializer = initializer;

    public static void RegisterObjectsLifetimeScopeProvider(ILifetimeScopeProvider? provider) =>
        _lifetimeScopeProvider = provider;

    /// <summary>Releases what the object holds; its node stays.</summary>
    public virtual void Dispose()
    {
        if (_shouldBeDisposed) Release();
    }

    /// <inheritdoc cref="OrvaneObject.SuppressDispose"/>
    public void SuppressDispose() => _shouldBeDisposed = false;

    public void ResumeDispose() => _shouldBeDisposed = true;

    public virtual EventSink CreateHandler(Action action, HandlersReleaseTrigger? releaseTrigger = null) =>
        EventsHandler.Create(action, releaseTrigger);

    public virtual EventSink<T> CreateHandler<T>(Action<T> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        EventsHandler.Create(action, releaseTrigger);

    public virtual EventSink<T1, T2> CreateHandler<T1, T2>(
        Action<T1, T2> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        EventsHandler.Create(action, releaseTrigger);

    protected EventSink<T1, T2, T3> CreateHandler<T1, T2, T3>(
        Action<T1, T2, T3> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        EventsHandler.Create(action, releaseTrigger);

    protected EventSink<T1, T2, T3, T4> CreateHandler<T1, T2, T3, T4>(
        Action<T1, T2, T3, T4> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        EventsHandler.Create(action, releaseTrigger);

    /// <inheritdoc cref="OrvaneObject.CreateHandler(OrvaneEventSource, HandlersReleaseTrigger)"/>
    public EventSink CreateHandler(OrvaneEventSource source) => CreateHandler(source.Invoke);

    /// <summary>Hears events whose one argument is a list of objects.</summary>
    public EventSink<IReadOnlyList<object?>> CreateGenericHandler(
        Action<IReadOnlyList<object?>> action, HandlersReleaseTrigger? releaseTrigger = null) =>
        CreateHandler<IReadOnlyList<object?>>(action, releaseTrigger);

    /// <inheritdoc cref="OrvaneObject.CreateAsyncHandler(Func{Task}, HandlersReleaseTrigger)"/>
    public EventSink CreateAsyncHandler(Func<Task> func) => CreateHandler(() => { Async.Run(func); });

    /// <summary>Begins the object before its component wakes, for those that are needed earlier.</summary>
    protected void Initialize()
    {
        if (_orvaneInitializer is null || _isInitialized) return;

        _isInitialized = true;
        // Disposed before it woke, as the tiles of a page that nobody has opened: it lives after all, and ends with its node.
        _isDisposed = false;
        using (EnterScopeOfWhole())
        {
            _objectLifetimeScope = _lifetimeScopeProvider?.CurrentScope ?? LifetimeScope.Editor;
            _orvaneInitializer.OnCreate(this);
        }
    }

    protected override void OnWake() => Initialize();

    protected override void OnDestroyed()
    {
        _shouldBeDisposed = true;
        Release();
    }

    protected T GetDependency<T>() where T : class => Initializer.GetDependency<T>();

    protected T CreateUseCase<T>() where T : class => Initializer.CreateUseCase<T>();

    protected T CreateComponent<T>() where T : class => Initializer.CreateComponent<T>();

    /// <inheritdoc cref="OrvaneObject.UsingObjectScope(Action)"/>
    protected void UsingObjectScope(Action action)
    {
        using (ScopeProvider.EnterScope(_objectLifetimeScope)) action();
    }

    /// <inheritdoc cref="OrvaneObject.UsingObjectScope(Action)"/>
    protected T UsingObjectScope<T>(Func<T> function)
    {
        using (ScopeProvider.EnterScope(_objectLifetimeScope)) return function();
    }

    /// <inheritdoc cref="OrvaneObject.ReleaseAllHandlers"/>
    protected void ReleaseAllHandlers() => _eventsHandler?.ReleaseAll();

    /// <inheritdoc cref="OrvaneObject.OnDispose"/>
    protected virtual void OnDispose()
    {
        _eventsHandler?.ReleaseAll();
        _orvaneAsync?.CancelAll();
        if (_isInitialized) Initializer.OnDispose(this);
        _ovlObject = null;
        _orvaneAsync = null;
        _isDisposed = true;
    }

    private static IOrvaneInitializer Initializer =>
        _orvaneInitializer ?? throw new NullReferenceException("No initializer is installed.");

    private static ILifetimeScopeProvider ScopeProvider =>
        _lifetimeScopeProvider ?? throw new NullReferenceException("No lifetime scope provider is installed.");

    /// <summary>
    /// A part that is shown late, such as a tick in a popup, ends with the whole that it is a part of. The scene that is open at
    /// that moment may end earlier.
    /// </summary>
    private ScopeHandler? EnterScopeOfWhole()
    {
        if (_lifetimeScopeProvider is not { } scopes) return null;

        for (var node = Node.Parent; node != null; node = node.Parent)
            if (node.Get<OrvaneSceneObject>() is { _isInitialized: true } whole)
                return whole._objectLifetimeScope < scopes.CurrentScope ? scopes.EnterScope(whole._objectLifetimeScope) : null;
        return null;
    }

    // The release may come back here: it can destroy the node at once, or dispose an object that disposes this one.
    private void Release()
    {
        if (_isDisposed || _isReleasing) return;

        _isReleasing = true;
        try
        {
            OnDispose();
        }
        finally
        {
            _isReleasing = false;
        }
    }
}
