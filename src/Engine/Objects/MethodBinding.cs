using System.Reflection;

namespace Orvane.Engine;

/// <summary>Finds a component's method by the name that an asset file or a message gives.</summary>
internal static class MethodBinding
{
    public static MethodInfo? Find(Type type, string name, int parameters)
    {
        for (var current = type; current is not null; current = current.BaseType)
            foreach (var method in current.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (method.Name == name && method.GetParameters().Length == parameters) return method;
        return null;
    }
}
