using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;
using Orvane.Pelmora.BusinessLogic.Header.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class HeaderView(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new HeaderViewConfig(
        UIElementsOnTheLeftForMainScene: [HeaderUIElementsType.LevelWithExp, HeaderUIElementsType.PremiumShop],
        UIElementsOnTheRightForMainScene: SKU.IsCloudLoginEnabled
            ? [HeaderUIElementsType.Cloud, HeaderUIElementsType.Settings]
            : [HeaderUIElementsType.Settings],
        UIElementsOnTheLeftForGameplay: [HeaderUIElementsType.LevelWithExp, HeaderUIElementsType.PremiumShop],
        UIElementsOnTheRightForGameplay: [HeaderUIElementsType.ProgressArt, HeaderUIElementsType.Settings],
        Economy.IsGameplayExpAnimationAvailable);
}
