using System.Reflection;

namespace Orvane.Library;

/// <summary>Makes objects of classes that are known by their type only.</summary>
public static class TypeFactory
{
    /// <summary>Calls the constructor without arguments; its failure comes through as it is.</summary>
    public static object Create(Type type, params object?[] arguments) => Activator.CreateInstance(
        type, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DoNotWrapExceptions,
        binder: null, arguments, culture: null)!;
}
