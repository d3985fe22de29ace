using System.Reflection;
using System.Text.RegularExpressions;
using Orvane.Engine;

namespace Orvane.BuildAssets;

/// <summary>Tells the native compiler which lists asset files may fill: those are made by their type alone, where it sees nobody make them.</summary>
internal static class NativeLists
{
    private const BindingFlags OwnMembers = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static string Write(IEnumerable<Assembly> assemblies)
    {
        var lists = assemblies.SelectMany(assembly => assembly.GetTypes()).SelectMany(PresetTypes).SelectMany(Find)
            .Select(list => Regex.Replace(list.FullName!, ", Version=[^]]*", "")).Distinct().Order(StringComparer.Ordinal);
        return $"""
            <Directives>
              <Application>
                <Assembly Name="System.Private.CoreLib">
                  {string.Join("\n      ", lists.Select(list => $"<Type Name=\"{list}\" Dynamic=\"Required All\" />"))}
                </Assembly>
              </Application>
            </Directives>
            """;
    }

    private static IEnumerable<Type> PresetTypes(Type type) =>
        type.GetFields(OwnMembers).Where(IsMarked).Select(field => field.FieldType)
            .Concat(type.GetProperties(OwnMembers).Where(IsMarked).Select(property => property.PropertyType));

    private static bool IsMarked(MemberInfo member) => member.IsDefined(typeof(FieldAttribute), inherit: false);

    // Arrays are made as their lists are, and lists and dictionaries stand for all that are asked for by an interface.
    private static IEnumerable<Type> Find(Type type)
    {
        var items = type.IsArray ? [type.GetElementType()!] : type.GetGenericArguments();
        if (items.Length is 0 or > 2 || type.ContainsGenericParameters || !type.IsAssignableTo(typeof(System.Collections.IEnumerable))) return [];

        var list = (items.Length == 1 ? typeof(List<>) : typeof(Dictionary<,>)).MakeGenericType(items);
        return items.SelectMany(Find).Append(list);
    }
}
