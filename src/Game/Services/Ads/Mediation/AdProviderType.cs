namespace Orvane.Services;

/// <summary>Who serves an ad. Stored as numbers; 2 is free.</summary>
public enum AdProviderType
{
    Dummy = 0,
    AdMob = 1,
    AdMobMediation = 3,
    VendorAds = 4,
    IronSource = 5,
    Max = 6,

    /// <summary>House ads.</summary>
    Orvane = 7,
}
