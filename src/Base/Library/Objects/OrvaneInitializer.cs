namespace Orvane.Library;

/// <summary>The initializer of the application: analytics, tracking in the current lifetime scope, injection.</summary>
public class OrvaneInitializer(
    ITracker tracker, IDependencyInjector injector, IAutoDisposer autoDisposer, Action<Type, object> registerEventsAction)
    : IOrvaneInitializer
{
    public virtual void OnCreate(object orvaneObject)
    {
        registerEventsAction(orvaneObject.GetType(), orvaneObject);
        tracker.RegisterObject((ITrackable)orvaneObject);
        injector.InjectDependencies(orvaneObject);
    }

    public virtual T GetDependency<T>() where T : class => injector.GetDependency<T>();

    public virtual T CreateUseCase<T>() where T : class => injector.CreateUseCase<T>();

    public virtual T CreateComponent<T>() where T : class => injector.CreateComponent<T>();

    public virtual void OnDispose(object orvaneObject)
    {
        autoDisposer.DisposeAutoObjects(orvaneObject);
        tracker.UnregisterObject((ITrackable)orvaneObject);
    }
}

/// <summary>An initializer for settings without services, such as tools and tests.</summary>
public sealed class CustomInitializer(Action<object> onCreate, Action<object> onDispose) : IOrvaneInitializer
{
    public void OnCreate(object orvaneObject) => onCreate(orvaneObject);

    public void OnDispose(object orvaneObject) => onDispose(orvaneObject);

    public T GetDependency<T>() where T : class => null!;

    public T CreateUseCase<T>() where T : class => null!;

    public T CreateComponent<T>() where T : class => null!;
}
