/*
 * Chooses a variant of an experiment from remote values and turns it into a name with a list of
 * coin amounts. CreateConfig stores the outcome that the other two overrides read, so it has to
 * run first.
 */
using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.BusinessLogic;

/// <param name="Stages">Coins of the successive offers within one gameplay.</param>
public readonly record struct CoinOffersGameplayRewardPopupVariantConfig(string VariantName, IReadOnlyList<int> Stages) : IConfig;

public sealed class CoinsOfferGameplayRewardProvider(ISpecificConfiguratorProviders providers, IExperimentsProvider experiments)
    : ConfigGenerator(providers)
{
    private const string Key = "RewardPopupVariants";
    private const string StagesKey = "coinsStage";

    private GenericConfigurationResult<CoinOffersGameplayRewardPopupVariantConfig> offer;

    public override void CreateConfig()
    {
        try
        {
            var variant = experiments.Choose(Key, RemoteValues.GetJson(Key), DefaultVariant);
            // Throwing here sends a variant without stages to the catch, where the default
            // replaces it as a whole, name included.
            if (!variant.GetData().Has(StagesKey)) throw new ArgumentException($"Key {StagesKey} doesnt exist");

            // A variant can be read without error and still be a fallback; the check then answers
            // false.
            offer = new(Read(variant.GetData()), variant.IsFallback);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            offer = new(new CoinOffersGameplayRewardPopupVariantConfig(DefaultVariant, [10, 10, 10, 30]), true);
        }
    }

    public override IConfig GetConfig() => offer.Value;

    public override bool CheckConfigResolveAsExpected() => !offer.IsFallbackValue;

    private static CoinOffersGameplayRewardPopupVariantConfig Read(JsonNode variant) =>
        new(variant["name"].Value, [.. variant[StagesKey].AsArray.Select(coins => coins.AsInt)]);
}
