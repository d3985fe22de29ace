/*
 * Turns each key and each value into its own text with GenericParserWithJson and keeps the pairs
 * as members of one JSON object.
 */
using Orvane.Engine.Json;

namespace Orvane.Commons;

/// <summary>A dictionary as a JSON object of texts.</summary>
public class DictionaryParser<TKey, TValue> : IParser<Dictionary<TKey, TValue>> where TKey : notnull
{
    private readonly GenericParserWithJson _genericParserWithJson = new();

    public virtual string ToParsedString(Dictionary<TKey, TValue> dictionary)
    {
        var members = new JsonObject();
        // Numbers and booleans become texts too: the pair 1 and true is the member "1" with
        // "True".
        foreach (var (key, value) in dictionary)
            members[_genericParserWithJson.GetStringFromValue<TKey>(key)] = _genericParserWithJson.GetStringFromValue<TValue>(value);
        return members.ToString();
    }

    public virtual Dictionary<TKey, TValue> Parse(string? jsonString)
    {
        var dictionary = new Dictionary<TKey, TValue>();
        // Add throws if two names read as the same key, such as "1" and "01" for int.
        foreach (var (key, value) in JsonNode.Parse(jsonString).AsObject)
            dictionary.Add(_genericParserWithJson.GetValueFromString<TKey>(key), _genericParserWithJson.GetValueFromString<TValue>(value.Value));
        return dictionary;
    }
}
