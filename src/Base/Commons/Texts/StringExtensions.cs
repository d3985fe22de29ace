using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Orvane.Engine;

namespace Orvane.Commons;

public static class StringExtensions
{
    public static bool IsNull([NotNullWhen(false)] this string? value) => value is null;

    public static bool IsNotNull([NotNullWhen(true)] this string? value) => value is not null;

    public static bool IsEmpty(this string? value) =>
        value is null ? throw new ArgumentNullException(nameof(value), "Value is Null!") : value.Length == 0;

    public static bool HasValue([NotNullWhen(true)] this string? value) => !string.IsNullOrEmpty(value);

    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? text) => string.IsNullOrEmpty(text);

    public static string GetReadableString(this string? input) => StringMethods.GetReadableString(input);

    public static string GetFirst(this string source, int count) => count < source.Length ? source[..count] : source;

    public static string GetSubstringUntilCharacterOrEntire(this string entireString, char character)
    {
        var end = entireString.IndexOf(character);
        return end < 0 ? entireString : entireString[..end];
    }

    public static string GetSafeStringForJSON(this string text) => text.Replace("\0", "", StringComparison.Ordinal);

    public static string ReplaceFirst(this string text, string search, string replace)
    {
        var start = text.IndexOf(search, StringComparison.Ordinal);
        return start < 0 ? text : string.Concat(text.AsSpan(0, start), replace, text.AsSpan(start + search.Length));
    }

    public static string TrimEnd(this string text, string toTrim) =>
        text.EndsWith(toTrim, StringComparison.Ordinal) ? text[..^toTrim.Length] : text;

    [return: NotNullIfNotNull(nameof(input))]
    public static string? FirstCharToUpper(this string? input) =>
        string.IsNullOrEmpty(input) ? input : char.ToUpper(input[0]) + input[1..];

    [return: NotNullIfNotNull(nameof(str))]
    public static string? FirstCharToLowerCase(this string? str) =>
        string.IsNullOrEmpty(str) || char.IsLower(str[0]) ? str : char.ToLower(str[0]) + str[1..];

    public static string RemoveWhitespace(this string input) =>
        string.Concat(input.Where(character => !char.IsWhiteSpace(character)));

    public static double? AsNullableDouble(this string? text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number) ? number : null;

    public static int ParseToIntWithCustomException(this string input, Exception exception) =>
        int.TryParse(input, out var number) ? number : throw exception;

    public static float ParseToFloatWithCustomException(this string input, Exception exception) =>
        float.TryParse(input, out var number) && float.IsFinite(number) ? number : throw exception;

    /// <summary>
    /// Reads a joined list as older files hold it. Parts that are no T are skipped, so that one damaged
    /// value does not lose the rest of a player's progress.
    /// </summary>
    public static List<T> Deprecated_Split<T>(this string? data, char separator)
    {
        var values = new List<T>();
        if (string.IsNullOrEmpty(data)) return values;

        foreach (var part in data.Trim(separator).Split(separator))
        {
            if (part.Length == 0 && typeof(T) != typeof(string)) continue;
            try
            {
                values.Add((T)(typeof(T).IsEnum
                    ? Enum.Parse(typeof(T), part)
                    : Convert.ChangeType(part, typeof(T), CultureInfo.CurrentCulture)));
            }
            catch (Exception error) when (error is FormatException or OverflowException or ArgumentException or InvalidCastException)
            {
            }
        }

        return values;
    }

    /// <summary>
    /// A checksum that older versions stored: the digest's 16 bytes read as ASCII, not as hexadecimal digits.
    /// </summary>
    public static string GetMD5(this string input) => Encoding.ASCII.GetString(MD5.HashData(Encoding.UTF8.GetBytes(input)));

    public static void CopyToClipboard(this string text) => SystemActions.Clipboard = text;

    public static byte[] ToBytes(this string source) => Encoding.UTF8.GetBytes(source);

    /// <summary>Thousands of bytes that the text takes in ASCII.</summary>
    public static float GetSizeOnDiskInKBInASCII(this string? text, int precisionDigits = -1) =>
        ByteExtensions.ToKB(text?.Length ?? 0, precisionDigits);
}
