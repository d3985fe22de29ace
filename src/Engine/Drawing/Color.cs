using System.Globalization;
using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>A colour as it is painted (sRGB), each part usually from 0 to 1; values above 1 are legal.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => new(0, 0, 0, 0);

    /// <summary>The colour for calculations with light.</summary>
    public Color ToLinear() => new(GammaToLinear(R), GammaToLinear(G), GammaToLinear(B), A);

    /// <summary>The painted colour of a result of calculations with light.</summary>
    public Color ToGamma() => new(LinearToGamma(R), LinearToGamma(G), LinearToGamma(B), A);

    public static float GammaToLinear(float value) =>
        value <= 0.04045f ? value / 12.92f : MathF.Pow((value + 0.055f) / 1.055f, 2.4f);

    public static float LinearToGamma(float value) =>
        value <= 0.0031308f ? value * 12.92f : 1.055f * MathF.Pow(value, 1 / 2.4f) - 0.055f;

    public static Color Lerp(Color from, Color to, float share)
    {
        share = Math.Clamp(share, 0, 1);
        return new Color(from.R + (to.R - from.R) * share, from.G + (to.G - from.G) * share,
            from.B + (to.B - from.B) * share, from.A + (to.A - from.A) * share);
    }

    /// <summary>Hue, saturation and value, each from 0 to 1.</summary>
    public (float Hue, float Saturation, float Value) ToHsv()
    {
        var most = Math.Max(R, Math.Max(G, B));
        var range = most - Math.Min(R, Math.Min(G, B));
        if (range <= 0) return (0, 0, most);

        var hue = most == R ? (G - B) / range : most == G ? 2 + (B - R) / range : 4 + (R - G) / range;
        return ((hue / 6 + 1) % 1, range / most, most);
    }

    public static Color FromHsv(float hue, float saturation, float value, float alpha = 1)
    {
        return new Color(Part(5), Part(3), Part(1), alpha);

        float Part(float offset)
        {
            var place = (offset + hue * 6) % 6;
            return value - value * saturation * Math.Clamp(Math.Min(place, 4 - place), 0, 1);
        }
    }

    public Vector4 ToVector() => new(R, G, B, A);
    public static Color FromVector(Vector4 value) => new(value.X, value.Y, value.Z, value.W);

    /// <summary>The text RRGGBBAA in capitals.</summary>
    public string ToHex() => ((Rgba)this).ToHex();

    /// <summary>Reads #RGB, #RGBA, #RRGGBB, #RRGGBBAA or the name of a colour.</summary>
    public static bool TryParse(string? text, out Color color)
    {
        color = White;
        if (string.IsNullOrEmpty(text)) return false;
        if (text[0] != '#') return Names.TryGetValue(text, out color);

        var digits = text.AsSpan(1);
        if (digits.Length is not (3 or 4 or 6 or 8) ||
            !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)) return false;

        var isShort = digits.Length <= 4;
        var hasAlpha = digits.Length is 4 or 8;
        if (!hasAlpha) value = isShort ? value << 4 | 0xF : value << 8 | 0xFF;
        color = isShort
            ? new Rgba((byte)((value >> 12 & 15) * 17), (byte)((value >> 8 & 15) * 17), (byte)((value >> 4 & 15) * 17), (byte)((value & 15) * 17))
            : new Rgba((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }

    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour: use #RGB, #RGBA, #RRGGBB, #RRGGBBAA or a name.");

    public static Color operator *(Color left, Color right) => new(left.R * right.R, left.G * right.G, left.B * right.B, left.A * right.A);
    public static Color operator *(Color color, float factor) => new(color.R * factor, color.G * factor, color.B * factor, color.A * factor);
    public static Color operator +(Color left, Color right) => new(left.R + right.R, left.G + right.G, left.B + right.B, left.A + right.A);
    public static Color operator -(Color left, Color right) => new(left.R - right.R, left.G - right.G, left.B - right.B, left.A - right.A);

    private static readonly Dictionary<string, Color> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["red"] = new Rgba(255, 0, 0), ["cyan"] = new Rgba(0, 255, 255), ["blue"] = new Rgba(0, 0, 255),
        ["darkblue"] = new Rgba(0, 0, 160), ["lightblue"] = new Rgba(173, 216, 230), ["purple"] = new Rgba(128, 0, 128),
        ["yellow"] = new Rgba(255, 255, 0), ["lime"] = new Rgba(0, 255, 0), ["fuchsia"] = new Rgba(255, 0, 255),
        ["magenta"] = new Rgba(255, 0, 255), ["white"] = new Rgba(255, 255, 255), ["silver"] = new Rgba(192, 192, 192),
        ["grey"] = new Rgba(128, 128, 128), ["gray"] = new Rgba(128, 128, 128), ["black"] = new Rgba(0, 0, 0),
        ["orange"] = new Rgba(255, 165, 0), ["brown"] = new Rgba(165, 42, 42), ["maroon"] = new Rgba(128, 0, 0),
        ["green"] = new Rgba(0, 128, 0), ["olive"] = new Rgba(128, 128, 0), ["navy"] = new Rgba(0, 0, 128),
        ["teal"] = new Rgba(0, 128, 128), ["aqua"] = new Rgba(0, 255, 255), ["clear"] = new Color(0, 0, 0, 0),
    };
}

/// <summary>A colour of four bytes, as pixels and vertices hold it.</summary>
public readonly record struct Rgba(byte R, byte G, byte B, byte A = 255)
{
    public string ToHex() => $"{R:X2}{G:X2}{B:X2}{A:X2}";

    // The one conversion between bytes and floats: palette and cells are compared exactly.
    public static implicit operator Color(Rgba color) => new(color.R / 255f, color.G / 255f, color.B / 255f, color.A / 255f);
    public static implicit operator Rgba(Color color) => new(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));

    private static byte Byte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);
}
