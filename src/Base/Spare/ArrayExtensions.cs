namespace Orvane.Commons;

public static class ArrayExtensions
{
    public static T Last<T>(this T[] list) => list[^1];

    public static bool IsEqualToAnythingFromCollection<T>(this T item, IEnumerable<T> collection) =>
        collection.Contains(item);
}
