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
        Order = type.GetCustomAttribute<UpdateOrderAttribute>()?.Order ?? 0;
        Starts = Overrides(type, "OnStart");
        StepsPhysics = Overrides(type, "OnPhysicsStep");
        Updates = Overrides(type, "OnUpdate");
        UpdatesLate = Overrides(type, "OnLateUpdate");
        LaysOut = Overrides(type, "OnLayout");
        WatchesSize = Overrides(type, "OnSizeChanged");
        WatchesFocus = Overrides(type, "OnFocus");
        WatchesPause = Overrides(type, "OnPause");
    }

    public static BehaviourKind Of(Type type) => Known.GetOrAdd(type, static t => new BehaviourKind(t));

    private static bool Overrides(Type type, string callback)
    {
        for (var current = type; current != typeof(Behaviour); current = current!.BaseType)
        {
            var methods = current!.GetMember(callback, MemberTypes.Method,
                BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly);
            if (methods.Any(method => ((MethodInfo)method).GetBaseDefinition().DeclaringType == typeof(Behaviour))) return true;
        }

        return false;
    }
}
