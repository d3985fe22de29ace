/*
 * Builds the BannerRequest that a load starts from, either from the ads configuration or with a
 * developer's overrides. BannerRequestBuilder looks up an eCPM for each configured placement,
 * while DebugBannerRequestBuilder takes over the refresh settings and the placement list and gives
 * each placement 0. BannerRequestProvider decides at the moment of the call by reading
 * DebugBannerInfo, and takes the normal request ready-made from the initializer.
 */
namespace Orvane.Services;

public interface IBannerRequestBuilder
{
    /// <exception cref="ArgumentException">A placement is named twice.</exception>
    BannerRequest GetBannerRequest();
}

/// <summary>The request as the configuration describes it, with what each of its placements is worth.</summary>
public sealed class BannerRequestBuilder(AdsBannerConfig config) : IBannerRequestBuilder
{
    public BannerRequest GetBannerRequest()
    {
        OVL.Debug($"Selected banner provider: {config.BannerProviderType}");
        return new BannerRequest(
            config.BannerRefreshMode, config.PlacementName, config.BannerPosition, config.WidthTypeForPhone, config.BannerProviderType,
            config.WaterfallPlacements.ToDictionary(id => id, FindECPM), config.AdRefreshTime, config.WaterfallPlacements, config.SubproviderUUIDs);
    }

    /// <summary>
    /// A failed lookup costs only the price: the placement gets 0 and stays in the dictionary, so
    /// BannerManager finds its key when the banner loads.
    /// </summary>
    private static float FindECPM(string placementId)
    {
        try
        {
            return new BannerECPMInfoProvider().ProvideECPMInfoForPlacement(ECPMConfigLoader.GetBannersConfig(), placementId).ECPM;
        }
        catch (ECPMNotFoundException missing)
        {
            OVL.Warning(missing.Message);
            Banners.ECPM.NotFound.LogEvent(placementId);
        }
        catch (Exception failure)
        {
            OVL.Error(failure.Message);
            Banners.ECPM.ProvidingFailed.LogEvent(placementId, failure.Message);
        }
        return 0;
    }
}

/// <summary>The request with a developer's refresh and placements, which are worth nothing.</summary>
public sealed class DebugBannerRequestBuilder(BannerRefreshMode bannerRefreshMode, int bannerRefreshTime, IReadOnlyList<string> waterfallPlacements)
    : IBannerRequestBuilder
{
    public BannerRequest GetBannerRequest()
    {
        var config = Orl.Get<IConfigurationProvider>()!.CreateConfig<AdsBannerConfig>();
        return new BannerRequest(
            bannerRefreshMode, config.PlacementName, config.BannerPosition, config.WidthTypeForPhone, config.BannerProviderType,
            waterfallPlacements.ToDictionary(id => id, _ => 0f), bannerRefreshTime, waterfallPlacements, config.SubproviderUUIDs);
    }
}

/// <summary>Chooses between the request of this run and a developer's.</summary>
public sealed class BannerRequestProvider(BannerInitializer initializer)
{
    public BannerRequest Create()
    {
        var debug = DebugBannerInfo.Instance!;
        // Both settings must be at their defaults to get the run's own request. A changed refresh
        // mode alone is enough for a debug request, even with the run's placements, but
        // UseDebugConfig alone is not.
        if (debug is { BannerRefreshMode: BannerRefreshMode.Default, IsDefaultWaterfall: true }) return initializer.BannerRequest;

        OVL.Debug($"Debug banner mode: BannerRefreshMode: {debug.BannerRefreshMode}, BannerRefreshTime {debug.BannerRefreshDebugTime}");
        return new DebugBannerRequestBuilder(debug.BannerRefreshMode, debug.BannerRefreshDebugTime, GetPlacements(debug)).GetBannerRequest();
    }

    private IReadOnlyList<string> GetPlacements(DebugBannerInfo debug)
    {
        if (!debug.UseDebugConfig) return initializer.BannerRequest.WaterfallPlacements;
        // The ids are not trimmed and repeats are kept: "a, b" gives "a" and " b", and "a,b,a"
        // makes ToDictionary throw the ArgumentException that GameplayBannersController catches.
        if (debug.DebugConfig is { } list) return list.Split(',');

        Engine.Log.Warning($"Couldn't parse given debug placement list {debug.DebugConfig.GetReadableString()}");
        // An empty list makes GameplayBannersController skip the display.
        return [];
    }
}

/// <summary>What the developer console says about banners. It holds from the next art on.</summary>
public sealed class DebugBannerInfo : SingletonInOrl<DebugBannerInfo>
{
    private const string BANNER_WATERFALL_STATUS = "BANNER_WATERFALL_STATUS_DEBUG";

    public BannerRefreshMode BannerRefreshMode { get; set; } = BannerRefreshMode.Default;
    public int BannerRefreshDebugTime { get; set; }
    public bool UseDebugConfig { get; set; }

    /// <summary>Ids of placements with commas between them.</summary>
    public string? DebugConfig { get; set; }

    /// <summary>0: as configured, 1: enabled, 2: disabled.</summary>
    public int BannerWaterfallEnabled
    {
        // Text that is not a whole number counts as 0, the configured waterfall. Unlike the other
        // settings here, this one is kept in the preferences.
        get => int.TryParse(Engine.Preferences.GetText(BANNER_WATERFALL_STATUS, "0"), out var status) ? status : 0;
        set => Engine.Preferences.SetText(BANNER_WATERFALL_STATUS, $"{value}");
    }

    public bool IsDefaultWaterfall => BannerWaterfallEnabled == 0;
}
