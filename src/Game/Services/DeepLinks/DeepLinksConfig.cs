namespace Orvane.Services;

/// <summary>The links that may open the application. No prefixes are known when the common settings are missing.</summary>
public readonly record struct DeepLinksConfig(
    bool IsAppleDevice,
    bool IsAndroidDevice,
    IReadOnlyList<string>? ValidSchemePrefixes,
    IReadOnlyList<string>? ValidUniversalLinkPrefixes,
    bool IsDeepLinksEnabled) : IConfig;
