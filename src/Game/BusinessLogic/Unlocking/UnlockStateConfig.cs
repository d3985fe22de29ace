using Orvane.Configuration;
using static Orvane.BusinessLogic.UnlockStateConfig;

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

public sealed class ContentUnlockingStrategyConfiguration(ISpecificConfiguratorProviders providers, IExperimentsProvider experiments)
    : ConfigGenerator(providers)
{
    private const string CONFIG_KEY = "ContentItemsLockedByAdsProbability";
    private const string ADS_PROBABILITY = "adsProbability";
    private const string DEFAULT_VARIANT_NAME = DefaultVariant;

    private ContentUnlockingStrategy strategy;
    private GenericConfigurationResult<float> lockedByAds;

    public override void CreateConfig()
    {
        strategy = Economy.ContentUnlockingScheme switch
        {
            ContentUnlockingScheme.PremiumCoinsAndAds or ContentUnlockingScheme.PremiumCoinsAndRandomAds =>
                ContentUnlockingStrategy.PremiumCoinsAndAds,
            ContentUnlockingScheme.OnlyCoinsAndAds => ContentUnlockingStrategy.OnlyCoinsAndAds,
            var scheme => throw new ArgumentOutOfRangeException(nameof(ContentUnlockingScheme), scheme, null),
        };
        if (Economy.ContentUnlockingScheme == ContentUnlockingScheme.PremiumCoinsAndRandomAds) lockedByAds = ResolveLockedByAds();
    }

    public override IConfig GetConfig() => new UnlockStateConfig(strategy, Economy.UnlockAllContentDuringFTUE, lockedByAds.Value);

    public override bool CheckConfigResolveAsExpected() => !lockedByAds.IsFallbackValue;

    private GenericConfigurationResult<float> ResolveLockedByAds()
    {
        try
        {
            var variant = experiments.Choose(CONFIG_KEY, RemoteValues.GetJson(CONFIG_KEY), DEFAULT_VARIANT_NAME);
            return new(variant.GetData()[ADS_PROBABILITY].AsFloat, false);
        }
        catch (Exception failure)
        {
            OVL.Error($"Error while resolving ads locked content items probability config: {failure}");
            return new(0, true);
        }
    }
}
