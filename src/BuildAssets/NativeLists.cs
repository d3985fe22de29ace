using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using Orvane.Engine;

namespace Orvane.BuildAssets;

/// <summary>
/// Tells the native compiler which lists asset files may fill, and in which generic base classes they set something: it sees nobody do
/// so, and would leave out the code.
/// </summary>
internal static class NativeLists
{
    private const BindingFlags OwnMembers = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static string Write(IEnumerable<Assembly> assemblies)
    {
        var types = assemblies.SelectMany(assembly => assembly.GetTypes()).ToList();
        var needed = types.SelectMany(PresetTypes).SelectMany(FindLists).Concat(types.SelectMany(FindBases)).Distinct();
        var homes = needed.GroupBy(type => type.Assembly == typeof(List<>).Assembly ? "System.Private.CoreLib" : type.Assembly.GetName().Name, NameOf);
        return $"<Directives><Application>\n{string.Concat(homes.Select(home => $"<Assembly Name=\"{home.Key}\">\n{string.Concat(home.Order(StringComparer.Ordinal).Select(type => $"  <Type Name=\"{type}\" Dynamic=\"Required All\" />\n"))}</Assembly>\n"))}</Application></Directives>\n";
    }

    private static string NameOf(Type type) => Regex.Replace(type.FullName!, ", Version=[^]]*", "");

    private static IEnumerable<Type> PresetTypes(Type type) =>
        type.GetFields(OwnMembers).Where(IsMarked).Select(field => field.FieldType)
            .Concat(type.GetProperties(OwnMembers).Where(IsMarked).Select(property => property.PropertyType));

    private static bool IsMarked(MemberInfo member) => member.IsDefined(typeof(FieldAttribute), inherit: false);

    // Arrays are made as their lists are, and lists and dictionaries stand for all that are asked for by an interface.
    private static IEnumerable<Type> FindLists(Type type)
    {
        var items = type.IsArray ? [type.GetElementType()!] : type.GetGenericArguments();
        if (items.Length is 0 or > 2 || type.ContainsGenericParameters || !type.IsAssignableTo(typeof(IEnumerable))) return [];

        var list = (items.Length == 1 ? typeof(List<>) : typeof(Dictionary<,>)).MakeGenericType(items);
        return items.SelectMany(FindLists).Append(list);
    }

    private static IEnumerable<Type> FindBases(Type type)
    {
        for (var above = type.BaseType; above is not null; above = above.BaseType)
            if (above is { IsGenericType: true, ContainsGenericParameters: false } && PresetTypes(above).Any()) yield return above;
    }
}
