namespace Orvane.Content;

/// <summary>Holds the one object that there is for each art and collection.</summary>
public class LegacyAccessCache : OrvaneObject
{
    private readonly Dictionary<string, IPlayableContentItem> items = [];
    private readonly Dictionary<string, IPlayableContentCollection> collections = [];

    public IPlayableContentItem? GetItem(string id) => items.GetValueOrDefault(id);

    public IPlayableContentCollection? GetCollection(string id) => collections.GetValueOrDefault(id);

    public void AddItem(string id, IPlayableContentItem item)
    {
        (GetItem(id) as IDisposable)?.Dispose();
        items[id] = item;
    }

    public void AddCollection(string id, IPlayableContentCollection collection) => collections[id] = collection;

    protected override void OnDispose()
    {
        foreach (var item in items.Values) (item as IDisposable)?.Dispose();
        base.OnDispose();
    }
}
