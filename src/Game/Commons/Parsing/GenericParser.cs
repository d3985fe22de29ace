using System.Globalization;

namespace Orvane.Commons.Parsing;

/// <summary>
/// Gives every plain value one text form. All stored values are in this form, and players' devices hold texts
/// of every older version: what was ever written must read back to the same value.
/// </summary>
public class GenericParser
{
    /// <summary>The types that are written in their own default form.</summary>
    public static readonly IReadOnlyList<Type> TYPES_WHICH_SHOULD_USE_TO_STRING =
        [typeof(string), typeof(int), typeof(float), typeof(double), typeof(long), typeof(bool), typeof(uint)];

    private static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    // Set by hand: "fr-FR" itself follows the culture data of the machine, which changes between versions.
    private static readonly NumberFormatInfo French = new()
    {
        NumberDecimalSeparator = ",", NumberGroupSeparator = "\u00a0",
        CurrencyDecimalSeparator = ",", CurrencyGroupSeparator = "\u00a0", CurrencySymbol = "€",
    };

    public string GetStringFromValue<T>(object? value)
    {
        if (value is not (T or null)) throw new InvalidCastException($"{value.GetType()} is no {typeof(T)}.");

        var type = typeof(T);
        if (!type.IsEnum && type != typeof(DateTime) && !TYPES_WHICH_SHOULD_USE_TO_STRING.Contains(type))
            throw new ParsingTypeToStringException(type.FullName);

        ArgumentNullException.ThrowIfNull(value);
        return value switch
        {
            string text => text,
            // The default forms of today's runtime have more digits, and write minus zero as "-0".
            float number => number == 0 ? "0" : number.ToString("G7", Invariant),
            double number => number == 0 ? "0" : number.ToString("G15", Invariant),
            DateTime date => date.Ticks.ToString(Invariant),
            Enum => ((int)value).ToString(Invariant),
            _ => Convert.ToString(value, Invariant)!,
        };
    }

    public T GetValueFromString<T>(string? valueAsString)
    {
        var type = typeof(T);
        object? value =
            type == typeof(string) ? valueAsString
            : type == typeof(int) ? int.Parse(valueAsString!, NumberStyles.Integer, Invariant)
            : type == typeof(uint) ? uint.Parse(valueAsString!, NumberStyles.Integer, Invariant)
            : type == typeof(float) ? ReadFloat(valueAsString)
            : type == typeof(double) ? ReadDouble(valueAsString)
            : type == typeof(long) ? long.Parse(valueAsString!, NumberStyles.Integer, Invariant)
            : type == typeof(bool) ? bool.Parse(valueAsString!)
            : type.IsEnum ? Enum.ToObject(type, int.Parse(valueAsString!, NumberStyles.Integer, Invariant))
            : type == typeof(DateTime) ? new DateTime(long.Parse(valueAsString!, NumberStyles.Integer, Invariant))
            : throw new ParsingTypeFromStringException(type.FullName);
        return (T)value!;
    }

    // Older versions wrote numbers in the language of the device, so a comma is a decimal comma here and "0,5" is a half.
    private static double ReadDouble(string? text)
    {
        if (double.TryParse(text, NumberStyles.Any, French, out var french) && !IsTooLarge(french, text)) return french;

        var number = double.Parse(text!, NumberStyles.Float | NumberStyles.AllowThousands, Invariant);
        return IsTooLarge(number, text) ? throw new OverflowException($"'{text}' is too large for a number.") : number;
    }

    private static float ReadFloat(string? text)
    {
        if (float.TryParse(text, NumberStyles.Any, French, out var french) && !IsTooLarge(french, text)) return french;

        var number = float.Parse(text!, NumberStyles.Float | NumberStyles.AllowThousands, Invariant);
        return IsTooLarge(number, text) ? throw new OverflowException($"'{text}' is too large for a number.") : number;
    }

    // The runtime reads a number beyond the range as infinity instead of refusing it.
    private static bool IsTooLarge(double number, string? text) => double.IsInfinity(number) && text!.Any(char.IsAsciiDigit);
}
