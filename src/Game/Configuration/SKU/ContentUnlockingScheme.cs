namespace Orvane.Configuration;

public enum ContentUnlockingScheme
{
    PremiumCoinsAndAds = 0,
    OnlyCoinsAndAds = 1,
    PremiumCoinsAndRandomAds = 2,
}
