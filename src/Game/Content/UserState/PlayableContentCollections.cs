using Orvane.BusinessLogic;

namespace Orvane.Content;

/// <summary>One list of the catalogue, as the player has it. It follows the changes of that list.</summary>
public class PlayableContentCollections : OrvaneObject, IUnlockableContentCollections
{
    private readonly LegacyAccessCache cache;
    private readonly ContentCollections source;
    private readonly PlayableCollectionType type;
    private readonly Dictionary<string, PlayableContentCollection> known = [];
    [AutoDispose] private readonly ChangeNotificationHandler changes = new();

    public PlayableContentCollections(
        LegacyAccessCache cache, ICoreUpdateSuppressListener suppressListener, ContentCollections source, PlayableCollectionType type)
    {
        (this.cache, this.source, this.type) = (cache, source, type);
        Update();

        source.OnChanged += CreateHandler(changes.Notify);
        suppressListener.OnSuppressed += CreateHandler(changes.Suppress);
        suppressListener.OnResumed += CreateHandler(changes.Resume);
        changes.OnChanged += CreateHandler(Update);
    }

    public OrvaneEventSource OnChanged { get; set; } = new();

    public IEnumerable<IUnlockableContentCollection> Collections => source.Select(GetCollection);

    public IEnumerable<IPlayableContentItem> AllItems => Collections.SelectMany(collection => collection.Items);

    protected override void OnDispose()
    {
        foreach (var collection in known.Values) collection.Dispose();
        base.OnDispose();
    }

    private void Update()
    {
        foreach (var collection in Collections)
            if (cache.GetCollection(collection.Id) is null) cache.AddCollection(collection.Id, collection);
        OnChanged.Invoke();
    }

    private PlayableContentCollection GetCollection(ICollectionInfo info)
    {
        if (!known.TryGetValue(info.Id, out var collection))
            known[info.Id] = collection = UsingObjectScope(() => new PlayableContentCollection(cache, info, type));
        return collection;
    }
}
