/*
 * Builds the configuration of the house interstitials from remote JSON and a content asset in the
 * build. The asset says which screens exist; the JSON gives them variant names, and refers to
 * those names in the onboarding sequence and the segments. CreateConfig loads the screens first
 * and then reads the variant that the experiments choose. Faulty references are dropped with a
 * warning, while an exception replaces the whole configuration with a default made from the same
 * screens.
 */
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>The house interstitials: which screens exist, and which of them a player sees after how many active days.</summary>
public sealed record OrvaneInterstitialConfig(
    bool AreOrvaneAdsEnabled,
    bool ShowAdsToExistingUsers,
    bool IsOrvaneInterstitialsEnabled,
    IReadOnlyDictionary<string, InterstitialContentConfig> InterstitialContentData,
    IReadOnlyList<string> OnboardingSequence,
    IReadOnlyList<SegmentConfig> Segments,
    IReadOnlyList<InterstitialContentConfig> AllAvailableContentScreens) : IConfig;

public sealed record InterstitialContentConfig(
    string ScreenId,
    string ResourceKey,
    string TitleLocalizationKey,
    string DescriptionLocalizationKey,
    string DismissButtonLocalizationKey,
    Optional<string> TopImageTexturePath);

/// <param name="MaxActiveDays">None: the segment has no end.</param>
/// <param name="AdIntensityCap">None: no cap.</param>
public sealed record SegmentConfig(
    string SegmentId,
    int MinActiveDays,
    int? MaxActiveDays,
    bool ShowInterstitialAd,
    int? AdIntensityCap,
    IReadOnlyList<string> ContentPool);

public sealed class OrvaneInterstitialConfigProvider(
    ISpecificConfiguratorProviders providers,
    IExperimentsProvider experiments,
    IConfiguratorEventsListener listener) : ConfigGenerator(providers)
{
    private const string Key = "OrvaneInterstitialConfig";
    private const string ContentAsset = "DBs/OrvaneInterstitialContentDB";

    private OrvaneInterstitialConfig? config;
    /// <summary>
    /// False for a fallback variant as well as for a failed read, although both leave a usable
    /// configuration.
    /// </summary>
    private bool cameFromRemoteValues;

    public override void CreateConfig()
    {
        // Stands outside the try because the default in the catch needs the screens too.
        var screens = LoadScreens();
        try
        {
            var variant = experiments.Choose(Key, RemoteValues.GetJson(Key), "control");
            listener.ReportFallback(variant, Key);
            // Nothing is assigned until the whole JSON has been read, so a failure half way leaves
            // no partial configuration.
            config = Read(variant.GetData(), screens);
            cameFromRemoteValues = !variant.IsFallback;
        }
        catch (Exception failure)
        {
            OVL.Fatal($"Failed to parse OrvaneInterstitialConfig, using defaults: {failure.Message}");
            config = CreateDefault(screens);
            cameFromRemoteValues = false;
        }
    }

    /// <summary>
    /// Null until CreateConfig has run.
    /// </summary>
    public override IConfig? GetConfig() => config;

    public override bool CheckConfigResolveAsExpected() => cameFromRemoteValues;

    private static InterstitialContentConfig[] LoadScreens()
    {
        if (Assets.Load<InterstitialContentDB>(ContentAsset) is { } content)
        {
            // An empty image path in the asset becomes an Optional without a value, so readers
            // need not test for empty text.
            return
            [
                .. content.ContentDefinitions.Select(screen => new InterstitialContentConfig(
                    screen.ScreenId,
                    screen.ResourceKey,
                    screen.TitleLocalizationKey,
                    screen.DescriptionLocalizationKey,
                    screen.DismissButtonLocalizationKey,
                    screen.TopImageTexturePath.Length > 0 ? new Optional<string>(screen.TopImageTexturePath) : new Optional<string>())),
            ];
        }

        OVL.Fatal($"Failed to load {ContentAsset} - InterstitialContentDB is null");
        // Without screens the definitions find no match, and the sequence and the pools end up
        // empty as well.
        return [];
    }

    private OrvaneInterstitialConfig Read(JsonNode data, InterstitialContentConfig[] screens)
    {
        // The definitions come first, because the sequence and the segments are checked against
        // their names.
        var variants = ReadDefinitions(data["definitions"], screens);
        // Whether interstitials are enabled comes from the build's SKU and not from the JSON, so
        // remote values cannot switch that flag.
        return new OrvaneInterstitialConfig(
            data["areOrvaneAdsEnabled"].AsBool,
            data["showAdsToExistingUsers"].AsBool,
            SKU.IsAdsEnabled,
            variants,
            ReadVariantNames(data["onboardingSequence"], variants, "Onboarding sequence"),
            [.. data["segments"].Children.Select(segment => ReadSegment(segment, variants))],
            screens);
    }

    /// <summary>
    /// Maps variant names to screens. Several names may point to one screen, and a definition
    /// without a known screen is left out, so the names found here are safe to look up later.
    /// </summary>
    private static Dictionary<string, InterstitialContentConfig> ReadDefinitions(JsonNode definitions, InterstitialContentConfig[] screens)
    {
        var variants = new Dictionary<string, InterstitialContentConfig>();
        if (definitions is not JsonObject members)
        {
            OVL.Fatal("Invalid definitions format. Expected object with variant names as keys.");
            return variants;
        }

        foreach (var (name, definition) in members)
        {
            if (!definition.Has("screenId"))
            {
                OVL.Warning($"Variant definition '{name}' missing required 'screenId' field");
                continue;
            }

            var screenId = definition["screenId"].Value;
            // For a member "a" whose screenId is "s1", the result maps "a" to the screen with the
            // id "s1". The comparison is exact, including case.
            if (Array.Find(screens, screen => screen.ScreenId == screenId) is { } screen) variants[name] = screen;
            else OVL.Warning($"Variant '{name}' references unknown screenId in DB: {screenId}");
        }

        return variants;
    }

    private static SegmentConfig ReadSegment(JsonNode segment, Dictionary<string, InterstitialContentConfig> variants)
    {
        var id = segment["segmentId"].Value;
        return new SegmentConfig(
            id,
            segment["minActiveDays"].AsInt,
            ReadLimit(segment["maxActiveDays"]),
            segment["showInterstitialAd"].AsBool,
            ReadLimit(segment["adIntensityCap"]),
            ReadVariantNames(segment["contentPool"], variants, $"Segment {id}"));
    }

    /// <summary>
    /// Null means no limit, whereas 0 is kept as a real limit.
    /// </summary>
    private static int? ReadLimit(JsonNode limit) => limit.IsNull ? null : limit.AsInt;

    /// <summary>
    /// Keeps the known names in their given order, repeats included, and drops the others with a
    /// warning. The reader is the text that names the place in that warning. The result may be
    /// empty.
    /// </summary>
    private static List<string> ReadVariantNames(JsonNode names, Dictionary<string, InterstitialContentConfig> variants, string reader)
    {
        var known = new List<string>();
        foreach (var name in names.Children.Select(name => name.Value))
        {
            if (variants.ContainsKey(name)) known.Add(name);
            else OVL.Warning($"{reader} references unknown variant: {name}");
        }

        return known;
    }

    /// <summary>
    /// Stands in when the remote configuration cannot be read. House ads are off and existing users
    /// get none, but the screens and segments are filled in so that readers find a complete
    /// configuration.
    /// </summary>
    private OrvaneInterstitialConfig CreateDefault(InterstitialContentConfig[] screens)
    {
        // Three screens give DefaultVariant0, DefaultVariant1 and DefaultVariant2, in the order of
        // the asset.
        var names = screens.Select((_, index) => $"DefaultVariant{index}").ToArray();
        // The segments share the first variant alone; without screens the pool is empty and
        // nothing throws.
        var pool = names.Take(1).ToArray();
        // The segments follow on without a gap: 0 to 2 active days, 3 to 5, 6 to 10, and from 11
        // on without an end. The first shows no interstitial ad and has a cap of 0, the second has
        // a cap of 1, and the last two have none. A changed bound needs its neighbour changed too.
        return new OrvaneInterstitialConfig(
            AreOrvaneAdsEnabled: false,
            ShowAdsToExistingUsers: false,
            SKU.IsAdsEnabled,
            names.Zip(screens).ToDictionary(pair => pair.First, pair => pair.Second),
            names,
            [
                new SegmentConfig("early_prospect", 0, 2, false, 0, pool),
                new SegmentConfig("late_prospect", 3, 5, true, 1, pool),
                new SegmentConfig("freemium", 6, 10, true, null, pool),
                new SegmentConfig("full_freemium", 11, null, true, null, pool),
            ],
            screens);
    }
}
