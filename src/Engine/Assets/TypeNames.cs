using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Orvane.Engine;

/// <summary>Finds the program's classes by the names that asset files use.</summary>
public static class TypeNames
{
    // Whoever asks while another thread reads waits for it, and does not read all a second time.
    private static readonly Lazy<ILookup<string, (Module Module, int Token)>> Known =
        new(() => ReadAll().ToLookup(static type => type.Name, static type => (type.Module, type.Token)));

    /// <summary>The class of that simple or full name that is at least the wanted one; none when there is none.</summary>
    /// <exception cref="AssetException">There are several, none is the engine's, and not just one belongs to the running game.</exception>
    public static Type? Find(string name, Type wanted)
    {
        var namesakes = Load(Known.Value[name[(name.LastIndexOf('.') + 1)..]]);
        var found = namesakes.Where(type => wanted.IsAssignableFrom(type) && (!name.Contains('.') || type.FullName == name)).ToList();
        if (found.Count <= 1) return found.FirstOrDefault();

        // The engine's words keep their meaning in all files, whatever the application calls its classes.
        if (found.Find(static type => type.Assembly == typeof(TypeNames).Assembly) is { } engines) return engines;

        return found.FindAll(static type => type.Assembly.GetName().Name!.EndsWith($".{Assets.Variant}", StringComparison.Ordinal)) is [var own]
            ? own
            : throw new AssetException($"'{name}' can mean {string.Join(" or ", found.Select(type => type.FullName))}: write the full name.");
    }

    public static IEnumerable<string> AllOf(Type wanted) =>
        Known.Value.SelectMany(Load).Where(type => wanted.IsAssignableFrom(type) && !type.IsAbstract).Select(type => type.Name);

    /// <summary>Learns of each class what files may preset in it and when it is called. Learned one by one, this took a tenth of a start.</summary>
    internal static void LearnAll()
    {
        foreach (var type in Known.Value.SelectMany(Load))
        {
            if (type.IsAbstract || !typeof(EngineObject).IsAssignableFrom(type)) continue;

            FieldTable.Of(type);
            if (typeof(Behaviour).IsAssignableFrom(type)) BehaviourKind.Of(type);
        }
    }

    private static IEnumerable<Type> Load(IEnumerable<(Module Module, int Token)> types) =>
        types.Select(static type => type.Module.ResolveType(type.Token)).Where(static type => type.IsClass);

    // An assembly that nothing has touched yet is not loaded, though a scene may name its classes. Reading their names alone
    // takes a hundredth of what loading all those classes does.
    private static IEnumerable<(string Name, Module Module, int Token)> ReadAll()
    {
        var program = ((string?)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES") ?? "").Split(Path.PathSeparator);
        var names = program.Select(Path.GetFileNameWithoutExtension).Where(name => name!.StartsWith("Orvane", StringComparison.Ordinal));
        foreach (var name in names)
        {
            var module = Assembly.Load(new AssemblyName(name!)).ManifestModule;
            var metadata = ReaderOf(module.Assembly);
            // The first is the module itself.
            foreach (var handle in metadata.TypeDefinitions.Skip(1))
            {
                var type = metadata.GetTypeDefinition(handle);
                var simpleName = metadata.GetString(type.Name);
                // Nobody can write the names that the compiler gives.
                if (simpleName.StartsWith('<') || type.GetGenericParameters().Count > 0) continue;

                yield return (simpleName, module, MetadataTokens.GetToken(handle));
            }
        }
    }

    private static unsafe MetadataReader ReaderOf(Assembly assembly) =>
        assembly.TryGetRawMetadata(out var start, out var length) ? new MetadataReader(start, length) : throw new BadImageFormatException($"{assembly} tells nothing of its classes.");
}
