/*
 * Describes the bonus and resolves whether it is on. ExpBonusReward reads one flag, offerIsActive,
 * in CreateConfig, and GetConfig passes it to the short constructor, which fixes the other
 * settings.
 */
using Orvane.Configuration;

namespace Orvane.BusinessLogic;

/// <summary>The experience bonus that is offered during a gameplay. Times are in seconds unless the name says otherwise.</summary>
public readonly record struct ExpBonusRewardConfig(
    int ExpMultiplier,
    int TimeIntervalMinimum,
    int TimeIntervalMaximum,
    int DurationOfFreeBonus,
    int DurationOfSingleIteration,
    BehaviourType BehaviourType,
    int GrantedTimeoutInSeconds,
    int DurationLimit,
    int BlinkingDurationInSeconds,
    bool IsExpEnable) : IConfig
{
    /// <summary>
    /// Only the switch varies: the multiplier is 2, the interval runs from 1 to 10, both durations
    /// are 15, the timeout is 60, the limit 120 and the blinking 10. A default struct skips this
    /// and has a multiplier of 0.
    /// </summary>
    public ExpBonusRewardConfig(bool isExpEnable)
        : this(2, 1, 10, 15, 15, BehaviourType.Basic, 60, 120, 10, isExpEnable)
    {
    }
}

/// <summary>
/// The short constructor of ExpBonusRewardConfig picks Basic.
/// </summary>
public enum BehaviourType
{
    None = 0,
    Basic = 1,
    RewardedOnly = 2,
    FirstPopupAdFree = 3,
}

public sealed class ExpBonusReward(
    ISpecificConfiguratorProviders providers,
    IExperimentsProvider experiments,
    IConfiguratorEventsListener listener) : ConfigGenerator(providers)
{
    private const string Key = "ExpBonusGameplayOffer";

    private GenericConfigurationResult<bool> isAvailable;

    public override void CreateConfig()
    {
        try
        {
            var isDeveloperValue = DeveloperValues.GetJson(Key) is not null;
            var variant = experiments.Choose(Key, GetDeveloperOrRemoteJson(Key), DefaultVariant);
            // The listener hears of a fallback only when no developer value is set.
            if (!isDeveloperValue) listener.ReportFallback(variant, nameof(ExpBonusRewardConfig));

            isAvailable = new(variant.GetData()["offerIsActive"].AsBool, isDeveloperValue || variant.IsFallback);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            // An exception leaves the bonus off, and CheckConfigResolveAsExpected reports it by
            // returning false.
            isAvailable = new(false, true);
        }
    }

    public override IConfig GetConfig() => new ExpBonusRewardConfig(isAvailable.Value);

    public override bool CheckConfigResolveAsExpected() => !isAvailable.IsFallbackValue;
}
