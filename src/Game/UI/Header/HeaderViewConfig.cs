using Orvane.Configuration;

namespace Orvane.UI;

/// <summary>What stands on either side of the header, from left to right.</summary>
public readonly record struct HeaderViewConfig(
    IReadOnlyList<HeaderUIElementsType> UIElementsOnTheLeftForMainScene,
    IReadOnlyList<HeaderUIElementsType> UIElementsOnTheRightForMainScene,
    IReadOnlyList<HeaderUIElementsType> UIElementsOnTheLeftForGameplay,
    IReadOnlyList<HeaderUIElementsType> UIElementsOnTheRightForGameplay,
    bool GameplayExpAnimAvailable) : IConfig
{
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
}

public enum HeaderUIElementsType
{
    LevelWithExp = 0,

    /// <summary>The coins with the button to the shop.</summary>
    PremiumShop = 1,
    ProgressArt = 2,
    Cloud = 3,
    Settings = 4,
}
