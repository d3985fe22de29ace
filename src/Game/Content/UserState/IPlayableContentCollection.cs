namespace Orvane.Content;

public enum PlayableCollectionType
{
    /// <summary>A list that follows what the player does.</summary>
    Dynamic = 0,

    Regular = 1,
    Daily = 2,
    Hidden = 3,
}

public interface IPlayableContentCollection
{
    string Id { get; }
    IEnumerable<IPlayableContentItem> Items { get; }
    OrvaneEventSource OnChanged { get; set; }
    DateTime ReleaseDate { get; }
}

/// <summary>Only for the rules about collections: ask them instead.</summary>
public interface IPlayableCollectionType
{
    PlayableCollectionType PlayableCollectionType { get; }
}
