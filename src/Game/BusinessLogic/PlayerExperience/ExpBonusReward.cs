/*
 * Decides whether the experience bonus is offered, from developer or remote JSON passed through an
 * experiment. CreateConfig stores the answer that GetConfig and the check read, so it must run
 * first.
 */
using Orvane.BusinessLogic;

namespace Orvane.Configuration.Providers;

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
            if (!isDeveloperValue) listener.ReportFallback(variant, nameof(ExpBonusRewardConfig));

            // A developer value is marked as a fallback as well, so CheckConfigResolveAsExpected
            // then returns false.
            isAvailable = new(variant.GetData()["offerIsActive"].AsBool, isDeveloperValue || variant.IsFallback);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            // Any failure above switches the offer off and marks the result as a fallback.
            isAvailable = new(false, true);
        }
    }

    public override IConfig GetConfig() => new ExpBonusRewardConfig(isAvailable.Value);

    public override bool CheckConfigResolveAsExpected() => !isAvailable.IsFallbackValue;
}
