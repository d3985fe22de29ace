/*
 * Describes the banner setup and generates it from a remote experiment variant. CreateConfig
 * chooses the variant, turns its text into enum values and keeps the result with a mark that tells
 * whether it is the fallback. GetConfig then returns a copy with the enabled switch filled in, so
 * CreateConfig has to run first.
 */
using Orvane.Configuration;

namespace Orvane.Services;

/// <summary>Where banners stand, who serves them and how often they change.</summary>
public readonly record struct AdsBannerConfig(
    string PlacementName,
    BannerPosition BannerPosition,
    WidthType WidthTypeForPhone,
    BannerProviderType BannerProviderType,
    BannerRefreshMode BannerRefreshMode,
    int AdRefreshTime,
    IReadOnlyList<string> WaterfallPlacements,
    IReadOnlyDictionary<AdSubProviderType, string> SubproviderUUIDs,
    bool AreBannersEnabled) : IConfig;

/// <summary>
/// Variants give these members by name, and the parsing is case-sensitive. Renaming one makes
/// variants with the old name unreadable, which holds for the width, provider and mode enums as
/// well.
/// </summary>
public enum BannerPosition
{
    Top = 0,
    Bottom = 1,
}

public enum WidthType
{
    FullWidth = 0,
    BannerWidth = 1,
    UnknownWidth = 2,
}

public enum BannerProviderType
{
    Unknown = 0,
    AdMob = 1,
    IronSource = 2,
    Max = 3,
}

public enum BannerRefreshMode
{
    Auto = 0,
    Manual = 1,
    Default = 2,
}

/// <summary>The networks behind a provider. None has a name in this build, so they are told apart by number.</summary>
public enum AdSubProviderType;

public sealed class AdsBanners(
    ISpecificConfiguratorProviders providers,
    IConfiguratorEventsListener listener,
    IExperimentsProvider experiments) : ConfigGenerator(providers)
{
    private const string Key = "BannersConfigV6";

    /// <summary>
    /// The parsed configuration, with true beside it if the built-in default had to be used.
    /// </summary>
    private GenericConfigurationResult<AdsBannerConfig> banner;

    public override void CreateConfig()
    {
        try
        {
            var variant = experiments.Choose(Key, RemoteValues.GetJson(Key), "banner_fallback");
            // The names are parsed here, inside the try. A variant with an unknown position, such
            // as "Middle", throws and ends in the default instead of stopping the setup.
            if (variant.IsFallback) UseDefault();
            else banner = new(Read(BannerConfig.CreateFromJSON(variant.GetData())), false);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            UseDefault();
        }
    }

    /// <summary>
    /// Read leaves the switch false, and it is worked out anew at each call. With ads enabled, a
    /// device gets true, while the editor gets true only if banners are enabled there too.
    /// </summary>
    public override IConfig GetConfig() =>
        banner.Value with { AreBannersEnabled = SKU.IsAdsEnabled && (SKU.AreBannersEnabledInEditor || !Platform.IsEditor) };

    public override bool CheckConfigResolveAsExpected() => !banner.IsFallbackValue;

    /// <summary>
    /// Tells the listener which key fell back, then marks the result so that
    /// CheckConfigResolveAsExpected returns false.
    /// </summary>
    private void UseDefault()
    {
        listener.OnDefaultValuesUsed(Key);
        banner = new(Read(BannerConfig.CreateDefault()), true);
    }

    /// <exception cref="ArgumentException">The variant names a position, width, provider or mode that does not exist.</exception>
    private static AdsBannerConfig Read(BannerConfig variant) => new(
        variant.PlacementName,
        Enum.Parse<BannerPosition>(variant.BannerPosition),
        Enum.Parse<WidthType>(variant.BannerWidth),
        Enum.Parse<BannerProviderType>(variant.BannerProvider),
        Enum.Parse<BannerRefreshMode>(variant.RefreshMode),
        variant.RefreshTime,
        variant.WaterfallPlacements,
        ReadSubproviders(variant.SubproviderUUIDs),
        AreBannersEnabled: false);

    private static Dictionary<AdSubProviderType, string> ReadSubproviders(IReadOnlyDictionary<string, string> placements)
    {
        var known = new Dictionary<AdSubProviderType, string>();
        foreach (var (name, placement) in placements)
        {
            // The enum has no members, so just numeric names can be parsed: "7" becomes the value
            // 7, and a word is skipped without an error. "7" and "07" give the same key, and the
            // later one read wins.
            if (Enum.TryParse<AdSubProviderType>(name, ignoreCase: true, out var type)) known[type] = placement;
        }

        return known;
    }
}
