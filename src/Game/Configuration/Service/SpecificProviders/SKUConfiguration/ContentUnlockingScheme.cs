namespace Orvane.Framework.Configuration.Service.SpecificProviders.SKUConfiguration.UseCases;

public enum ContentUnlockingScheme
{
    PremiumCoinsAndAds = 0,
    OnlyCoinsAndAds = 1,
    PremiumCoinsAndRandomAds = 2,
}
