namespace Orvane.Content;

/// <summary>Chooses among collections. Each look at a result is as things are at that moment.</summary>
public static class PlayableCollectionsThatAreUnlockedOnLevelExtension
{
    /// <summary>What the player owned before the level was reached is not opened by it, though it stands on its step.</summary>
    public static IEnumerable<T> ThatAreUnlockedOnLevel<T>(this IEnumerable<T> collections, int level) where T : IPlayableContentCollection =>
        collections.ThatAreUnlockedByLevel().Where(collection => collection.RequiredLevel() == level);

    /// <inheritdoc cref="ThatAreUnlockedOnLevel"/>
    public static IEnumerable<T> ThatAreUnlockedByLevel<T>(this IEnumerable<T> collections) where T : IPlayableContentCollection =>
        collections.Where(collection => collection.GetProgress() is not { WasAcquired: true, WasUnlockedByLevel: false });
}

public static class CollectionsThatAreUnfinishedExtension
{
    public static IEnumerable<T> ThatAreUnfinished<T>(this IEnumerable<T> collections) where T : IPlayableContentCollection =>
        collections.Where(collection => !collection.IsFinished());
}

public static class PlayableCollectionsThatAreReleasedExtension
{
    public static IEnumerable<IUnlockableContentCollection> ThatAreReleased(this IEnumerable<IUnlockableContentCollection> collections)
    {
        var clock = Orl.Get<IClock>()!;
        return collections.Where(collection => collection.ReleaseDate <= clock.UtcTime);
    }
}

public static class CollectionsThatArePremiumOnlyExtension
{
    public static IEnumerable<T> ThatArePremium<T>(this IEnumerable<T> collections) where T : IPlayableContentCollection =>
        collections.Where(collection => collection.IsPremium());
}

public static class CollectionsThatAreNotPremiumOnlyExtension
{
    public static IEnumerable<T> ThatAreNotPremium<T>(this IEnumerable<T> collections) where T : IPlayableContentCollection =>
        collections.Where(collection => !collection.IsPremium());
}

public static class PlayableCollectionsThatAreComingSoonExtension
{
    public static IEnumerable<T> ThatAreComingSoon<T>(this IEnumerable<T> collections) where T : IPlayableContentCollection =>
        collections.Where(collection => collection.IsComingSoon());
}

public static class CollectionsThatAreAvailableExtension
{
    public static IEnumerable<T> ThatAreAvailable<T>(this IEnumerable<T> collections) where T : IPlayableContentCollection =>
        collections.Where(collection => collection.IsUnlocked());
}
