namespace Orvane.Library;

/// <summary>A scene object with a static accessor. It announces itself when it wakes; a second copy destroys itself.</summary>
public abstract class Singleton<T> : OrvaneSceneObject, ISingleton where T : OrvaneSceneObject
{
    public static T? Instance => StaticInstance<T>.Instance;

    public static bool IsAlive => StaticInstance<T>.IsAlive;

    public virtual void Reset() => StaticInstance<T>.ResetStatic();

    protected static TConfig GetConfig<TConfig>() where TConfig : IConfig => StaticInstance<T>.GetConfig<TConfig>();

    protected override void OnWake()
    {
        base.OnWake();
        if (StaticInstance<T>.IsInitialized)
        {
            OVL.Error($"Trying to create second instance of {Name} - destroying second Object");
            Destroy(Node);
            return;
        }

        StaticInstance<T>.Initialize(Get<T>());
        if (this is not T) OVL.Error("Error type");
    }
}

/// <summary>A plain object that is found in the service locator under its own class.</summary>
public abstract class SingletonInOrl<T> : OrvaneObject where T : class, new()
{
    /// <summary>Starts the service that provides the object.</summary>
    public static T? Instance => Orl.Get<T>();

    public static bool IsAlive => Orl.Has(typeof(T));
}

/// <summary>A dependency that is looked up when it is first used.</summary>
public sealed class LazyInject<T> : IDisposable where T : class, IDisposable
{
    private T? _value;

    public T? Get() => _value ??= Orl.Get<T>();

    public void Dispose() => _value?.Dispose();
}
