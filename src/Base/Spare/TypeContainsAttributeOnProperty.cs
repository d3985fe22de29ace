using System.Reflection;

namespace Orvane.Library;

/// <summary>Finds the classes that mark a property, for developer tools.</summary>
public static class TypeContainsAttributeOnProperty
{
    private const BindingFlags AnyProperty =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public static bool Contains<T>(Type type) where T : Attribute =>
        type.GetProperties(AnyProperty).Any(property => property.IsDefined(typeof(T), inherit: true));

    public static List<Type> GetTypesWithAttribute<T>() where T : Attribute =>
        [.. AppDomain.CurrentDomain.GetAssemblies().SelectMany(assembly => assembly.GetTypes()).Where(Contains<T>)];
}
