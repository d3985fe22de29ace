namespace Orvane.Content;

/// <summary>The progress of all collections, by id.</summary>
public class ContentProgressContainer : OrvaneObject
{
    private Dictionary<string, CollectionProgress> collections = [];

    public IEnumerable<ICollectionProgress> Collections => collections.Values;

    /// <summary>Begins anew over the lists of a record.</summary>
    public void FillCollections(IPlayerDataFacade record)
    {
        DisposeCollections();
        collections = [];
        foreach (var collection in record.CollectionProgressPersistentInfo)
            if (!Exist(collection.CollectionID)) CreateCollection(collection);
        foreach (var art in record.ArtProgressPersistentInfos)
            if (GetCollection(art.ArtCollectionId) is { } collection) AddArtToCollection(art, collection);
    }

    public bool Exist(string collectionId) => collections.ContainsKey(collectionId);

    public ICollectionProgress? GetCollection(string collectionId)
    {
        if (collections.TryGetValue(collectionId, out var collection)) return collection;

        OVL.Error($"Collection {collectionId} not exist!");
        return null;
    }

    public ICollectionProgress CreateCollection(ICollectionProgressPersistentInfo collection) =>
        collections[collection.CollectionID] = UsingObjectScope(() => new CollectionProgress(collection));

    public static void AddArtToCollection(IArtProgressPersistentInfo art, ICollectionProgress collection) =>
        collection.GetEntireArts().Add(new ArtProgress(art), art.ArtId);

    protected override void OnDispose()
    {
        DisposeCollections();
        base.OnDispose();
    }

    private void DisposeCollections()
    {
        foreach (var collection in collections.Values) collection.Dispose();
    }
}
