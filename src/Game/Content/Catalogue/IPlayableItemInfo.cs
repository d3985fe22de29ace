using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>How the makers have locked an art. The numbers stand in the catalogue's file.</summary>
public enum ArtLockedType
{
    Dynamic = 0,
    Unlocked = 1,
    LockedByAd = 2,
    CoinLocked = 3,
}

/// <summary>An art, as the makers have published it.</summary>
public interface IPlayableItemInfo
{
    string Id { get; }

    /// <summary>The version of the art's package.</summary>
    int ConentVersion { get; }

    int SpotsCount { get; }
    Color LoadingColor { get; }
    ICollectionInfo CollectionInfo { get; }

    /// <summary>What finishing it is worth; none for the usual amount.</summary>
    int? Exp { get; }

    /// <summary>The day of a daily art, in local time.</summary>
    DateTime ReleaseDate { get; }

    /// <summary>-1 for an art that is no daily one.</summary>
    int DayInMonth { get; }

    IPlayableItemInfo Clone(ICollectionInfo collection);
    bool IsForFacebookLike();
    bool IsDailyForToday(DateTime localDate);
    bool IsDailyForFuture(DateTime localDate);
    ArtLockedType GetLockType();
}
