using System.Diagnostics.CodeAnalysis;

namespace Orvane.Commons;

public static class CollectionExtensions
{
    public static bool IsNull<T>([NotNullWhen(false)] this ICollection<T>? value) => value is null;

    public static bool IsNotNull<T>([NotNullWhen(true)] this ICollection<T>? value) => value is not null;

    public static bool IsEmpty<T>(this ICollection<T>? value) =>
        value is null ? throw new ArgumentNullException(nameof(value), "Value is null!") : value.Count == 0;

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this ICollection<T>? value) => value is not { Count: > 0 };

    public static bool HasValue<T>([NotNullWhen(true)] this ICollection<T>? value) => value is { Count: > 0 };

    public static bool HasSameCountAs<T, TOther>(this ICollection<T>? value, ICollection<TOther>? collection)
    {
        ArgumentNullException.ThrowIfNull(value);
        ArgumentNullException.ThrowIfNull(collection);
        return value.Count == collection.Count;
    }
}
