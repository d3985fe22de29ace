namespace Orvane.Services;

/// <summary>Where to report from which campaign an install came.</summary>
public readonly record struct AttributionConfig(
    string ServiceUrl,
    string AuthorizationToken,
    bool IsAndroid,
    bool IsIOS,
    string BundleID,
    string PlatformName) : IConfig;
