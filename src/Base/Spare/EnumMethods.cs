using Orvane.Engine;

namespace Orvane.Commons;

public static class EnumMethods
{
    public static T ParseWithDefaultValue<T>(string? valueToParse, T defaultValue) where T : struct, Enum
    {
        try
        {
            return Enum.Parse<T>(valueToParse!);
        }
        catch (Exception error) when (error is ArgumentException or OverflowException)
        {
            Log.Error(error.ToString());
            return defaultValue;
        }
    }

    public static T ParseWithoutCaseSensitivityAndSpaces<T>(string valueToParse) where T : struct, Enum
    {
        var wanted = valueToParse.Replace(" ", "", StringComparison.Ordinal);
        var name = Array.Find(Enum.GetNames<T>(), name => name.Equals(wanted, StringComparison.OrdinalIgnoreCase));
        return name is not null
            ? Enum.Parse<T>(name)
            : throw new Exception($"In EnumType: {typeof(T).Name} there is no value not case sensitive value: {wanted}");
    }
}
