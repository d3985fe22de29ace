using Orvane.ArtScene;
using Orvane.Engine.Json;

namespace Orvane.Gameplays.Jigsaw;

public interface IJigsawBehavioursProvider
{
    /// <summary>A behaviour can be read as a truth value or as a text, and as nothing else.</summary>
    bool TryGet<T>(string key, out T? value);
}

/// <summary>Reads the switches that the art scene hands over. A developer's folder of recorded plays counts as one more.</summary>
public sealed class JigsawBehavioursProvider(IBehavioursProvider? behaviours, string replayFolder = "") : IJigsawBehavioursProvider
{
    public const string AnalyticsAutoplayer = "analytics_autoplayer";

    public bool TryGet<T>(string key, out T? value)
    {
        object? found = Find(key) is not { } node ? null
            : typeof(T) == typeof(bool) && TryGetFeatureFlag(node, out var isEnabled) ? isEnabled
            : typeof(T) == typeof(string) && TryGetTextValue(node, out var text) ? text
            : null;
        value = found is null ? default : (T)found;
        return found is not null;
    }

    private static bool TryGetFeatureFlag(JsonNode node, out bool isEnabled)
    {
        isEnabled = node["is_enabled"].AsBool;
        if (!node.Has("is_enabled")) Log.Error("Key is_enabled doesn't exist!");
        return node.Has("is_enabled");
    }

    private static bool TryGetTextValue(JsonNode node, out string text)
    {
        text = node["text"].Value;
        if (!node.Has("text")) Log.Error("Key text doesn't exist!");
        return node.Has("text");
    }

    private JsonNode? Find(string key)
    {
        if (key == AnalyticsAutoplayer && replayFolder.HasValue()) return new JsonObject { ["is_enabled"] = true, ["text"] = replayFolder };

        return behaviours is not null && behaviours.TryGet(key, out JsonNode? node) ? node : null;
    }
}
