using System.Diagnostics.CodeAnalysis;

namespace Orvane.Commons;

public static class StringMethods
{
    public static string GetReadableString(string? text) => text switch
    {
        null => "--null--",
        "" => "--empty--",
        _ => text,
    };

    public static string GetReadableString(object? value) =>
        value is null ? "--null--" : GetReadableString(value.ToString());

    public static string GetReadableString<T>(T? value) where T : struct =>
        value.HasValue ? GetReadableString((object)value.Value) : "--no_value--";

    public static bool IsFilled([NotNullWhen(true)] string? text) => !string.IsNullOrEmpty(text);

    /// <summary>The template again and again, cut at the given length.</summary>
    public static string RepeatedString(string template, int length)
    {
        if (length <= 0) return "";
        ArgumentOutOfRangeException.ThrowIfZero(template.Length, nameof(template));

        return string.Create(length, template, (text, source) =>
        {
            for (var i = 0; i < text.Length; i++) text[i] = source[i % source.Length];
        });
    }

    public static List<string> GetSplittedTextLines(string entireText) =>
        [.. entireText.Split(["\r\n", "\n"], StringSplitOptions.RemoveEmptyEntries)];

    [return: NotNullIfNotNull(nameof(text))]
    public static string? FromSnakeCaseToPascalCase(string? text)
    {
        if (string.IsNullOrEmpty(text)) return text;

        var parts = text.Split('_', StringSplitOptions.RemoveEmptyEntries);
        return string.Concat(parts.Select(part => char.ToUpperInvariant(part[0]) + part[1..]));
    }

    /// <summary>Scrambles a text with a key of at least its length; the same call brings it back.</summary>
    public static string XOR(string plainText, string key)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(key.Length, plainText.Length, nameof(key));

        return string.Create(plainText.Length, (plainText, key), (text, source) =>
        {
            for (var i = 0; i < text.Length; i++) text[i] = (char)(source.plainText[i] ^ source.key[i]);
        });
    }
}
