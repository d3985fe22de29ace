using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>The kinds of collections. The numbers stand in the catalogue's file.</summary>
public enum CollectionType
{
    Normal = 0,
    Event = 1,
    Daily = 2,
    WelcomePack = 3,
    Hidden = 4,
}

/// <summary>A collection of arts, as the makers have published it.</summary>
public interface ICollectionInfo
{
    bool IsDaily();
    string Id { get; }
    CollectionArts Arts { get; }
    DateTime ReleaseDate { get; }
    CollectionType Type { get; }
    bool IsPremiumOnly { get; }
    Color LoadingColor { get; }
    IPlayableItemInfo? GetArt(string artId);
    bool IsPremium();
    bool IsComingSoon();
    ICollectionInfo Clone(bool cloneArts);

    /// <summary>For the first seven days after its release.</summary>
    bool IsNew();

    bool IsHidden();
    List<string> GetArtsIDs();

    /// <summary>-1 for an art that is not in it.</summary>
    int GetArtIndex(string artId);

    bool IsPremiumOrUnlockedOnStart { get; }
    List<IPlayableItemInfo> GetArtsBefore(IPlayableItemInfo art);
    bool IsUnlockedOnStart();
}
