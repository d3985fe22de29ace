/*
 * Answers questions about locks, levels and premium content. Most go through UnlockStates, which
 * asks the IContentUnlockStateManager on each call and keeps nothing. Two take another way:
 * IsPremiumOnly reads the published info, and IsUnlocked reads the collection itself.
 */
using Orvane.BusinessLogic;

namespace Orvane.Content;

public static class LockTypeCheckerExtension
{
    public static ArtLockType GetLockType(this IPlayableContentItem item) => UnlockStates.Of(item).LockType;
}

public static class CooldownEndTimeCheckerExtension
{
    public static DateTime CooldownEndTime(this IPlayableContentItem item) => UnlockStates.Of(item).CooldownEndTime;
}

public static class RequiredLevelCheckerExtension
{
    public static int RequiredLevel(this IPlayableContentCollection collection) => UnlockStates.Of(collection).RequiredLevel;
}

public static class IsPremiumCheckerExtension
{
    public static bool IsPremium(this IPlayableContentCollection collection) => UnlockStates.Of(collection).IsPremiumCollection;

    public static bool IsPremiumOnly(this IPlayableContentItem item) => item.Collection.IsPremiumOnly();

    /// <summary>
    /// Comes from another source than IsPremium, so the two can differ; a collection without
    /// published info gives false.
    /// </summary>
    public static bool IsPremiumOnly(this IPlayableContentCollection collection) => collection.GetInfo() is { IsPremiumOnly: true };
}

/// <summary>
/// A collection that does not implement IUnlockableContentCollection makes the cast throw. For a
/// locked collection IsFullyUnlocked does not look at the arts, and an unlocked one without arts
/// counts as fully unlocked, since All is true for an empty sequence.
/// </summary>
public static class PlayableCollectionIsUnlockedExtension
{
    /// <summary>No collection counts as unlocked.</summary>
    public static bool IsUnlocked(this IPlayableContentCollection? collection) => collection is null || ((IUnlockableContentCollection)collection).IsUnlocked;

    /// <summary>The player owns every art of it.</summary>
    public static bool IsFullyUnlocked(this IPlayableContentCollection collection) =>
        collection.IsUnlocked() && collection.Items.All(item => item.IsAcquired() && item.GetLockType() == ArtLockType.Unlocked);
}

public static class BuyableCheckerExtension
{
    /// <summary>Single arts are not for sale.</summary>
    public static bool IsBuyable(this IPlayableContentItem item) => false;
}

internal static class UnlockStates
{
    public static ArtUnlockState Of(IPlayableContentItem item) => Orl.Get<IContentUnlockStateManager>()!.GetArtUnlockState(item.Id);

    public static CollectionUnlockState Of(IPlayableContentCollection collection) =>
        Orl.Get<IContentUnlockStateManager>()!.GetCollectionUnlockState(collection);
}
