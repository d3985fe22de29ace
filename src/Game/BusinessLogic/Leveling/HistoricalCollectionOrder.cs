using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.BusinessLogic;

/// <summary>The order in which levels opened collections before the player's record kept one.</summary>
public interface IHistoricalOrderProvider
{
    List<string> GetOrderedCollectionIds();
}

/// <inheritdoc cref="IHistoricalOrderProvider"/>
[AutoRegister]
public class HistoricalCollectionOrder : OrvaneObject, IHistoricalOrderProvider
{
    private List<string>? _cached;

    public List<string> GetOrderedCollectionIds() => _cached ??= Read();

    private List<string> Read()
    {
        try
        {
            if (Assets.Load<string>("HistoricalOrder") is not { } text) OVL.Error("HistoricalOrder.json not found in Resources.");
            else if (JsonNode.TryParse(text, out var node) && node is JsonArray ids)
                return [.. ids.Select(id => id.Value).Where(id => !string.IsNullOrWhiteSpace(id))];
            else OVL.Error("HistoricalOrder.json has unexpected format. Expected a JSON array of strings.");
        }
        catch (Exception failure)
        {
            OVL.Error(failure);
        }

        return [];
    }
}

internal static class HistoricalOrderExtension
{
    /// <summary>What the order does not name comes last, as it stood.</summary>
    public static List<T> Sort<T>(this IHistoricalOrderProvider order, IEnumerable<T> collections, Func<T, string> getId)
    {
        var places = new Dictionary<string, int>();
        foreach (var id in order.GetOrderedCollectionIds()) places.TryAdd(id, places.Count);
        return [.. collections.OrderBy(collection => places.GetValueOrDefault(getId(collection), int.MaxValue))];
    }
}
