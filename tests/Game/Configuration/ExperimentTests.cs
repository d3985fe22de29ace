using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.Game.Tests.Configuration;

public class ExperimentTests
{
    private const string Name = "PreviewTintFactor";
    private static readonly JsonNode Variants =
        JsonNode.Parse("""[{"name":"default","weight":50},{"name":"a","weight":25,"tint":3},{"name":"b","weight":25}]""");

    // Every player was given a variant by these numbers. Another number moves somebody.
    [Theory]
    [InlineData(0, 1559595546, 72, 726243)]
    [InlineData(1, 534011718, 24, 248668)]
    [InlineData(42, 1434747710, 66, 668106)]
    [InlineData(-5, 726643700, 33, 338369)]
    [InlineData(int.MinValue, 1559595546, 72, 726243)]
    public void The_generator_keeps_its_numbers(int seed, int sample, int ofHundred, int ofMillion)
    {
        Assert.Equal(sample, new SubtractiveRandom(seed).Sample());
        Assert.Equal(ofHundred, new SubtractiveRandom(seed).Next(100));
        Assert.Equal(ofMillion, new SubtractiveRandom(seed).Next(1_000_000));
        Assert.Equal(0, new SubtractiveRandom(seed).Next(0));
    }

    [Theory]
    [InlineData("user-1", "default")]
    [InlineData("user-3", "a")]
    public void A_player_keeps_the_variant(string userId, string variant)
    {
        using var game = new TestGame();
        var experiments = Register(userId);

        Assert.Equal(variant, experiments.GetVariant(Name).VariantName);
        Assert.False(experiments.GetVariant(Name).IsFallback);
    }

    [Fact]
    public void A_forced_variant_survives_a_restart_until_the_regular_one_is_forced()
    {
        using var game = new TestGame();
        Register("user-1").ForceVariant(Name, "a");

        var restarted = new ExperimentsProvider();
        var announced = "";
        restarted.OnVariantSelected.Join(restarted.CreateHandler<string, string>((_, variant) => announced = variant));
        restarted.RegisterExperiment(Name, Variants, "default");
        Assert.Equal(3, restarted.GetVariant(Name).VariantData!["tint"].AsInt);
        Assert.Equal("default", announced);

        restarted.ForceVariant(Name, "default");
        Assert.False(restarted.IsVariantForced(Name));
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""[{"name":"a","weight":0}]""")]
    [InlineData("""[{"name":"a","weight":1},{"name":"a","weight":1}]""")]
    public void A_bad_experiment_keeps_the_last_good_one(string config)
    {
        using var game = new TestGame();
        var experiments = Register("user-3");

        experiments.RegisterExperiment(Name, JsonNode.Parse(config), "b");
        Assert.Equal(("b", true), (experiments.GetVariant(Name).VariantName, experiments.GetVariant(Name).IsFallback));
        Assert.Throws<KeyNotFoundException>(() => experiments.RegisterExperiment("New", JsonNode.Parse(config), "b"));
    }

    [Theory]
    [InlineData("1-50;2-50;", "1:50 2:50")]
    [InlineData("4-100", "0:100")] // this build has no variation 4
    [InlineData("1-0;2-0", "1:0 2:0 0:100")]
    [InlineData("1-50;x", "1:50")]
    [InlineData("", "0:100")]
    public void Players_are_spread_over_the_variations_of_the_build(string weights, string expected)
    {
        using var game = new TestGame();
        var variations = new ExperimentConfigDB { variations = [new(), new(), new()] };
        variations.Initialize(new Weights(weights));

        var shares = variations.GetVariationsProbabilities().Select(share => $"{share.targetObject}:{share.probability}");

        Assert.Equal(expected, string.Join(' ', shares));
    }

    private static ExperimentsProvider Register(string userId)
    {
        _ = new TestSources { UserId = userId };
        var experiments = new ExperimentsProvider();
        experiments.RegisterExperiment(Name, Variants, "default");
        return experiments;
    }

    private sealed class Weights(string text) : IExperimentsConfiguration
    {
        public string GetExperimentsWeights() => text;
        public bool CheckConfigResolveAsExpected() => true;
    }
}
