/*
 * Collects the platform facts by which the permission controller for ads is chosen.
 * IsIOSVersionSupportingAtt comes from IsIOSVersionAtLeast, which answers false for every version,
 * so it is false as well.
 */
using Orvane.Configuration;

namespace Orvane.Services;

public readonly record struct AdsPersonalizationConfig(
    bool IsEditor,
    bool IsIOSMobile,
    bool IsAndroidMobile,
    bool IsIOSVersionSupportingAtt) : IConfig;

public sealed class AdsPersonalizationConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new AdsPersonalizationConfig(
        Platform.IsEditor, Platform.IsAppleDevice, Platform.IsAndroidDevice, IsIOSVersionSupportingAtt: IsIOSVersionAtLeast(14, 5));

    /// <summary>No build of this program runs on iOS.</summary>
    public bool IsIOSVersionAtLeast(int major, int minor) => false;
}
