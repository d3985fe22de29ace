namespace Orvane.Content;

/// <summary>The player's progress by art and collection.</summary>
public interface IContentProgressAccess : IDisposable
{
    /// <summary>None for a collection that the player has not touched.</summary>
    ICollectionProgress? GetCollectionProgress(string collectionId);

    /// <inheritdoc cref="GetCollectionProgress"/>
    IPlayableItemProgress? GetArtProgress(string artId, string collectionId);

    /// <summary>Made if there is none yet.</summary>
    IPlayableItemProgress GetArtProgressToModify(string artId, string collectionId);

    /// <inheritdoc cref="GetArtProgressToModify"/>
    ICollectionProgress GetCollectionProgressToModify(string collectionId);
}

/// <summary>The progress of the arts of one collection, by art id.</summary>
public class CollectionArtsProgresses : OrderedDict<IPlayableItemProgress, string>
{
    // Some records hold an art twice: the first one counts.
    public override void Add(IPlayableItemProgress newObject, string key)
    {
        data.Add(newObject);
        map.TryAdd(key, newObject);
    }
}
