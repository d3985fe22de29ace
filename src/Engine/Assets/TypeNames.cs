using System.Reflection;

namespace Orvane.Engine;

/// <summary>Finds the program's classes by the names that asset files use.</summary>
public static class TypeNames
{
    // Whoever asks while another thread reads waits for it, and does not read all a second time.
    private static readonly Lazy<Dictionary<string, List<Type>>> Known = new(ReadAll);

    private static Dictionary<string, List<Type>> ByName => Known.Value;

    /// <summary>The class of that simple or full name that is at least the wanted one; none when there is none.</summary>
    /// <exception cref="AssetException">There are several, none is the engine's, and not just one belongs to the running game.</exception>
    public static Type? Find(string name, Type wanted)
    {
        if (!ByName.TryGetValue(name[(name.LastIndexOf('.') + 1)..], out var namesakes)) return null;

        var found = namesakes.FindAll(type => wanted.IsAssignableFrom(type) && (!name.Contains('.') || type.FullName == name));
        if (found.Count <= 1) return found.FirstOrDefault();

        // The engine's words keep their meaning in all files, whatever the application calls its classes.
        if (found.Find(static type => type.Assembly == typeof(TypeNames).Assembly) is { } engines) return engines;

        return found.FindAll(static type => type.Assembly.GetName().Name!.EndsWith($".{Assets.Variant}", StringComparison.Ordinal)) is [var own]
            ? own
            : throw new AssetException($"'{name}' can mean {string.Join(" or ", found.Select(type => type.FullName))}: write the full name.");
    }

    public static IEnumerable<string> AllOf(Type wanted) =>
        ByName.Values.SelectMany(types => types).Where(type => wanted.IsAssignableFrom(type) && !type.IsAbstract).Select(type => type.Name);

    /// <summary>Learns of each class what files may preset in it and when it is called. Learned one by one, this took a tenth of a start.</summary>
    internal static void LearnAll()
    {
        foreach (var type in ByName.Values.SelectMany(static types => types))
        {
            if (type.IsAbstract || !typeof(EngineObject).IsAssignableFrom(type)) continue;

            FieldTable.Of(type);
            if (typeof(Behaviour).IsAssignableFrom(type)) BehaviourKind.Of(type);
        }
    }

    // An assembly that nothing has touched yet is not loaded, though a scene may name its classes.
    private static Dictionary<string, List<Type>> ReadAll()
    {
        var program = ((string?)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES") ?? "").Split(Path.PathSeparator);
        var names = program.Select(Path.GetFileNameWithoutExtension).Where(name => name!.StartsWith("Orvane", StringComparison.Ordinal));
        Dictionary<string, List<Type>> found = [];
        foreach (var name in names)
            foreach (var type in Assembly.Load(new AssemblyName(name!)).GetTypes())
            {
                if (!type.IsClass || type.IsGenericTypeDefinition) continue;
                if (!found.TryGetValue(type.Name, out var namesakes)) found[type.Name] = namesakes = [];
                namesakes.Add(type);
            }

        return found;
    }
}
