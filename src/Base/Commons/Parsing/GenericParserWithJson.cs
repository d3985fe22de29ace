/*
 * Asks GenericParser.Supports about the declared type T and sends the value either to
 * GenericParser or to the JSON methods here. Those accept the two general node types and types
 * that implement one of the two record contracts. Any other type ends in an exception, both when
 * writing and when reading.
 */
using Orvane.Engine.Json;

namespace Orvane.Commons;

/// <summary>
/// The parser that values are stored with: plain values in their plain form, JSON nodes and JSON records as JSON.
/// Nodes are taken by their general type only; a value declared as an object or array is refused.
/// </summary>
public class GenericParserWithJson
{
    private readonly GenericParser _genericParser = new();

    public string GetStringFromValue<T>(object? value) => GenericParser.Supports(typeof(T))
        ? _genericParser.GetStringFromValue<T>(value)
        : GetStringFromValueJson<T>(value);

    public T GetValueFromString<T>(string? valueAsString) => GenericParser.Supports(typeof(T))
        ? _genericParser.GetValueFromString<T>(valueAsString)
        : GetValueFromStringJson<T>(valueAsString);

    public static string GetStringFromValueJson<T>(object? value)
    {
        // The parameter is an object, so its type is checked only here, at run time. Null is let
        // through so that an unsupported T is reported first; ThrowIfNull refuses it afterwards.
        if (value is not (T or null)) throw new InvalidCastException($"{value.GetType()} is no {typeof(T)}.");
        if (!IsNode<T>() && !Is<T, IJSONParseable<T>>() && !Is<T, Deprecated_IJSONSerializable<T>>())
            throw new ParsingTypeToStringException(typeof(T).FullName);

        ArgumentNullException.ThrowIfNull(value);
        // The current contract comes before the older one, in the same order as when reading, so a
        // type with both uses one form in both directions. Nodes fall to the last case and are
        // written as they are.
        object node = value switch
        {
            IJSONParseable<T> record => record.Parse(),
            Deprecated_IJSONSerializable<T> record => record.Serialize(),
            _ => value,
        };
        return node.ToString()!;
    }

    public static T GetValueFromStringJson<T>(string? valueAsString)
    {
        if (typeof(T) == typeof(JsonNode)) return (T)(object)JsonNode.Parse(valueAsString);
        if (typeof(T) == typeof(LegacyJsonNode)) return (T)(object)LegacyJsonNode.Parse(valueAsString);
        // The fresh instance only serves to call the fill method, whose return value is the
        // result.
        if (Is<T, IJSONParseable<T>>())
            return ((IJSONParseable<T>)Activator.CreateInstance<T>()!).FillWithParsedData(valueAsString!);
        if (Is<T, Deprecated_IJSONSerializable<T>>())
            return ((Deprecated_IJSONSerializable<T>)Activator.CreateInstance<T>()!).FillWithDeserializedData(valueAsString!);
        throw new ParsingTypeFromStringException(typeof(T).FullName);
    }

    /// <summary>
    /// Compares exact types, so a derived node type does not pass.
    /// </summary>
    private static bool IsNode<T>() => typeof(T) == typeof(JsonNode) || typeof(T) == typeof(LegacyJsonNode);

    private static bool Is<T, TContract>() => typeof(T).IsAssignableTo(typeof(TContract));
}
