using System.Globalization;

namespace Orvane.Commons;

/// <summary>Numbers as stored texts hold them.</summary>
internal static class NumberTexts
{
    private const NumberStyles Plain = NumberStyles.Float | NumberStyles.AllowThousands;

    private static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    // Set by hand: "fr-FR" itself follows the culture data of the machine, which changes between versions.
    private static readonly NumberFormatInfo French = new()
    {
        NumberDecimalSeparator = ",", NumberGroupSeparator = "\u00a0",
        CurrencyDecimalSeparator = ",", CurrencyGroupSeparator = "\u00a0", CurrencySymbol = "€",
    };

    // The default forms of today's runtime have more digits, and write minus zero as "-0".
    public static string Write(float number) => number == 0 ? "0" : number.ToString("G7", Invariant);

    public static string Write(double number) => number == 0 ? "0" : number.ToString("G15", Invariant);

    public static int ReadInt(string? text) => int.Parse(text!, NumberStyles.Integer, Invariant);

    public static long ReadLong(string? text) => long.Parse(text!, NumberStyles.Integer, Invariant);

    public static float ReadFloat(string? text) => Checked(float.Parse(text!, Plain, Invariant), text);

    public static double ReadDouble(string? text) => Checked(double.Parse(text!, Plain, Invariant), text);

    // Older versions wrote numbers in the language of the device, so a comma is a decimal comma here and "0,5" is a half.
    public static float ReadFloatFrenchFirst(string? text) =>
        float.TryParse(text, NumberStyles.Any, French, out var number) && !IsTooLarge(number, text) ? number : ReadFloat(text);

    public static double ReadDoubleFrenchFirst(string? text) =>
        double.TryParse(text, NumberStyles.Any, French, out var number) && !IsTooLarge(number, text) ? number : ReadDouble(text);

    private static T Checked<T>(T number, string? text) where T : IConvertible =>
        IsTooLarge(number.ToDouble(Invariant), text) ? throw new OverflowException($"'{text}' is too large for a number.") : number;

    // The runtime reads a number beyond the range as infinity instead of refusing it.
    private static bool IsTooLarge(double number, string? text) => double.IsInfinity(number) && text!.Any(char.IsAsciiDigit);
}
