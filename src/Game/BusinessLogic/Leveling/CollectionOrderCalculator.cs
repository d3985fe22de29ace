using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>The order in which the main collections are shown: what is open first, what is not released yet last.</summary>
public interface ICollectionOrderCalculator : IDisposable
{
    List<IUnlockableContentCollection> GetOrderedCollections(List<IUnlockableContentCollection> currentOrder);
}

/// <inheritdoc cref="ICollectionOrderCalculator"/>
[AutoRegisterUseCase]
public class CollectionOrderCalculator : OrvaneUseCase, ICollectionOrderCalculator
{
    [Inject] private readonly IWelcomePack _welcomePack = null!;
    private readonly IGameEventGalleryInfo eventGallery = Orl.Get<IGameEventGalleryInfo>()!;

    public List<IUnlockableContentCollection> GetOrderedCollections(List<IUnlockableContentCollection> currentOrder)
    {
        List<IUnlockableContentCollection> pending = [.. currentOrder];
        List<IUnlockableContentCollection> result = [];

        Move(collection => _welcomePack.GetWelcomePackCollectionIDs().Contains(collection.Id));
        foreach (var featured in GetDependency<INewUserContentUnlocker>().GetFeaturedContent()) Move(collection => collection == featured);
        Move(collection => !collection.IsLockedByLevel() && !eventGallery.IsVisibleGallery(collection.Id));
        Move(collection => collection.IsCallToAction() && !collection.IsUnlocked);
        Move(collection => IsEventGallery(collection) || (collection.IsForEvent() && collection.WasAcquired()));
        Move(_ => true);
        if (result.Count != currentOrder.Count) throw new InvalidOperationException("Collection Was not reordered properly");

        return [.. result.OrderBy(collection => collection.IsComingSoon() && !IsEventGallery(collection))];

        void Move(Func<IUnlockableContentCollection, bool> isNext)
        {
            var sides = pending.ToLookup(isNext);
            result.AddRange(sides[true]);
            pending = [.. sides[false]];
        }
    }

    private bool IsEventGallery(IPlayableContentCollection collection) => collection.Id == eventGallery.EventGalleryID;
}
