using Orvane.Framework.Ads.AdsPersonalization.Config;
using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class AdsPersonalizationConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new AdsPersonalizationConfig(
        Platform.IsEditor, Platform.IsAppleDevice, Platform.IsAndroidDevice, IsIOSVersionSupportingAtt: false);
}
