using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>The waterfalls of one ad type, by name.</summary>
public sealed class AdTypePlacements(Dictionary<string, List<AdPlacementInfo>> waterfallsPlacements)
{
    private const string AD_GROUP_KEY = "group";
    private const string ENTRIES_KEY = "entries";
    private const string WEIGHT_KEY = "weight";
    private const string Source = "AdTypePlacements. ctor(JSONNode). ";
    private const string DrawSource = "AdTypePlacements. GetAdPlacementsDrawnWithProbability. ";

    public AdTypePlacements(JsonNode json) : this(json.Keys.ToDictionary(name => name, name => ReadWaterfall(name, json[name].AsArray)))
    {
        if (Waterfalls.Count == 0) throw new FormatException(Source + "No waterfalls");
    }

    public Dictionary<string, List<AdPlacementInfo>> Waterfalls { get; } = waterfallsPlacements;

    public static List<AdPlacementInfo> GetAdPlacementsDrawnWithProbability(JsonNode entries, string adGroup)
    {
        try
        {
            var weighted = new List<ObjectWithProbability<AdPlacementInfo>>();
            foreach (var entry in entries.Children)
            {
                if (!entry.Has(WEIGHT_KEY)) OVL.Error(DrawSource + "Placement dosen't contains weight key!");
                weighted.Add(new(AdPlacementInfo.Read(entry, adGroup), entry[WEIGHT_KEY].AsFloat));
            }

            if (weighted.Count == 0) throw new FormatException(DrawSource + "List placementsWithProbability is Empty!");
            return RandomListWithProbability.Get(weighted);
        }
        catch (Exception failure)
        {
            throw new FormatException($"{DrawSource}Failed drawn due: {failure.Message}", failure);
        }
    }

    private static List<AdPlacementInfo> ReadWaterfall(string name, JsonArray entries)
    {
        if (entries.Count == 0) OVL.Warning($"{Source}Empty waterfall: {name}");
        var placements = new List<AdPlacementInfo>();
        foreach (var entry in entries)
        {
            try
            {
                var group = entry[AD_GROUP_KEY].Value;
                if (entry.Has(ENTRIES_KEY)) placements.AddRange(GetAdPlacementsDrawnWithProbability(entry[ENTRIES_KEY], group));
                else placements.Add(AdPlacementInfo.Read(entry, group));
            }
            catch (Exception failure)
            {
                var message = $"{Source}Ignoring placement due to error: {failure.Message}";
                if (failure is SmallException) OVL.Debug(message);
                else if (message.Contains("AdProviderType: Max")) OVL.Warning(message);
                else OVL.Error(message);
            }
        }

        return placements;
    }
}
