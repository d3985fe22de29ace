/*
 * Generates the banner configuration from a remote experiment variant, or from the built-in
 * default if there is none to use. CreateConfig chooses and keeps the variant with its names still
 * as text. GetConfig parses these names into enums and works out the enabled switch on each call,
 * so it depends on CreateConfig having run.
 */
using Orvane.Services;

namespace Orvane.Configuration.Providers;

public sealed class AdsBanners(
    ISpecificConfiguratorProviders providers,
    IConfiguratorEventsListener listener,
    IExperimentsProvider experiments) : ConfigGenerator(providers)
{
    private const string Key = "BannersConfigV6";

    /// <summary>
    /// The variant as read, with true beside it if it is the default.
    /// </summary>
    private GenericConfigurationResult<BannerConfig> banner;

    public override void CreateConfig()
    {
        // Choosing the variant and reading its JSON are both covered, so a failure in either leads
        // to the default.
        try
        {
            var variant = experiments.Choose(Key, RemoteValues.GetJson(Key), "banner_fallback");
            if (variant.IsFallback) UseDefault();
            else banner = new(BannerConfig.CreateFromJSON(variant.GetData()), false);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            UseDefault();
        }
    }

    /// <exception cref="ArgumentException">The variant names a position, width, provider or mode that does not exist.</exception>
    public override IConfig GetConfig() => new AdsBannerConfig(
        banner.Value.PlacementName,
        Enum.Parse<BannerPosition>(banner.Value.BannerPosition),
        Enum.Parse<WidthType>(banner.Value.BannerWidth),
        Enum.Parse<BannerProviderType>(banner.Value.BannerProvider),
        Enum.Parse<BannerRefreshMode>(banner.Value.RefreshMode),
        banner.Value.RefreshTime,
        banner.Value.WaterfallPlacements,
        ReadSubproviders(banner.Value.SubproviderUUIDs),
        SKU.IsAdsEnabled && (SKU.AreBannersEnabledInEditor || !Platform.IsEditor));

    public override bool CheckConfigResolveAsExpected() => !banner.IsFallbackValue;

    /// <summary>
    /// Reached when the experiment yields its fallback and when reading fails, so the listener
    /// hears of both.
    /// </summary>
    private void UseDefault()
    {
        listener.OnDefaultValuesUsed(Key);
        banner = new(BannerConfig.CreateDefault(), true);
    }

    private static Dictionary<AdSubProviderType, string> ReadSubproviders(IReadOnlyDictionary<string, string> placements)
    {
        var known = new Dictionary<AdSubProviderType, string>();
        foreach (var (name, placement) in placements)
        {
            // Names that cannot be parsed are left out, so one unknown network does not cost the
            // others their placements.
            if (Enum.TryParse<AdSubProviderType>(name, ignoreCase: true, out var type)) known[type] = placement;
        }

        return known;
    }
}
