namespace Orvane.Library;

public interface ISingleton
{
    /// <summary>Called when the service behind the object stops.</summary>
    void Reset();
}

/// <summary>
/// A plain object with a static accessor. The first look starts the service that makes it; its constructor, or its
/// maker, calls <see cref="Initialize"/>.
/// </summary>
public class StaticInstance<T> : OrvaneObject, ISingleton where T : class
{
    private static T? _instance;
    private static bool _initialized;

    public static T? Instance
    {
        get
        {
            if (!_initialized) Orl.Get<T>();
            return _instance;
        }
    }

    public static bool IsAlive => _instance is not null;

    public static bool IsInitialized => _initialized;

    public static void Initialize(T? instance)
    {
        _instance = instance;
        _initialized = true;
        StaticInstances.Resets.Add(ResetStatic);
    }

    public static void ResetStatic()
    {
        _instance = null;
        _initialized = false;
    }

    public static TConfig GetConfig<TConfig>() where TConfig : IConfig => new OrvaneDependency().GetConfig<TConfig>();

    public void Reset() => ResetStatic();
}

/// <summary>All static accessors that were given an object: none of them outlives its game.</summary>
public static class StaticInstances
{
    internal static readonly HashSet<Action> Resets = [];

    public static void ResetAll()
    {
        foreach (var reset in Resets) reset();
        Resets.Clear();
    }
}
