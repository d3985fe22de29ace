using System.Text;

namespace Orvane.Commons;

public static class EnumerableExtensions
{
    /// <summary>Joins the elements. Stored progress is written in this form, so it must not change.</summary>
    public static string ToString<T>(this IEnumerable<T> array, char separator, string? title = null) =>
        Join(array, separator.ToString(), title).TrimEnd(separator);

    public static string ToString<T>(this IEnumerable<T> array, string separator, string? title = null) =>
        Join(array, separator, title).TrimEnd(separator.ToCharArray());

    private static string Join<T>(IEnumerable<T> array, string separator, string? title)
    {
        var text = new StringBuilder();
        if (title is not null) text.Append(title).Append(": ");
        foreach (var element in array) text.Append(element!.ToString()).Append(separator);
        return text.ToString();
    }
}
