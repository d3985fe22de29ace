using System.Globalization;
using Orvane.Engine.Drawing;

namespace Orvane.Commons;

public static class ColorExtensions
{
    private static readonly Color Unreadable = new(1, 0, 1);

    public static Color ChangeA(this Color color, float a) => color with { A = a };

    public static Rgba ChangeA(this Rgba color, byte a) => color with { A = a };

    public static Color ChangeRGB(this Color color, Color rgb) => rgb with { A = color.A };

    /// <summary>#RRGGBBAA</summary>
    public static string AsHex(this Color color) => "#" + color.ToHex();

    /// <inheritdoc cref="AsHex(Color)"/>
    public static string AsHex(this Rgba color) => "#" + color.ToHex();

    /// <summary>Reads six hexadecimal digits, with or without "#", as an opaque colour; a shorter text is magenta.</summary>
    public static Color HexToColor(this string? text)
    {
        var digits = text is ['#', .. var rest] ? rest : text;
        if (digits is not { Length: >= 6 }) return Unreadable;

        return new Rgba(Channel(0), Channel(2), Channel(4));

        byte Channel(int start) => byte.Parse(digits.AsSpan(start, 2), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
    }
}
