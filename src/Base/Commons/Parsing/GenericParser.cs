using System.Globalization;

namespace Orvane.Commons;

/// <summary>
/// Gives every plain value one text form. All stored values are in this form, and players' devices hold texts
/// of every older version: what was ever written must read back to the same value.
/// </summary>
public class GenericParser
{
    /// <summary>The types that are written in their own default form.</summary>
    public static readonly IReadOnlyList<Type> TYPES_WHICH_SHOULD_USE_TO_STRING =
        [typeof(string), typeof(int), typeof(float), typeof(double), typeof(long), typeof(bool), typeof(uint)];

    public static bool Supports(Type type) =>
        type.IsEnum || type == typeof(DateTime) || TYPES_WHICH_SHOULD_USE_TO_STRING.Contains(type);

    public string GetStringFromValue<T>(object? value)
    {
        if (value is not (T or null)) throw new InvalidCastException($"{value.GetType()} is no {typeof(T)}.");
        if (!Supports(typeof(T))) throw new ParsingTypeToStringException(typeof(T).FullName);

        ArgumentNullException.ThrowIfNull(value);
        return value switch
        {
            string text => text,
            float number => NumberTexts.Write(number),
            double number => NumberTexts.Write(number),
            DateTime date => date.Ticks.ToString(CultureInfo.InvariantCulture),
            Enum => ((int)value).ToString(CultureInfo.InvariantCulture),
            _ => Convert.ToString(value, CultureInfo.InvariantCulture)!,
        };
    }

    public T GetValueFromString<T>(string? valueAsString)
    {
        var type = typeof(T);
        object? value =
            type == typeof(string) ? valueAsString
            : type == typeof(int) ? NumberTexts.ReadInt(valueAsString)
            : type == typeof(uint) ? uint.Parse(valueAsString!, NumberStyles.Integer, CultureInfo.InvariantCulture)
            : type == typeof(float) ? NumberTexts.ReadFloatFrenchFirst(valueAsString)
            : type == typeof(double) ? NumberTexts.ReadDoubleFrenchFirst(valueAsString)
            : type == typeof(long) ? NumberTexts.ReadLong(valueAsString)
            : type == typeof(bool) ? bool.Parse(valueAsString!)
            : type.IsEnum ? Enum.ToObject(type, NumberTexts.ReadInt(valueAsString))
            : type == typeof(DateTime) ? new DateTime(NumberTexts.ReadLong(valueAsString))
            : throw new ParsingTypeFromStringException(type.FullName);
        return (T)value!;
    }
}
