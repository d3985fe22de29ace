using Orvane.BusinessLogic.UserGeneratedGifts;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>The collections of a gift: only opened, or with all their arts.</summary>
public sealed class CollectionIdsSection : IdsSection
{
    [Field] private Toggle allArtsToggle = null!;

    private readonly OrderedDictionary<string, Node> collectionIds = [];
    private readonly OrderedDictionary<string, Node> collectionIdsWithAllArts = [];

    /// <summary>Success and message.</summary>
    public event Action<bool, string>? OnNewCollectionIdAdded;

    public List<CollectionID> GetCollectionIds() => [.. collectionIds.Keys.Select(id => new CollectionID(id))];

    public List<CollectionID> GetCollectionIdsWithAllArts() => [.. collectionIdsWithAllArts.Keys.Select(id => new CollectionID(id))];

    protected override void Add(string id)
    {
        if (collectionIds.ContainsKey(id) || collectionIdsWithAllArts.ContainsKey(id))
        {
            OnNewCollectionIdAdded?.Invoke(false, $"Cannot add this item with id <b>{id}</b> because it has already been added");
            return;
        }

        if (allArtsToggle.IsOn) collectionIdsWithAllArts.Add(id, CreateRow(id, id + " (All Arts)"));
        else collectionIds.Add(id, CreateRow(id, id));
        OnNewCollectionIdAdded?.Invoke(true, $"Item added successfully - <b>{id}</b>");
    }

    protected override Node? TakeRow(string id) => collectionIdsWithAllArts.Remove(id, out var row) || collectionIds.Remove(id, out row) ? row : null;
}
