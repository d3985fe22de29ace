/*
 * Turns the build's lists of callbacks into flags that behaviours of one class share. Behaviour's
 * constructor calls Of with the runtime type; the first request walks the class chain, and later
 * ones get the stored, read-only result.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Orvane.Engine;

/// <summary>Which callbacks a behaviour class really overrides, found once a class.</summary>
internal sealed class BehaviourKind
{
    private static readonly ConcurrentDictionary<Type, BehaviourKind> Known = new();

    public int Order { get; }
    public bool Starts { get; }
    public bool StepsPhysics { get; }
    public bool Updates { get; }
    public bool UpdatesLate { get; }
    public bool LaysOut { get; }
    public bool WatchesSize { get; }
    public bool WatchesFocus { get; }
    public bool WatchesPause { get; }

    private BehaviourKind(Type type)
    {
        HashSet<string> overridden = [];
        // Base classes count too: if A lists OnUpdate and its subclass B lists OnStart, B gets
        // both flags.
        for (var current = type; current != typeof(Behaviour); current = current.BaseType!)
        {
            var listed = ListedClass.Of(current) ?? throw new InvalidOperationException($"The build has not listed {current}, so that nobody would call it: its project has to import BuildAssets.targets.");
            overridden.UnionWith(listed.Callbacks);
        }

        // A name that differs from the listed one leaves its flag false without an error.
        Starts = overridden.Contains("OnStart");
        StepsPhysics = overridden.Contains("OnPhysicsStep");
        Updates = overridden.Contains("OnUpdate");
        UpdatesLate = overridden.Contains("OnLateUpdate");
        LaysOut = overridden.Contains("OnLayout");
        WatchesSize = overridden.Contains("OnSizeChanged");
        WatchesFocus = overridden.Contains("OnFocus");
        WatchesPause = overridden.Contains("OnPause");
        // Few classes are updated, and to look for a mark takes a while.
        if (Updates || UpdatesLate) Order = type.GetCustomAttribute<UpdateOrderAttribute>()?.Order ?? 0;
    }

    /// <summary>
    /// When the constructor throws, nothing is stored, so the next request tries again.
    /// </summary>
    public static BehaviourKind Of(Type type) => Known.GetOrAdd(type, static t => new BehaviourKind(t));
}
