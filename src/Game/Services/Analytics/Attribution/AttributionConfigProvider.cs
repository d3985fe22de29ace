/*
 * Builds the attribution settings, joining the host configured under ATTRIBUTION_INFO with a fixed
 * path.
 */
using Orvane.Services;

namespace Orvane.Configuration.Providers;

public sealed class AttributionConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<AttributionConfig>(providers)
{
    /// <summary>
    /// Both platform flags need a real device: in the editor they are false whatever the platform.
    /// </summary>
    protected override AttributionConfig Create() => new(
        Environment.GetHost("ATTRIBUTION_INFO") + "/prod/get_attribution_info",
        Environment.GetApiKey("ATTRIBUTION_INFO"),
        IsAndroid: Platform.IsAndroidDevice && !Platform.IsEditor,
        IsIOS: Platform.IsAppleDevice && !Platform.IsEditor,
        Application.AppID,
        Platform.PlatformName);
}
