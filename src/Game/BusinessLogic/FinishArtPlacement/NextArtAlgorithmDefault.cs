using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Finds an art to go on with: the one after the current art if there is any, else the first that is left.</summary>
public class NextArtAlgorithmDefault : OrvaneObject
{
    private IPlayableContent Library => GetDependency<IUserState>().PlayableContent;

    public virtual NextArtWithSource PickNextArt(IPlayableContentItem currentArt)
    {
        Func<IPlayableContentItem, NextArtWithSource>[] steps = currentArt.Collection.IsDaily()
            ? [GetNextPlayableItemNotFinishedDaily, GetPlayableItemNotFinishedDaily, GetPlayableItemNotFinishedFromMainContent]
            : [GetNextPlayableItemNotFinishedMainContent, GetPlayableItemNotFinishedFromMainContent, GetPlayableItemNotFinishedDaily];

        var result = steps[0](currentArt);
        for (var step = 1; step < steps.Length && result.NextArt is null; step++) result = steps[step](currentArt);
        return result;
    }

    /// <summary>Never looks at what stands before the current art. Fails for an empty list.</summary>
    protected virtual IPlayableContentItem? FindNextItemInCollections(List<IUnlockableContentCollection> collections, IPlayableContentItem currentArt)
    {
        var index = Math.Max(0, collections.FindIndex(collection => collection.Id == currentArt.Collection.Id));
        var items = GetCurrentCollection(collections, index);
        return FirstAvailableArtInCollectionsList(items.Skip(items.IndexOf(currentArt) + 1), currentArt)
            ?? GetFirstAvailableInCollectionsList(collections.Skip(index + 1), currentArt);
    }

    protected virtual List<IPlayableContentItem> GetCurrentCollection(List<IUnlockableContentCollection> collections, int collectionIndex) =>
        [.. collections[collectionIndex].Items];

    protected virtual List<IUnlockableContentCollection> GetMainCollections()
    {
        using var order = CreateUseCase<ICollectionOrderCalculator>();
        return [.. order.GetOrderedCollections([.. Library.MainContent.Collections]).ThatAreAvailable().ThatAreReleased()
            .Where(collection => !collection.IsAnnounced())];
    }

    protected virtual IPlayableContentItem? GetFirstAvailableArtInCollection(IUnlockableContentCollection collection, IPlayableContentItem currentArt) =>
        FirstAvailableArtInCollectionsList(collection.Items, currentArt);

    private NextArtWithSource GetNextPlayableItemNotFinishedDaily(IPlayableContentItem currentArt)
    {
        OVL.Info("");
        return new(FindNextItemInCollections(GetDailyCollections(), currentArt), NextArtSource.NextFromDaily);
    }

    private NextArtWithSource GetPlayableItemNotFinishedDaily(IPlayableContentItem currentArt)
    {
        OVL.Info("");
        return new(GetFirstAvailableInCollectionsList(GetDailyCollections(), currentArt), NextArtSource.Daily);
    }

    private NextArtWithSource GetNextPlayableItemNotFinishedMainContent(IPlayableContentItem currentArt)
    {
        OVL.Info("");
        return new(FindNextItemInCollections(GetMainCollections(), currentArt), NextArtSource.NextFromMainContent);
    }

    private NextArtWithSource GetPlayableItemNotFinishedFromMainContent(IPlayableContentItem currentArt)
    {
        OVL.Info("");
        return new(GetFirstAvailableInCollectionsList(GetMainCollections(), currentArt), NextArtSource.MainContent);
    }

    private List<IUnlockableContentCollection> GetDailyCollections() => [.. Library.Daily.Collections.ThatAreAvailable().ThatAreReleased()];

    private IPlayableContentItem? GetFirstAvailableInCollectionsList(IEnumerable<IUnlockableContentCollection> collections, IPlayableContentItem currentArt) =>
        collections.Select(collection => GetFirstAvailableArtInCollection(collection, currentArt)).FirstOrDefault(item => item is not null);

    private IPlayableContentItem? FirstAvailableArtInCollectionsList(IEnumerable<IPlayableContentItem> items, IPlayableContentItem currentArt)
    {
        var found = items.FirstOrDefault(item =>
            item.Id != currentArt.Id && !item.IsFinished() && item.GetLockType() is ArtLockType.Unlocked or ArtLockType.LockedByAd);
        if (found is not null) OVL.Info("Next item: " + found.Id);
        return found;
    }
}
