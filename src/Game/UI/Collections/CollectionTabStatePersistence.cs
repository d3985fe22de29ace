/*
 * Remembers what was open in the library between Close and the next Open. The collection is kept
 * in a registered service, the art in a field of the object that stores and restores them, so the
 * art lasts no longer than that object.
 */
using Orvane.Content;

namespace Orvane.UI;

public interface ICollectionTabPersistence
{
    /// <summary>What was open when the player last left the library.</summary>
    IPlayableContentCollection? PlayableCollection { get; set; }
}

public sealed class CollectionTabPersistence : OrvaneObject, ICollectionTabPersistence
{
    public IPlayableContentCollection? PlayableCollection { get; set; }
}

[AutoRegister]
public sealed class CollectionTabPersistenceService : OrvaneService<CollectionTabPersistence>
{
    public override Type[] Interfaces { get; } = [typeof(ICollectionTabPersistence)];

    protected override void OnStart() => Service = new CollectionTabPersistence();
}

/// <summary>Keeps the open collection, and the art in it, while the player is in another tab.</summary>
public sealed class CollectionTabStatePersistence(ICollectionPreviewComponent collectionPreview, IArtPreviewComponent artPreview) : OrvaneObject
{
    [Inject] private readonly ICollectionTabPersistence _persistence = null!;

    private IPlayableContentItem? _openedArt;

    public void Store()
    {
        // Null is stored too, so a collection from an earlier visit does not come back.
        _persistence.PlayableCollection = collectionPreview.IsOpened() ? collectionPreview.OpenedCollection : null;
        _openedArt = artPreview.IsAnyArtOpened ? artPreview.OpenedArt : null;
    }

    public void Restore(Action<IPlayableContentCollection> openCollection)
    {
        // Without a collection a stored art is not reopened.
        if (_persistence.PlayableCollection is not { } collection) return;

        // The collection goes first, because the art is opened from the sheet that shows it.
        openCollection(collection);
        if (_openedArt is not null) collectionPreview.OpenArt(_openedArt);
    }

    public void Clear() => (_persistence.PlayableCollection, _openedArt) = (null, null);
}
