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
