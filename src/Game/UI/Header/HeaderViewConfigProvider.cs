using Orvane.UI;

namespace Orvane.Configuration.Providers;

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
