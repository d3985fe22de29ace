/*
 * Finds the eCPM of a banner placement in the cached mediation configuration. The loader reads the
 * file, deciphers the part with the ad types and returns its list of banner groups. The provider
 * searches such a list for a placement id and throws if it is absent.
 */
using System.Text;
using Orvane.Engine.Json;

namespace Orvane.Services;

public readonly record struct BannerECPMInfo(string PlacementID, float ECPM);

public sealed class ECPMNotFoundException(string placementId) : Exception($"Can't find ecpm for placement id: {placementId}");

/// <summary>Looks up what a banner placement is worth. The first entry with its id counts.</summary>
public sealed class BannerECPMInfoProvider
{
    private const string ENTRIES_KEY = "entries";
    private const string PLACEMENT_ID_KEY = "placement_id";
    private const string ECPM_KEY = "ecpm";

    public BannerECPMInfo ProvideECPMInfoForPlacement(JsonArray banners, string placementId)
    {
        // Groups without entries are skipped, and so are entries that lack an id or an eCPM. The
        // list is built in full before the search, so a group whose entries are not an array
        // throws even if a match stands before it.
        var found = banners.Where(group => group.Has(ENTRIES_KEY))
            .SelectMany(group => group[ENTRIES_KEY] as JsonArray ?? throw new FormatException($"'{ENTRIES_KEY}' is not an array."))
            .Where(entry => entry.Has(PLACEMENT_ID_KEY) && entry.Has(ECPM_KEY))
            .Select(entry => new BannerECPMInfo(entry[PLACEMENT_ID_KEY].Value, entry[ECPM_KEY].AsFloat))
            .ToList()
            .Find(info => info.PlacementID == placementId);
        // Find gives a default struct if nothing matches. A placement worth 0 still counts as
        // found, since its id sets it apart.
        return found == default ? throw new ECPMNotFoundException(placementId) : found;
    }
}

/// <summary>Reads the banners of the cached mediation configuration, with the key that deciphers the rest of it.</summary>
public static class ECPMConfigLoader
{
    private const string CONFIG_FILE = "AdsCachedConfig.dat";
    private const string AD_TYPES_KEY = "ad_types";
    private const string BANNER_KEY = "banner";
    private const string CHEAP_BANNERS_KEY = "cheap_banners";

    public static JsonArray GetBannersConfig()
    {
        var text = new TextFileAccess(CONFIG_FILE).Load() ?? throw new FileNotFoundException($"{CONFIG_FILE} is missing.");
        // If the banner list is not an array the result is empty, and a later lookup ends in
        // ECPMNotFoundException.
        return DecryptConfig(text)[BANNER_KEY][CHEAP_BANNERS_KEY] as JsonArray ?? [];
    }

    /// <summary>
    /// Parses twice: the outer text is plain JSON with one enciphered string in it, and that string
    /// deciphers to the JSON that is returned.
    /// </summary>
    public static JsonNode DecryptConfig(string rawConfig)
    {
        var aesConfigKey = Orl.Get<IConfigurationProvider>()!.CreateConfig<MediationEndpointsConfig>().AesConfigKey;
        return JsonNode.Parse(AesCbcEncryption.Decrypt_IV_CT_B64(JsonNode.Parse(rawConfig)[AD_TYPES_KEY].Value, Encoding.UTF8.GetBytes(aesConfigKey)));
    }
}
