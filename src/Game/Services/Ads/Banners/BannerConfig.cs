/*
 * Holds a banner variant with its enum values still as text, read from JSON or built as a default.
 * The configuration generator parses the names later.
 */
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>A banner variant as the makers write it.</summary>
internal sealed record BannerConfig(
    string Name,
    string PlacementName,
    string BannerPosition,
    string BannerWidth,
    string BannerProvider,
    string RefreshMode,
    int RefreshTime,
    IReadOnlyList<string> WaterfallPlacements,
    IReadOnlyDictionary<string, string> SubproviderUUIDs)
{
    /// <summary>
    /// These names must match enum members exactly, because they are parsed like those of a
    /// variant.
    /// </summary>
    public static BannerConfig CreateDefault() =>
        new("banner_fallback", "none", "Bottom", "UnknownWidth", "Unknown", "Auto", 0, [], new Dictionary<string, string>());

    public static BannerConfig CreateFromJSON(JsonNode json) => new(
        json["name"].Value,
        json["placementName"].Value,
        ReadName(json["position"]),
        ReadName(json["width"]),
        ReadName(json["provider"]),
        ReadName(json["adRefreshMode_v3"]),
        json["adRefreshTime"].AsInt,
        [.. json["waterfallPlacements"].Children.Select(placement => placement.Value)],
        json["subproviders"].Children.ToDictionary(
            subprovider => subprovider["subprovider_name"].Value,
            subprovider => subprovider["placement_uuid"].Value));

    /// <summary>
    /// Raises the first letter so that "bottom" matches the member Bottom in the case-sensitive
    /// parsing. The other letters stay as written.
    /// </summary>
    private static string ReadName(JsonNode text) => text.Value.FirstCharToUpper() ?? "";
}
