/*
 * Answers questions about the player's arts and collections from the published content. The
 * GetInfo overloads look up the id, and each check reads what it needs from the info they return.
 * Where the id is not found, the check gives a default in place of failing: false, an old date,
 * version 1, no spots, white, or the usual experience per picture.
 */
using Orvane.Configuration;
using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>What the makers have published about what the player has. It stays known when the library no longer shows it.</summary>
internal static class CatalogueExtensions
{
    /// <summary>
    /// The entire content is asked only when the visible one does not have the id, so the visible
    /// entry wins where both have it.
    /// </summary>
    public static IPlayableItemInfo? GetInfo(this IPlayableContentItem item) =>
        Content.Visible.GetArt(item.Id) ?? Content.Entire.GetArt(item.Id);

    public static ICollectionInfo? GetInfo(this IPlayableContentCollection collection) =>
        Content.Visible.GetCollection(collection.Id) ?? Content.Entire.GetCollection(collection.Id);

    /// <summary>
    /// Resolved at each use and not kept, so a check sees the content that the controller holds at
    /// that moment.
    /// </summary>
    private static IContent Content => Orl.Get<IContentDBController>()!.Content;
}

public static class IsComingSoonCheckerExtension
{
    /// <summary>
    /// The comparison with true turns the null of an unknown collection into false.
    /// </summary>
    public static bool IsComingSoon(this IPlayableContentCollection collection) => collection.GetInfo()?.IsComingSoon() == true;
}

public static class IsForEventCheckerExtension
{
    public static bool IsForEvent(this IPlayableContentCollection collection) => collection.GetInfo()?.Type == CollectionType.Event;
}

public static class IsNormalCheckerExtension
{
    /// <summary>
    /// An unknown collection is neither normal nor for an event, so one answer cannot be taken as
    /// the opposite of the other.
    /// </summary>
    public static bool IsNormal(this IPlayableContentCollection collection) => collection.GetInfo()?.Type == CollectionType.Normal;
}

public static class NewCheckerExtension
{
    /// <summary>
    /// An art is as new as the collection named in its published info; it has no newness of its
    /// own.
    /// </summary>
    public static bool IsNew(this IPlayableContentItem item) => item.GetInfo()?.CollectionInfo.IsNew() == true;

    public static bool IsNew(this IPlayableContentCollection collection) => collection.GetInfo()?.IsNew() == true;
}

public static class ArtReleaseDateCheckerExtension
{
    /// <summary>Of a daily art.</summary>
    public static DateTime ReleaseDate(this IPlayableContentItem item) => item.GetInfo()?.ReleaseDate ?? DateTimeMethods.OldDate;
}

public static class ContentVersionCheckerExtension
{
    /// <summary>Of the art's package.</summary>
    public static int Version(this IPlayableContentItem item) => item.GetInfo()?.ConentVersion ?? 1;
}

public static class SpotsCountCheckerExtension
{
    public static int SpotsCount(this IPlayableContentItem item) => item.GetInfo()?.SpotsCount ?? 0;
}

public static class LoadingColorCheckerExtension
{
    public static Color LoadingColor(this IPlayableContentItem item) => item.GetInfo()?.LoadingColor ?? Color.White;

    public static Color LoadingColor(this IPlayableContentCollection collection) => collection.GetInfo()?.LoadingColor ?? Color.White;
}

public static class ExpCheckerExtension
{
    /// <summary>What finishing the art is worth.</summary>
    public static int Exp(this IPlayableContentItem item) => item.GetInfo()?.Exp ?? DBs.GameConfigDB.expPerPicture;
}
