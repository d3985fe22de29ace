namespace Orvane.Content;

/// <summary>A view that takes over what another one shows.</summary>
public interface IContentInfoRefreshable
{
    /// <summary>The order is that of the other view; collections that are known already stay the objects they are.</summary>
    void Refresh(IContentInfo other);
}

/// <inheritdoc cref="IContentInfo"/>
public class ContentInfo : IContentInfo, IContentInfoRefreshable
{
    public ContentCollections DailyCollections { get; } = new();
    public ContentCollections NormalAndEventCollections { get; } = new();
    public ContentCollections Collections { get; } = new();

    public IPlayableItemInfo? GetArt(string artId) => Collections.GetArt(artId);

    public IPlayableItemInfo? GetArt(string collectionId, string artId) => GetCollection(collectionId)?.GetArt(artId);

    public ICollectionInfo? GetCollection(string collectionId) => Collections[collectionId];

    public ICollectionInfo GetCollection(int place) => Collections[place];

    public void Refresh(IContentInfo other)
    {
        Refresh(Collections, other.Collections);
        Refresh(NormalAndEventCollections, other.NormalAndEventCollections);
        Refresh(DailyCollections, other.DailyCollections);
    }

    /// <summary>Puts each collection into the lists of its type.</summary>
    internal void Fill(IReadOnlyList<ICollectionInfo> collections)
    {
        Collections.AddRange(collections);
        NormalAndEventCollections.AddRange(collections.Where(collection => !collection.IsDaily()));
        DailyCollections.AddRange(collections.Where(collection => collection.IsDaily()));
    }

    private static void Refresh(ContentCollections list, ContentCollections source)
    {
        var collections = source.Select(collection => list[collection.Id] ?? collection).ToList();
        list.Clear();
        list.AddRange(collections);
    }
}
