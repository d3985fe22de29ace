/*
 * Holds the settings for the attribution request and builds them from the current environment,
 * platform and application.
 */
using Orvane.Configuration;

namespace Orvane.Services;

/// <summary>Where to report from which campaign an install came.</summary>
public readonly record struct AttributionConfig(
    string ServiceUrl,
    string AuthorizationToken,
    bool IsAndroid,
    bool IsIOS,
    string BundleID,
    string PlatformName) : IConfig;

public sealed class AttributionConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<AttributionConfig>(providers)
{
    /// <summary>
    /// In the editor both flags are false, whichever platform it stands for, so a caller that
    /// branches on them takes neither the Android nor the Apple path there.
    /// </summary>
    protected override AttributionConfig Create() => new(
        Environment.GetHost("ATTRIBUTION_INFO") + "/prod/get_attribution_info",
        Environment.GetApiKey("ATTRIBUTION_INFO"),
        IsAndroid: Platform.IsAndroidDevice && !Platform.IsEditor,
        IsIOS: Platform.IsAppleDevice && !Platform.IsEditor,
        Application.AppID,
        Platform.PlatformName);
}
