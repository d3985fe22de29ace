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

public interface IContentInfosProvider
{
    IContentInfo GetEntireContent();

    /// <summary>What the library shows.</summary>
    IContentInfo GetFilteredContent();
}

public interface IContentDBController
{
    IContent Content { get; }
}

public interface IContent
{
    IContentInfo Entire { get; }
    IContentInfo Visible { get; }
}
