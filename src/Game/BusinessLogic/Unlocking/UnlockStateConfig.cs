namespace Orvane.BusinessLogic;

/// <param name="FTUEIsAvailable">Everything is unlocked during the first-time experience.</param>
/// <param name="AdsLockedItemsProbability">Share of the arts that are locked behind a rewarded video.</param>
public readonly record struct UnlockStateConfig(
    UnlockStateConfig.ContentUnlockingStrategy UnlockStateStrategy,
    bool FTUEIsAvailable,
    float AdsLockedItemsProbability) : IConfig
{
    public enum ContentUnlockingStrategy
    {
        PremiumCoinsAndAds = 0,
        OnlyCoinsAndAds = 1,
    }
}
