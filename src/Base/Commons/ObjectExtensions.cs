/*
 * Null checks as extension calls, with attributes that carry the answer into the compiler's null
 * analysis.
 */
using System.Diagnostics.CodeAnalysis;

namespace Orvane.Commons;

public static class ObjectExtensions
{
    public static bool IsNull([NotNullWhen(false)] this object? obj) => obj is null;

    public static bool HasValue([NotNullWhen(true)] this object? obj) => obj is not null;
}
