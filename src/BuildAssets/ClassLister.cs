using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using Orvane.Engine;

namespace Orvane.BuildAssets;

/// <summary>
/// Lists the classes of a program, the members of each that asset files may preset and the callbacks that it overrides, in the form
/// that the engine reads. It looks into the files alone: what they build on need not be there.
/// </summary>
internal static class ClassLister
{
    private const string Mark = "FieldAttribute";

    private static readonly HashSet<string> Callbacks =
        [.. typeof(Behaviour).GetMethods(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Where(method => method.IsFamily && method.IsVirtual).Select(method => method.Name)];

    public static IEnumerable<string> List(IEnumerable<string> assemblies) => assemblies.SelectMany(ListOne).Order(StringComparer.Ordinal);

    private static List<string> ListOne(string file)
    {
        using var image = new PEReader(File.OpenRead(file));
        var metadata = image.GetMetadataReader();
        var assembly = metadata.GetString(metadata.GetAssemblyDefinition().Name);
        List<string> lines = [];
        foreach (var handle in metadata.TypeDefinitions)
        {
            var type = metadata.GetTypeDefinition(handle);
            var name = NameOf(metadata, type);
            // Nobody can write the names that the compiler gives.
            if (!name.Contains('<')) lines.Add(string.Join(' ', [metadata.GetString(type.Name), name, assembly, .. PresetMembers(metadata, type), .. OverriddenCallbacks(metadata, type)]));
        }

        return lines;
    }

    // In the order in which they are declared, properties last: these may react to what the fields hold.
    private static IEnumerable<string> PresetMembers(MetadataReader metadata, TypeDefinition type)
    {
        foreach (var handle in type.GetFields())
        {
            var field = metadata.GetFieldDefinition(handle);
            if (FindMark(metadata, field.GetCustomAttributes()) is { } mark) yield return $"{metadata.GetString(field.Name)}{mark}";
        }

        foreach (var handle in type.GetProperties())
        {
            var property = metadata.GetPropertyDefinition(handle);
            if (FindMark(metadata, property.GetCustomAttributes()) is { } mark) yield return $"{metadata.GetString(property.Name)}{mark}";
        }
    }

    private static IEnumerable<string> OverriddenCallbacks(MetadataReader metadata, TypeDefinition type) =>
        from handle in type.GetMethods()
        let method = metadata.GetMethodDefinition(handle)
        where (method.Attributes & (MethodAttributes.Virtual | MethodAttributes.NewSlot)) == MethodAttributes.Virtual
        let name = metadata.GetString(method.Name)
        where Callbacks.Contains(name)
        select $"{name}()";

    /// <returns>"=other" for a mark that tells another name, an empty text for a mark without one, and nothing where there is no mark.</returns>
    private static string? FindMark(MetadataReader metadata, CustomAttributeHandleCollection marks)
    {
        foreach (var handle in marks)
        {
            var mark = metadata.GetCustomAttribute(handle);
            var name = mark.Constructor.Kind == HandleKind.MethodDefinition
                ? metadata.GetTypeDefinition(metadata.GetMethodDefinition((MethodDefinitionHandle)mark.Constructor).GetDeclaringType()).Name
                : metadata.GetTypeReference((TypeReferenceHandle)metadata.GetMemberReference((MemberReferenceHandle)mark.Constructor).Parent).Name;
            if (metadata.GetString(name) != Mark) continue;

            var value = metadata.GetBlobReader(mark.Value);
            value.ReadUInt16();
            return value.ReadSerializedString() is { } other ? $"={other}" : "";
        }

        return null;
    }

    private static string NameOf(MetadataReader metadata, TypeDefinition type)
    {
        var name = metadata.GetString(type.Name);
        if (!type.GetDeclaringType().IsNil) return $"{NameOf(metadata, metadata.GetTypeDefinition(type.GetDeclaringType()))}+{name}";

        return type.Namespace.IsNil ? name : $"{metadata.GetString(type.Namespace)}.{name}";
    }
}
