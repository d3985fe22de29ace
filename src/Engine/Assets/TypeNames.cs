namespace Orvane.Engine;

/// <summary>Finds the program's classes by the names that asset files use.</summary>
public static class TypeNames
{
    /// <summary>The class of that simple or full name that is at least the wanted one; none when there is none.</summary>
    /// <exception cref="AssetException">There are several, none is the engine's, and not just one belongs to the running game.</exception>
    public static Type? Find(string name, Type wanted)
    {
        var namesakes = Load(ClassList.OfProgram.ByName[name[(name.LastIndexOf('.') + 1)..]]);
        var found = namesakes.Where(type => wanted.IsAssignableFrom(type) && (!name.Contains('.') || type.FullName == name)).ToList();
        if (found.Count <= 1) return found.FirstOrDefault();

        // The engine's words keep their meaning in all files, whatever the application calls its classes.
        if (found.Find(static type => type.Assembly == typeof(TypeNames).Assembly) is { } engines) return engines;

        return found.FindAll(static type => type.Assembly.GetName().Name!.EndsWith($".{Assets.Variant}", StringComparison.Ordinal)) is [var own]
            ? own
            : throw new AssetException($"'{name}' can mean {string.Join(" or ", found.Select(type => type.FullName))}: write the full name.");
    }

    public static IEnumerable<string> AllOf(Type wanted) =>
        ClassList.OfProgram.ByName.SelectMany(Load).Where(type => wanted.IsAssignableFrom(type) && !type.IsAbstract).Select(type => type.Name);

    /// <summary>Learns of each class what files may preset in it and when it is called. Learned one by one, this took a tenth of a start.</summary>
    internal static void LearnAll()
    {
        foreach (var type in ClassList.OfProgram.ByName.SelectMany(Load))
        {
            if (type.IsAbstract || !typeof(EngineObject).IsAssignableFrom(type)) continue;

            FieldTable.Of(type);
            if (typeof(Behaviour).IsAssignableFrom(type)) BehaviourKind.Of(type);
        }
    }

    private static IEnumerable<Type> Load(IEnumerable<string> names) =>
        names.Select(static name => Type.GetType(name, throwOnError: true)!).Where(static type => type.IsClass);
}
