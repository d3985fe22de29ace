using System.Globalization;

namespace Orvane.Commons;

public static class DoubleExtensions
{
    /// <summary>The text that <c>AsNullableDouble</c> reads back; empty for no value.</summary>
    public static string AsString(this double? number) => number?.ToString(CultureInfo.InvariantCulture) ?? "";
}
