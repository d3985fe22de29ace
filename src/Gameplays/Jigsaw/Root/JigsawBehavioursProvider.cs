using Orvane.Engine.Json;

namespace Orvane.Gameplays.Jigsaw;

public interface IJigsawBehavioursProvider
{
    bool TryGetFeatureFlag(string key, out bool isEnabled);
    bool TryGetTextValue(string key, out string text);
}

/// <summary>Reads the switches that the art scene hands over. A developer's folder of recorded plays counts as one more.</summary>
public sealed class JigsawBehavioursProvider(IBehavioursProvider? behaviours, string replayFolder = "") : IJigsawBehavioursProvider
{
    public const string AnalyticsAutoplayer = "analytics_autoplayer";

    public bool TryGetFeatureFlag(string key, out bool isEnabled)
    {
        var member = Find(key, "is_enabled");
        isEnabled = member?.AsBool ?? false;
        return member is not null;
    }

    public bool TryGetTextValue(string key, out string text)
    {
        var member = Find(key, "text");
        text = member?.Value ?? "";
        return member is not null;
    }

    private JsonNode? Find(string key, string member)
    {
        JsonNode? node = null;
        if (key == AnalyticsAutoplayer && replayFolder.Length > 0) node = new JsonObject { ["is_enabled"] = true, ["text"] = replayFolder };
        else if (behaviours?.TryGet(key, out node) != true || node is null) return null;
        if (node.Has(member)) return node[member];

        Log.Error($"Key {member} doesn't exist!");
        return null;
    }
}
