using System.Diagnostics.CodeAnalysis;

namespace Orvane.Commons;

public static class ListMethods
{
    public static void AddArrayToList<T>(List<T> list, T[] array) => list.AddRange(array);

    public static List<T> MergeLists<T>(List<T> a, List<T> b) => a.MergeWith(b);

    /// <summary>Moves an element within its list; a target beyond the end means the end.</summary>
    [return: NotNullIfNotNull(nameof(list))]
    public static List<T>? MoveElement<T>(List<T>? list, int fromIndex, int toIndex)
    {
        if (list is null) return null;

        var element = list[fromIndex];
        list.RemoveAt(fromIndex);
        if (toIndex < list.Count) list.Insert(toIndex, element);
        else list.Add(element);
        return list;
    }
}
