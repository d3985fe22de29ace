using Orvane.Engine.Json;

namespace Orvane.Configuration;

/// <summary>Reads the variants of an experiment from its description.</summary>
internal static class ExperimentVariantHelper
{
    /// <summary>Weights by name, in the order of the description. A name that comes twice is an error.</summary>
    public static OrderedDictionary<string, int> CreateVariants(JsonNode config)
    {
        var variants = new OrderedDictionary<string, int>();
        foreach (var variant in config.AsArray) variants.Add(variant["name"].Value, variant["weight"].AsInt);
        return variants;
    }

    public static JsonNode? GetVariant(string name, JsonNode config) =>
        config.AsArray.FirstOrDefault(variant => variant["name"].Value == name);
}
