/*
 * Builds the config of the doubled reward from a variant name and a range of coins. CreateConfig
 * resolves both and has to run before GetConfig and CheckConfigResolveAsExpected, which only read
 * the stored results. Each result carries a flag that marks it as a fallback, and a failure is
 * logged and replaced by a default, so one broken value does not take the other with it.
 */
using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.BusinessLogic;

/// <summary>The offer to double the reward of a finished art.</summary>
public readonly struct DoublingExperienceVariantConfig(string variant, bool isAvailable, int minimumCoinsReward, int maximumCoinsReward)
    : IConfig
{
    public string Variant => variant;
    public bool IsAvailable => isAvailable;

    /// <summary>Drawn anew at each read.</summary>
    public int CoinsRewardValue => GetRandomRewardValue(minimumCoinsReward, maximumCoinsReward);

    /// <summary>
    /// Sorts the limits first, so a range given as 9 to 4 is drawn as 4 to 9.
    /// </summary>
    public int GetRandomRewardValue(int minimum, int maximum) =>
        Chance.Shared.Range(Math.Min(minimum, maximum), Math.Max(minimum, maximum));
}

public sealed class FinishedArtDoublingExperience(
    ISpecificConfiguratorProviders providers,
    IExperimentsProvider experiments,
    IConfiguratorEventsListener listener) : ConfigGenerator(providers)
{
    private const string Key = "FinishedArtDoublingExperience";

    private GenericConfigurationResult<string> variantName;
    private GenericConfigurationResult<(int Minimum, int Maximum)> coinsReward;

    public override void CreateConfig()
    {
        variantName = ResolveVariantName();
        coinsReward = ResolveCoinsReward();
    }

    public override IConfig GetConfig() => new DoublingExperienceVariantConfig(
        variantName.Value, Economy.DoesSupportExpLeveling, coinsReward.Value.Minimum, coinsReward.Value.Maximum);

    /// <summary>
    /// Judges by the name alone. A developer's name is flagged as a fallback too, so the answer is
    /// then false.
    /// </summary>
    public override bool CheckConfigResolveAsExpected() => !variantName.IsFallbackValue;

    private GenericConfigurationResult<string> ResolveVariantName()
    {
        try
        {
            // An empty developer value counts as none, and the experiment decides.
            if (DeveloperValues.GetString(Key) is { Length: > 0 } name)
            {
                OVL.Info($"Config is using developer value: {Key}: {name}");
                return new(name, true);
            }

            var variant = ChooseVariant();
            return new(variant.VariantName, variant.IsFallback);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            return new(DefaultsValues.DoublingExperience, true);
        }
    }

    // Comes from the makers even when a developer has set the variant's name.
    private GenericConfigurationResult<(int, int)> ResolveCoinsReward()
    {
        try
        {
            var variant = ChooseVariant();
            var reward = variant.GetData()["coinsRewardValue"];
            return new((reward["min"].AsInt, reward["max"].AsInt), variant.IsFallback);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            // With both limits at 0 the offer itself stays, as the name is resolved separately.
            return new((0, 0), true);
        }
    }

    /// <summary>
    /// Runs once for the coins and, unless a developer value is set, once more for the name, so the
    /// listener can be told twice per CreateConfig.
    /// </summary>
    private IExperimentVariant ChooseVariant()
    {
        var variant = experiments.Choose(Key, RemoteValues.GetJson(Key), DefaultVariant);
        listener.ReportFallback(variant, Key);
        return variant;
    }
}
