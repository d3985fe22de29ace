/*
 * Puts the text that GenericParserWithJson gives for each element into a JSON array, and reads
 * them back in the same order.
 */
using Orvane.Engine.Json;

namespace Orvane.Commons;

/// <summary>A list as a JSON array of texts.</summary>
public class ListParser<T> : IParser<List<T>>
{
    private readonly GenericParserWithJson _genericParserWithJson = new();

    public virtual string ToParsedString(List<T> list)
    {
        var array = new JsonArray();
        // The numbers 1 and 2 become ["1","2"]; a null element throws.
        foreach (var element in list) array.Add(_genericParserWithJson.GetStringFromValue<T>(element));
        return array.ToString();
    }

    public virtual List<T> Parse(string? jsonString) =>
        [.. JsonNode.Parse(jsonString).AsArray.Select(element => _genericParserWithJson.GetValueFromString<T>(element.Value))];
}
