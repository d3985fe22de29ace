namespace Orvane.Gameplays.Coloring;

/// <summary>
/// The numbers of picture documents: plain decimals. Other characters between the digits are passed over, so there are no
/// exponents; existing pictures rely on exactly that.
/// </summary>
public static class FloatMethodsForSvg
{
    /// <exception cref="FormatException">The text is empty.</exception>
    public static float FloatFromString(StringParserEntry text) => FloatFromString(text.Span);

    /// <inheritdoc cref="FloatFromString(StringParserEntry)"/>
    public static float FloatFromString(ReadOnlySpan<char> text)
    {
        if (text.IsEmpty) throw new FormatException("A number of the picture is empty.");

        var isNegative = text[0] == '-';
        var at = isNegative ? 1 : 0;
        var whole = 0;
        for (; at < text.Length && text[at] != '.'; at++)
            if (char.IsAsciiDigit(text[at])) whole = unchecked(whole * 10 + (text[at] - '0'));

        var part = 0f;
        for (var last = text.Length - 1; last >= at && text[last] != '.'; last--)
            if (char.IsAsciiDigit(text[last])) part = part / 10 + (text[last] - '0') / 10f;
        return isNegative ? -(whole + part) : whole + part;
    }
}
