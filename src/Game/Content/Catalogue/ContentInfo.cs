namespace Orvane.Content.Catalogue;

/// <inheritdoc cref="IContentInfo"/>
public class ContentInfo : IContentInfo
{
    public ContentCollections DailyCollections { get; } = new();
    public ContentCollections NormalAndEventCollections { get; } = new();
    public ContentCollections Collections { get; } = new();

    public IPlayableItemInfo? GetArt(string artId) => Collections.GetArt(artId);

    public ICollectionInfo? GetCollection(string collectionId) => Collections[collectionId];
}
