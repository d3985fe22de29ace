using System.Reflection;
using Orvane.Engine;

namespace Orvane.Commons;

public static class ListExtensions
{
    public static T First<T>(this List<T> list) => list[0];

    public static T Last<T>(this List<T> list) => list[^1];

    public static void RemoveFirst<T>(this List<T> list)
    {
        if (list.Count > 0) list.RemoveAt(0);
    }

    public static void RemoveLast<T>(this List<T> list)
    {
        if (list.Count > 0) list.RemoveAt(list.Count - 1);
    }

    /// <summary>The element at <paramref name="center"/> with up to <paramref name="range"/> neighbours on each side.</summary>
    public static List<T> GetObjectsInRange<T>(this List<T> list, int center, int range)
    {
        if (range == 0) return [list[center]];
        if (range < 0) throw new Exception("Range need to have positive value!");

        var first = Math.Max(center - range, 0);
        var last = Math.Min(center + range, list.Count - 1);
        return first > last ? [] : list.GetRange(first, last - first + 1);
    }

    public static void Remove<T>(this List<T> list, IEnumerable<T> toRemove)
    {
        foreach (var element in toRemove) list.Remove(element);
    }

    /// <summary>A new list: all of the first, then what only the second holds, each once.</summary>
    public static List<T> MergeWith<T>(this List<T> thisList, List<T> other)
    {
        List<T> merged = [.. thisList];
        var known = new HashSet<T>(thisList);
        foreach (var element in other)
            if (known.Add(element))
                merged.Add(element);
        return merged;
    }

    public static List<T> ToSingleElementList<T>(this T item)
    {
        if (item is not null) return [item];

        Log.Error("Given value to create single list is null!");
        return [];
    }

    public static bool HasAttribute(this IList<CustomAttributeData> customAttributes, Type attributeType) =>
        customAttributes.Any(attribute => attribute.AttributeType == attributeType);

    /// <summary>A new list with the same elements in random order.</summary>
    public static List<T> MixList<T>(this List<T> list) => [.. list.OrderBy(_ => Chance.Shared.Next())];
}
