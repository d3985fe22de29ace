using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using System.Text;

namespace Orvane.BuildAssets;

/// <summary>
/// Lists the classes of a program and the members of each that asset files may preset, in the form that the engine reads. It looks
/// into the files alone: what they build on need not be there.
/// </summary>
internal static class ClassLister
{
    private const string Mark = "FieldAttribute";

    public static string List(IEnumerable<string> assemblies)
    {
        var list = new StringBuilder();
        foreach (var file in assemblies.Order(StringComparer.Ordinal))
        {
            using var image = new PEReader(File.OpenRead(file));
            var metadata = image.GetMetadataReader();
            list.Append($"# {metadata.GetString(metadata.GetAssemblyDefinition().Name)}\n");
            foreach (var handle in metadata.TypeDefinitions)
            {
                var type = metadata.GetTypeDefinition(handle);
                var name = NameOf(metadata, type);
                // Nobody can write the names that the compiler gives.
                if (!name.Contains('<')) list.Append(name).AppendJoin("", PresetMembers(metadata, type)).Append('\n');
            }
        }

        return list.ToString();
    }

    // In the order in which they are declared, properties last: these may react to what the fields hold.
    private static IEnumerable<string> PresetMembers(MetadataReader metadata, TypeDefinition type)
    {
        foreach (var handle in type.GetFields())
        {
            var field = metadata.GetFieldDefinition(handle);
            if (FindMark(metadata, field.GetCustomAttributes()) is { } mark) yield return $" {metadata.GetString(field.Name)}{mark}";
        }

        foreach (var handle in type.GetProperties())
        {
            var property = metadata.GetPropertyDefinition(handle);
            if (FindMark(metadata, property.GetCustomAttributes()) is { } mark) yield return $" {metadata.GetString(property.Name)}{mark}";
        }
    }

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
