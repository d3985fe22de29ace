/*
 * Chooses a text form by the declared type T: plain types go to GenericParser, JSON nodes and
 * records through their JSON. A type that fits none of these is reported as an error, but the call
 * still returns. Writing then falls back to ToString and reading to the default of T.
 */
using Orvane.Engine.Json;

namespace Orvane.Commons;

/// <summary>The text of a value as older versions of the application stored it.</summary>
public class Deprecated_GenericParser<T>
{
    /// <summary>
    /// DateTime is here because GenericParser writes it as ticks.
    /// </summary>
    private static readonly Type[] PlainTypes =
        [typeof(string), typeof(int), typeof(float), typeof(double), typeof(bool), typeof(DateTime)];

    private readonly GenericParser _plainParser = new();

    public string GetStringFromValue(T value)
    {
        if (PlainTypes.Contains(typeof(T))) return _plainParser.GetStringFromValue<T>(value);

        // The cases look at the value, so a null node or record matches none of them: it is
        // reported and becomes an empty text.
        switch (value)
        {
            case JsonNode or LegacyJsonNode: return value.ToString()!;
            case IJSONParseable<T> record: return record.Parse().ToString();
            case Deprecated_IJSONSerializable<T> record: return record.Serialize().ToString();
            default:
                ReportUnknownType();
                return value?.ToString() ?? "";
        }
    }

    public T? GetValueFromString(string text)
    {
        if (PlainTypes.Contains(typeof(T))) return _plainParser.GetValueFromString<T>(text);
        if (typeof(T) == typeof(JsonNode)) return (T)(object)JsonNode.Parse(text);
        if (typeof(T) == typeof(LegacyJsonNode)) return (T)(object)LegacyJsonNode.Parse(text);
        // Activator needs a constructor without arguments, and what the fill method returns is the
        // result.
        if (typeof(T).IsAssignableTo(typeof(Deprecated_IJSONSerializable<T>)))
            return ((Deprecated_IJSONSerializable<T>)Activator.CreateInstance<T>()!).FillWithDeserializedData(text);
        if (typeof(T).IsAssignableTo(typeof(IJSONParseable<T>)))
            return ((IJSONParseable<T>)Activator.CreateInstance<T>()!).FillWithParsedData(text);

        ReportUnknownType();
        return default;
    }

    private static void ReportUnknownType() => OVL.Error((object)"No defined parser for this type!");
}
