namespace Orvane.Commons;

/// <summary>Shows an enumeration as a tree in authoring tools.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class HierarchyEnumFieldAttribute : Attribute;

/// <summary>Sees an enumeration as a tree: a member whose name holds the name of another one, anywhere, is its child.</summary>
public static class HierarchyEnumExt
{
    public static bool IsChildOf(this Enum child, Enum parent) =>
        child.GetType() == parent.GetType() && IsChildOf(child.ToString(), parent.ToString());

    public static bool IsParentOf(this Enum parent, Enum child) => child.IsChildOf(parent);

    public static List<string> GetParentsAsStrings(this Enum value) =>
        [.. Enum.GetNames(value.GetType()).Where(name => IsChildOf(value.ToString(), name))];

    public static List<string> GetChildrensAsStrings(this Enum value) =>
        [.. Enum.GetNames(value.GetType()).Where(name => IsChildOf(name, value.ToString()))];

    public static List<T> GetParents<T>(this Enum value) where T : struct, Enum =>
        IsOfType<T>(value) ? Convert<T>(value.GetParentsAsStrings()) : [];

    public static List<T> GetChildren<T>(this Enum value) where T : struct, Enum =>
        IsOfType<T>(value) ? Convert<T>(value.GetChildrensAsStrings()) : [];

    /// <summary>The nearest parent, which has the longest name; the member of value 0 when there is none.</summary>
    public static T GetParent<T>(this Enum value) where T : struct, Enum
    {
        if (!IsOfType<T>(value)) return default;
        if (value.GetParents<T>() is { Count: > 0 } parents) return parents.MaxBy(parent => parent.ToString().Length);

        OVL.Debug("This enum value has not parent");
        return default;
    }

    private static bool IsChildOf(string child, string parent) => child != parent && child.Contains(parent, StringComparison.Ordinal);

    private static bool IsOfType<T>(Enum value)
    {
        if (value is T) return true;

        OVL.Debug("This is not same enums types");
        return false;
    }

    private static List<T> Convert<T>(List<string> names) where T : struct, Enum
    {
        List<T> values = [];
        foreach (var name in names)
        {
            if (!Enum.TryParse<T>(name, out var value))
            {
                OVL.Error((object)"Type is not Enum");
                break;
            }

            values.Add(value);
        }

        return values;
    }
}
