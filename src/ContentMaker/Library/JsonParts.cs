using System.Text.Json.Nodes;

namespace Orvane.ContentMaker.Library;

/// <summary>Turns sequences into parts of a JSON document.</summary>
public static class JsonParts
{
    public static JsonArray ToJson(this IEnumerable<JsonNode?> items) => new([.. items]);
    public static JsonArray ToJson(this IEnumerable<string> items) => new([.. items.Select(item => (JsonNode)item)]);
    public static JsonArray ToJson(this IEnumerable<int> items) => new([.. items.Select(item => (JsonNode)item)]);

    /// <summary>One member for each item.</summary>
    public static JsonObject ToJson<T>(this IEnumerable<T> items, Func<T, string> name, Func<T, JsonNode?> value) =>
        new(items.Select(item => KeyValuePair.Create(name(item), value(item))));
}
