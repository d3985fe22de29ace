using Orvane.Engine.Json;

namespace Orvane.Services.Mediation;

/// <summary>What the ads backend tells an installation: the placements to try for each ad type, and the providers' app ids.</summary>
public sealed class MediationConfig() : IMediationConfig
{
    private const string VERSION_KEY = "version";
    private const string VARIANT_KEY = "variant";
    private const string IS_SAFE_MODE_KEY = "is_safe_mode";
    private const string AD_TYPES_KEY = "ad_types";
    private const string BIDDING_AD_TYPES_KEY = "bidding_ad_types";
    private const string MULTI_BIDDING_AD_TYPES_KEY = "multi_bidding_ad_types";
    private const string APP_ID_KEY = "providers_app_ids";
    private const string BiddingGroup = "bidding";
    private const string Source = "MediationConfig. ctor(string). ";

    public MediationConfig(string? jsonData, IJSONDecoder decoder, IPluginConfig pluginConfig, bool isAndroid) : this()
    {
        if (string.IsNullOrEmpty(jsonData)) throw new FormatException(Source + "JsonData is null or empty");
        if (!JsonNode.TryParse(jsonData, out var json)) throw new FormatException(Source + "Cannot parse mediation config to JSONNode");

        Version = TryReadVersion(json);
        Variant = TryReadVariant(json) ?? Variant;
        IsSafeMode = TryReadSafeMode(json);
        TryReadAdTypes(json, decoder);
        TryReadBiddingAdTypes(json, decoder);
        TryReadAppIDFromDB(pluginConfig, isAndroid);
        if (json.Has(APP_ID_KEY)) TryReadAppID(decoder.Get(json, APP_ID_KEY));
    }

    public string Version { get; private init; } = "";
    public string Variant { get; private init; } = "None";
    public Dictionary<AdType, AdTypePlacements> AdTypesPlacements { get; private init; } = [];
    public Dictionary<AdType, List<AdPlacementInfo>> AdTypesMultiBiddingPlacements { get; private init; } = [];
    public List<IProviderConfig> ProviderConfigs { get; private init; } = [];
    public bool IsSafeMode { get; private init; }

    public IWaterfallConfig GetAdPlacements(AdType adType, string waterfallID)
    {
        var waterfall = AdTypesPlacements.GetValueOrDefault(adType)?.Waterfalls.GetValueOrDefault(waterfallID) ?? [];
        var bidding = AdTypesMultiBiddingPlacements.GetValueOrDefault(adType) ?? [];
        if (waterfall.Count + bidding.Count == 0)
            OVL.Warning($"MediationConfig. GetAdPlacements. NotFound. AdType: {adType} waterfallID: {waterfallID}");

        return new WaterfallConfig([.. bidding], [.. waterfall]);
    }

    public List<AdProviderType> GetAllConfiguredProviders() =>
    [
        .. AdTypesPlacements.Values.SelectMany(type => type.Waterfalls.Values).Concat(AdTypesMultiBiddingPlacements.Values)
            .SelectMany(placements => placements).Select(placement => placement.Provider).Distinct(),
    ];

    /// <summary>A copy whose waterfalls hold only these providers; the bidding lists stay whole.</summary>
    public MediationConfig GetFilteredMediationConfigWithOnlyInitializedProviders(List<AdProviderType> providers) => new()
    {
        Version = Version,
        Variant = Variant,
        IsSafeMode = IsSafeMode,
        ProviderConfigs = ProviderConfigs,
        AdTypesMultiBiddingPlacements = AdTypesMultiBiddingPlacements.ToDictionary(type => type.Key, type => type.Value.ToList()),
        AdTypesPlacements = AdTypesPlacements.ToDictionary(type => type.Key, type => new AdTypePlacements(type.Value.Waterfalls.ToDictionary(
            waterfall => waterfall.Key,
            waterfall => waterfall.Value.Where(placement => providers.Contains(placement.Provider)).Select(kept => kept with { }).ToList()))),
    };

    public void AddDummyProvider() => Force(AdProviderType.Dummy, "dummy");

    public void AddOrvaneProvider() => Force(AdProviderType.Orvane, "orvane");

    private void Force(AdProviderType provider, string name)
    {
        OVL.Warning($"{provider} Provider was force added to MediationConfig");
        var placement = new AdPlacementInfo(provider, name + "Placement", name, name + "Group") { ECPM = 1 };
        foreach (var adType in (AdType[])[AdType.Interstitial, AdType.RewardedVideo])
        {
            AdTypesPlacements.GetValueOrDefault(adType)?.Waterfalls.Add(adType.ToString(), [placement]);
            AdTypesMultiBiddingPlacements.GetValueOrDefault(adType)?.Add(placement);
        }
    }

    private static string TryReadVersion(JsonNode json) =>
        json.Has(VERSION_KEY) ? json[VERSION_KEY].Value : throw new FormatException(Source + "Cannot read version");

    private static string? TryReadVariant(JsonNode json) => json.Has(VARIANT_KEY) ? json[VARIANT_KEY].Value : null;

    private static bool TryReadSafeMode(JsonNode json)
    {
        if (!json.Has(IS_SAFE_MODE_KEY)) return false;
        if (bool.TryParse(json[IS_SAFE_MODE_KEY].Value, out var isSafeMode)) return isSafeMode;

        OVL.Error("Ads safe mode value parse exception");
        return false;
    }

    private void TryReadAdTypes(JsonNode json, IJSONDecoder decoder)
    {
        if (!json.Has(AD_TYPES_KEY))
        {
            OVL.Warning("[MediationConfig] Key: ad_types don't exist in mediation config - initializing with empty");
            return;
        }

        foreach (var (adType, waterfalls) in ByAdType(decoder.Get(json, AD_TYPES_KEY))) AdTypesPlacements.Add(adType, new AdTypePlacements(waterfalls));
        if (!AdTypesPlacements.ContainsKey(AdType.Interstitial)) throw new FormatException(Source + "No interstitials defined");
        if (!AdTypesPlacements.ContainsKey(AdType.RewardedVideo)) throw new FormatException(Source + "No rewarded videos defined");
    }

    private void TryReadBiddingAdTypes(JsonNode json, IJSONDecoder decoder)
    {
        var isMulti = json.Has(MULTI_BIDDING_AD_TYPES_KEY);
        if (!isMulti && !json.Has(BIDDING_AD_TYPES_KEY)) return;

        foreach (var (adType, value) in ByAdType(decoder.Get(json, isMulti ? MULTI_BIDDING_AD_TYPES_KEY : BIDDING_AD_TYPES_KEY)))
            AdTypesMultiBiddingPlacements.Add(adType, [.. (isMulti ? value.Children : [value]).Select(one => AdPlacementInfo.Read(one, BiddingGroup))]);
    }

    private void TryReadAppIDFromDB(IPluginConfig pluginConfig, bool isAndroid)
    {
        foreach (var type in pluginConfig.GetAllConfiguredProviderTypes())
            if (pluginConfig.GetProviderConfig(type)?.AppID(isAndroid) is { Length: > 0 } id) ProviderConfigs.Add(new ProviderConfig(type, id, id));
    }

    private void TryReadAppID(JsonNode ids)
    {
        foreach (var key in ids.Keys)
        {
            var type = Enum.TryParse<AdProviderType>(key, out var named) ? named : AdProviderType.Dummy;
            if (!ProviderConfigs.Exists(config => config.ProviderType == type))
                ProviderConfigs.Add(new ProviderConfig(type, ids[key]["ios"].Value, ids[key]["android"].Value));
        }
    }

    private static IEnumerable<(AdType, JsonNode)> ByAdType(JsonNode json)
    {
        foreach (var key in json.Keys)
        {
            if (AdPlacementInfo.Match<AdType>(key.Replace("_", "")) is { } adType) yield return (adType, json[key]);
            else OVL.Debug($"{Source}AdType: {key} is not supported");
        }
    }
}
