/*
 * Turns a weighted list into an order by drawing one element at a time and taking it out of the
 * running until none is left. A null list is logged and gives an empty order.
 */
namespace Orvane.Services;

/// <summary>A random order in which heavier objects tend to come first.</summary>
public static class RandomListWithProbability
{
    public static List<T> Get<T>(List<ObjectWithProbability<T>>? probabilities)
    {
        if (probabilities is null)
        {
            OVL.Error("Probabilities list is null!");
            return [];
        }

        try
        {
            // Draws are made from a copy, so the caller's list keeps its elements.
            var remaining = probabilities.ToList();
            var order = new List<T>();
            while (remaining.Count > 0)
            {
                var drawn = remaining.RandomProbabilityElement();
                order.Add(drawn.targetObject);
                // Without the removal the loop would not end.
                remaining.Remove(drawn);
            }

            return order;
        }
        catch (Exception failure)
        {
            OVL.Error(failure);
            return [.. probabilities.OrderBy(element => element.probability).Select(element => element.targetObject)];
        }
    }
}
