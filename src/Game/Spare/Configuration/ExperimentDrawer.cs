/*
 * Picks a key from a table of integer weights with a chance in proportion to its weight. Draw sums
 * the weights, scales a number between 0 and 1 to that sum and takes the entry at that point; the
 * number comes from a generator that a caller can replace. The persistent drawer asks the
 * generator only while nothing is stored.
 */
using Orvane.Engine;

namespace Orvane.Configuration;

public interface IRandomFloatGenerator
{
    /// <summary>Both ends are included.</summary>
    float GetRandomFloat(float minimum, float maximum);
}

public sealed class RandomFloatGenerator : IRandomFloatGenerator
{
    public float GetRandomFloat(float minimum, float maximum) => Chance.Shared.Range(minimum, maximum);
}

/// <summary>Draws a variant with a random number, for experiments that don't follow the player to other devices.</summary>
public class ExperimentDrawer(IRandomFloatGenerator? randomFloatGenerator = null) : OrvaneObject
{
    private readonly IRandomFloatGenerator generator = randomFloatGenerator ?? new RandomFloatGenerator();

    /// <summary>
    /// Weights 30 and 70 make a pool of 100, so a number of 0.25 gives the point 25.
    /// </summary>
    public string Draw(Dictionary<string, int> weights) =>
        weights.RandomProbabilityElement(CalculateProbability(CalculateProbabilityPool(weights))).Key;

    /// <summary>
    /// The weights are added as integers, so a sum beyond the int range throws an
    /// OverflowException.
    /// </summary>
    public float CalculateProbabilityPool(Dictionary<string, int> weights) => weights.Values.Sum();

    public float CalculateProbability(float range) => GetUserProbability() * range;

    public virtual float GetUserProbability() => GetRandomNormalizedFloat();

    public float GetRandomNormalizedFloat() => generator.GetRandomFloat(0, 1);
}

/// <summary>Draws with a number that the player keeps for good.</summary>
public sealed class ExperimentDrawerWithPersistence(string keyPrefix, IRandomFloatGenerator? randomFloatGenerator = null)
    : ExperimentDrawer(randomFloatGenerator)
{
    private readonly PrefsValue<float> userProbability = new(keyPrefix + "_ProbabilityRandomNumber_KEY", 0);

    public override float GetUserProbability()
    {
        if (!userProbability.HasData) userProbability.Value = GetRandomNormalizedFloat();
        return userProbability.Value;
    }
}
