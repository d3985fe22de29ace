/*
 * Turns a dictionary of parameters into an event for the queue. From gives it a new GUID, by which
 * the queue later finds and removes it, and ToJson converts each value.
 */
using System.Globalization;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>One event in the queue. All its plain values are texts.</summary>
public sealed record Event(string Guid, JsonNode RootNode)
{
    public static Event From(IReadOnlyDictionary<string, object> parameters)
    {
        var json = new JsonObject();
        foreach (var (key, value) in parameters) json[key] = ToJson(value);
        return new Event(System.Guid.NewGuid().ToString(), json);
    }

    /// <summary>
    /// The first fitting arm wins: true becomes "true", 0.12345f becomes "0.123", and JSON keeps
    /// its structure. A double is no float, so it falls to the last arm, as do ints, strings and
    /// null.
    /// </summary>
    private static JsonNode ToJson(object? value) => value switch
    {
        bool isTrue => (JsonNode)(isTrue ? "true" : "false"),
        float number => number.ToString("0.000", CultureInfo.InvariantCulture),
        JsonNode node => node,
        LegacyJsonNode node => node.ConvertToNewJSON(),
        _ => StringMethods.GetReadableString(value).Replace("\0", ""),
    };
}
