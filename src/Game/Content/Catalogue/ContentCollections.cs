namespace Orvane.Content;

/// <summary>The collections of one list of the catalogue, by id, with all their arts by id.</summary>
public class ContentCollections : OrderedDict<ICollectionInfo, string>
{
    private readonly Dictionary<string, IPlayableItemInfo> arts = [];

    public OrvaneEventSource OnChanged = new();

    /// <summary>None when there is no such collection.</summary>
    public override ICollectionInfo this[string key] => map.GetValueOrDefault(key)!;

    public IPlayableItemInfo? GetArt(string artId) => arts.GetValueOrDefault(artId);

    public override void Add(ICollectionInfo newObject, string key)
    {
        AddSilently(newObject, key);
        OnChanged.Invoke();
    }

    public void AddRange(IEnumerable<ICollectionInfo> collections)
    {
        foreach (var collection in collections) AddSilently(collection, collection.Id);
        OnChanged.Invoke();
    }

    public override void Insert(int index, ICollectionInfo newObject, string key)
    {
        base.Insert(index, newObject, key);
        IndexArts(newObject);
        OnChanged.Invoke();
    }

    public override void Remove(ICollectionInfo toRemove, string key)
    {
        base.Remove(toRemove, key);
        ForgetArts(toRemove);
        OnChanged.Invoke();
    }

    public override void RemoveAt(int index, string key)
    {
        var collection = map[key];
        base.RemoveAt(index, key);
        ForgetArts(collection);
        OnChanged.Invoke();
    }

    public override void Clear()
    {
        base.Clear();
        arts.Clear();
        OnChanged.Invoke();
    }

    private void AddSilently(ICollectionInfo collection, string key)
    {
        base.Add(collection, key);
        IndexArts(collection);
    }

    private void IndexArts(ICollectionInfo collection)
    {
        foreach (var art in collection.Arts) arts[art.Id] = art;
    }

    private void ForgetArts(ICollectionInfo collection)
    {
        foreach (var art in collection.Arts) arts.Remove(art.Id);
    }
}

/// <summary>The arts of one collection, by id.</summary>
public class CollectionArts : OrderedDict<IPlayableItemInfo, string>
{
    /// <summary>None when there is no such art.</summary>
    public override IPlayableItemInfo this[string key] => map.GetValueOrDefault(key)!;

    /// <summary>-1 for an art that is not among them.</summary>
    public int IndexOf(string artId) => data.FindIndex(art => art.Id == artId);
}
