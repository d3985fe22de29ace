namespace Orvane.Commons;

public static class EnumExtensions
{
    public static bool In<T>(this T item, params IEnumerable<T> list) where T : struct, Enum => list.Contains(item);
}
