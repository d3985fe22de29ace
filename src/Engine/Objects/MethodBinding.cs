using System.Globalization;
using System.Reflection;

namespace Orvane.Engine;

/// <summary>Finds a component's method by the name that an asset file or a message gives. What ends an object is not to be called so.</summary>
internal static class MethodBinding
{
    /// <param name="call">"Close" for a method without parameters, "Add(100)" for one that takes a number.</param>
    public static Action? FindCall(Component target, string call)
    {
        if (call.Split('(') is not [var name, [.. var digits, ')']]) return Find(target.GetType(), call, 0)?.CreateDelegate<Action>(target);
        if (!int.TryParse(digits, CultureInfo.InvariantCulture, out var number) || Find(target.GetType(), name, 1) is not { } method) return null;

        return () => method.Invoke(target, BindingFlags.DoNotWrapExceptions, binder: null, [number], culture: null);
    }

    public static MethodInfo? Find(Type type, string name, int parameters)
    {
        for (var current = type; current is not null && current != typeof(EngineObject); current = current.BaseType)
            foreach (MethodInfo method in current.GetMember(name, MemberTypes.Method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (method.GetParameters().Length == parameters) return method;
        return null;
    }
}
