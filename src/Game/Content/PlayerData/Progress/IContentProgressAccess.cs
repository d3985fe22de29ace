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

public interface IPrivateContentAccess
{
    IContentProgressAccess ContentProgressAccess { get; }
}

/// <summary>The progress of one collection and of the arts in it that the player has touched.</summary>
public interface ICollectionProgress : ICollection
{
    CollectionArtsProgresses GetEntireArts();

    /// <summary>Ends the cooldown of the collection's next art.</summary>
    void DiscardCooldown();
}

public interface IPlayableItemProgress : IArt, IDisposable
{
    bool HasProgress { get; }

    /// <summary>The progress changed, or that the art was finished or when.</summary>
    OrvaneEventSource OnChanged { get; set; }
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
