using Orvane.Engine.Json;

namespace Orvane.Services;

public interface IMediationConfig
{
    string Version { get; }
    string Variant { get; }
    List<IProviderConfig> ProviderConfigs { get; }
    IWaterfallConfig GetAdPlacements(AdType adType, string waterfallID);
}

public interface IWaterfallConfig
{
    IReadOnlyList<IAdPlacementInfo> BiddingPlacements { get; }
    IReadOnlyList<IAdPlacementInfo> WaterfallPlacements { get; }
}

public sealed record WaterfallConfig(IReadOnlyList<IAdPlacementInfo> BiddingPlacements, IReadOnlyList<IAdPlacementInfo> WaterfallPlacements)
    : IWaterfallConfig;

public interface IJSONDecoder
{
    /// <summary>The document that stands enciphered under the key.</summary>
    JsonNode Get(JsonNode json, string key);
}

public sealed class JSONDecrypter(IDecoder decoder) : IJSONDecoder
{
    public JsonNode Get(JsonNode json, string key) => JsonNode.Parse(decoder.Decode(json[key].Value));
}
