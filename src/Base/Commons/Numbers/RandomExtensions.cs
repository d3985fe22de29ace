using Orvane.Engine;

namespace Orvane.Commons;

public static class RandomExtensions
{
    /// <summary>
    /// The weighted draw. The same value always picks the same candidate of the same list, which keeps a player
    /// in one variant of an experiment.
    /// </summary>
    public static ObjectWithProbability<T> RandomProbabilityElement<T>(
        this List<ObjectWithProbability<T>> probabilities, float? randomValue = null) =>
        Draw(probabilities, candidate => candidate.probability, randomValue);

    public static KeyValuePair<string, int> RandomProbabilityElement(
        this Dictionary<string, int> probabilities, float? randomValue = null) =>
        Draw(probabilities, candidate => candidate.Value, randomValue);

    public static T RandomWithProbability<T>(
        this List<ObjectWithProbability<T>> probabilities, float? randomValue = null) =>
        probabilities.RandomProbabilityElement(randomValue).targetObject;

    public static T RandomElement<T>(this T[] list) => list[Chance.Shared.Range(0, list.Length)];

    public static T RandomElement<T>(this List<T> list) => list[Chance.Shared.Range(0, list.Count)];

    public static T RandomElement<T>(this IReadOnlyList<T> list) => list[Chance.Shared.Range(0, list.Count)];

    public static float NextFloat(this Random random, float min, float max) =>
        (float)((max - min) * random.NextDouble()) + min;

    /// <summary>Distinct positions of a collection, in ascending order.</summary>
    public static List<int> GetRandomItems(int totalCount, int count)
    {
        if (count < 0 || count > totalCount)
            throw new ArgumentException("Count must be between 0 and the total count of items.");

        var positions = new SortedSet<int>();
        while (positions.Count < count) positions.Add(Chance.Shared.Range(0, totalCount));
        return [.. positions];
    }

    private static T Draw<T>(IReadOnlyCollection<T> candidates, Func<T, float> weight, float? randomValue)
    {
        // Added up in floats like the walk below, whose end the draw must never pass.
        var drawn = randomValue ?? Chance.Shared.Range(0f, candidates.Aggregate(0f, (total, candidate) => total + weight(candidate)));
        var sum = 0f;
        foreach (var candidate in candidates)
        {
            sum += weight(candidate);
            if (drawn <= sum) return candidate;
        }

        throw new Exception("Random with probability element draw failed!");
    }
}
