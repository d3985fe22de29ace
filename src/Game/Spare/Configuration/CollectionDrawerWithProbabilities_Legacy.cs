/*
 * Picks one element of a JSON array with a chance in proportion to its weight. Draw pairs each
 * element with the weight it names, sums the weights into a pool, scales a number from
 * GetUserProbability to that pool and takes the element that the list finds at that point. The
 * subclass changes only where the number comes from: it draws once and stores the result under its
 * key.
 */
using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Configuration;

/// <summary>Draws an element of a JSON array by the weight that each element names.</summary>
public class CollectionDrawerWithProbabilities_Legacy : OrvaneObject
{
    public const string DEFAULT_WEIGHT_KEY = "weight";

    public JsonNode Draw(JsonArray elements, string weightKey = DEFAULT_WEIGHT_KEY)
    {
        var candidates = CreateObjectsWithProbability(elements, weightKey);
        // Weights 1 and 3 make a pool of 4, and a user number of 0.5 then gives the point 2.
        return Draw(candidates, CalculateProbability(CalculateProbabilityPool(candidates)));
    }

    public T Draw<T>(List<ObjectWithProbability<T>> candidates, float value) => candidates.RandomWithProbability(value);

    /// <summary>An element without a readable weight takes part with weight 0.</summary>
    public List<ObjectWithProbability<JsonNode>> CreateObjectsWithProbability(JsonArray elements, string weightKey) =>
        [.. elements.Select(element => new ObjectWithProbability<JsonNode>(element, ReadWeight(element[weightKey])))];

    public float CalculateProbabilityPool<T>(List<ObjectWithProbability<T>> candidates) => candidates.Sum(candidate => candidate.probability);

    public float CalculateProbability(float range) => GetUserProbability() * range;

    public float GetRandomNormalizedFloat() => Chance.Shared.Unit();

    public virtual float GetUserProbability() => GetRandomNormalizedFloat();

    private float ReadWeight(JsonNode weight)
    {
        if (weight.Value.Length == 0) return 0;
        // The invariant culture reads "0.5" alike whatever decimal sign the device's language
        // uses.
        if (float.TryParse(weight.Value, NumberStyles.Float, CultureInfo.InvariantCulture, out var read)) return read;

        OVL.Error($"'{weight.Value}' is no weight.");
        return 0;
    }
}

/// <summary>Draws with a number that the player keeps for good.</summary>
public sealed class CollectionDrawerWithProbabilitiesLegacyAndPersistanceLegacy(string keyPrefix) : CollectionDrawerWithProbabilities_Legacy
{
    private readonly PrefsLegacyValue<float> userProbabilityValue = new(keyPrefix + "_ProbabilityRandomNumber_KEY", 0);

    public override float GetUserProbability()
    {
        // HasData decides, not the value, because the default of 0 can't be told from a drawn 0.
        if (!userProbabilityValue.HasData) userProbabilityValue.Value = GetRandomNormalizedFloat();
        return userProbabilityValue.Value;
    }
}
