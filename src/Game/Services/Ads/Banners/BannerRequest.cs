namespace Orvane.Services;

/// <summary>All that a provider needs to know of the banner that is wanted.</summary>
/// <param name="PlacementName">Only for analytics.</param>
/// <param name="ECPMs">By the id of the placement.</param>
/// <param name="WaterfallPlacements">The first one is the ad unit that is loaded.</param>
public readonly record struct BannerRequest(
    BannerRefreshMode BannerRefreshMode,
    string PlacementName,
    BannerPosition Position,
    WidthType WidthType,
    BannerProviderType ProviderType,
    IReadOnlyDictionary<string, float> ECPMs,
    int AdRefreshTime,
    IReadOnlyList<string> WaterfallPlacements,
    IReadOnlyDictionary<AdSubProviderType, string> SubproviderUUIDs)
{
    public static BannerRequest Empty { get; } =
        new(default, "", default, default, default, new Dictionary<string, float>(), 0, [], new Dictionary<AdSubProviderType, string>());
}

/// <summary>In pixels of the screen.</summary>
public readonly record struct BannerSize(int Width, int Height);

public sealed class Banner(BannerPosition position)
{
    public BannerSize Size { get; set; }
    public BannerPosition Position => position;
}

public sealed record BannerLoadingSuccess(BannerRequest BannerRequest, Banner? Banner, string IssuedPlacement);

public sealed record BannerLoadingError(BannerRequest BannerRequest, string Message, string IssuedPlacement);

public sealed class UnsupportedBannerPositionException(BannerPosition position, BannerProviderType provider)
    : ArgumentException($"Banner Position of {position} is not supported for {provider} Provider");

public sealed class UnsupportedBannerWidthException(WidthType width, BannerProviderType provider)
    : ArgumentException($"Banners width of {width} is not supported for {provider} Provider");
