using System.Globalization;
using Orvane.Engine.Json;

namespace Orvane.Services;

public interface IAdPlacementInfo
{
    AdProviderType Provider { get; }
    IReadOnlyList<string> UsedSubproviders { get; }

    /// <summary>The provider's id of the ad unit.</summary>
    string PlacementID { get; }

    Optional<string> SegmentName { get; }
    string Name { get; }
    float ECPM { get; set; }
    string AdGroup { get; }
    IReadOnlyDictionary<AdSubProviderType, string> SubproviderUUIDs { get; }
}

/// <summary>One place where an ad can be asked for.</summary>
public sealed record AdPlacementInfo(AdProviderType Provider, string PlacementID, string Name, string AdGroup) : IAdPlacementInfo
{
    /// <summary>What the SDK calls the network of <see cref="AdProviderType.VendorAds"/>.</summary>
    public const string DefaultUsedSubProvider = "vendorads";

    private const string Source = "AdPlacementInfo. ctor(JSONNode). ";

    public IReadOnlyList<string> UsedSubproviders { get; init; } = [];
    public Optional<string> SegmentName { get; init; } = new();
    public float ECPM { get; set; }
    public IReadOnlyDictionary<AdSubProviderType, string> SubproviderUUIDs { get; init; } = new Dictionary<AdSubProviderType, string>();

    public static AdPlacementInfo Read(JsonNode json, string adGroup)
    {
        if (!json.Has("provider")) throw new FormatException(Source + "Provider is null or empty");

        var name = json["provider"].Value;
        var provider = Match<AdProviderType>(name) ?? throw new SmallException($"{Source}AdProviderType: {name} - not supported");
        if (!json.Has("placement_id")) throw new FormatException(Source + "AdPlacement. PlacementID is null or empty");

        return new AdPlacementInfo(provider, json["placement_id"].Value, json.Has("name") ? json["name"].Value : "no_name", adGroup)
        {
            UsedSubproviders = FillInDefaultUsedSubProviders(),
            SegmentName = json.Has("segment_name") ? new Optional<string>(json["segment_name"].Value) : new Optional<string>(),
            ECPM = json.Has("ecpm") ? ECPMHelper.ParseAndValidateECPM(json["ecpm"].Value) : ECPMHelper.DEFAULT_ECMP_VALUE,
            SubproviderUUIDs = ReadSubproviders(json["subproviders"]),
        };
    }

    /// <summary>By name alone, whatever its spaces and letter case.</summary>
    internal static T? Match<T>(string name) where T : struct, Enum =>
        Enum.GetNames<T>().Contains(name.Replace(" ", ""), StringComparer.OrdinalIgnoreCase) ? Enum.Parse<T>(name.Replace(" ", ""), true) : null;

    private static string[] FillInDefaultUsedSubProviders() => [DefaultUsedSubProvider];

    private static Dictionary<AdSubProviderType, string> ReadSubproviders(JsonNode list)
    {
        var ids = new Dictionary<AdSubProviderType, string>();
        foreach (var entry in list.Children)
        {
            var (name, id) = (entry["subprovider_name"].Value, entry["placement_uuid"].Value);
            var isAdded = Match<AdSubProviderType>(name) is { } type && ids.TryAdd(type, id);
            OVL.Debug(isAdded ? $"subproviders :: {name} - {id}" : $"subproviders :: ignoring unsupported subprovider '{name}'");
        }

        return ids;
    }
}

/// <summary>A placement names a provider that this version does not know, which is to be expected.</summary>
public sealed class SmallException(string message) : Exception(message);

public static class ECPMHelper
{
    public const float MIN_ECPM_VALUE = 0;
    public const float MAX_ECPM_VALUE = 200;
    public const float DEFAULT_ECMP_VALUE = 0;

    public static float ParseAndValidateECPM(string text) => ParseECPM(text) is var value && ValidateECPMValue(value) ? value : DEFAULT_ECMP_VALUE;

    public static float ParseECPM(string text)
    {
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value)) return value;

        OVL.Error($"ECPM parsing failed. Parsed data: {text}");
        return DEFAULT_ECMP_VALUE;
    }

    public static bool ValidateECPMValue(float value) => MathMethods.IsBetweenOrEqualApproximately(value, MIN_ECPM_VALUE, MAX_ECPM_VALUE);
}
