/*
 * Tells the ads personalization record which platform is running; IsIOSVersionSupportingAtt is
 * passed as false on all of them.
 */
using Orvane.Framework;

namespace Orvane.Configuration.Providers;

public sealed class AdsPersonalizationConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new AdsPersonalizationConfig(
        Platform.IsEditor, Platform.IsAppleDevice, Platform.IsAndroidDevice, IsIOSVersionSupportingAtt: false);
}
