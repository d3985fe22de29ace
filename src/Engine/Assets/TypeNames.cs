using System.Collections.Concurrent;

namespace Orvane.Engine;

/// <summary>Finds the program's classes by the names that asset files use.</summary>
public static class TypeNames
{
    private static readonly ConcurrentDictionary<string, Type[]> Known = new();

    /// <summary>The class of that simple or full name that is at least the wanted one; none when there is none.</summary>
    /// <exception cref="AssetException">There are several, none is the engine's, and not just one belongs to the running game.</exception>
    public static Type? Find(string name, Type wanted)
    {
        var namesakes = Known.GetOrAdd(name[(name.LastIndexOf('.') + 1)..], static simple => [.. Load(ListedClass.Find(simple))]);
        var found = namesakes.Where(type => wanted.IsAssignableFrom(type) && (!name.Contains('.') || type.FullName == name)).ToList();
        if (found.Count <= 1) return found.FirstOrDefault();

        // The engine's words keep their meaning in all files, whatever the application calls its classes.
        if (found.Find(static type => type.Assembly == typeof(TypeNames).Assembly) is { } engines) return engines;

        return found.FindAll(static type => type.Assembly.GetName().Name!.EndsWith($".{Assets.Variant}", StringComparison.Ordinal)) is [var own]
            ? own
            : throw new AssetException($"'{name}' can mean {string.Join(" or ", found.Select(type => type.FullName))}: write the full name.");
    }

    public static IEnumerable<string> AllOf(Type wanted) =>
        Load(ListedClass.All).Where(type => wanted.IsAssignableFrom(type) && !type.IsAbstract).Select(type => type.Name);

    // Nobody names a class with parameters.
    private static IEnumerable<Type> Load(IEnumerable<ListedClass> classes) =>
        classes.Where(static listed => !listed.FullName.Contains('`')).Select(static listed => Type.GetType($"{listed.FullName}, {listed.Assembly}", throwOnError: true)!)
            .Where(static type => type.IsClass);
}
