namespace Orvane.Content;

/// <summary>One view of the catalogue.</summary>
public interface IContentInfo
{
    ContentCollections DailyCollections { get; }
    ContentCollections NormalAndEventCollections { get; }
    ContentCollections Collections { get; }
    IPlayableItemInfo? GetArt(string artId);
    ICollectionInfo? GetCollection(string collectionId);
}
