using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Services;
using static Orvane.UI.IGetCollectionAvailabilityUseCase;

namespace Orvane.UI;

public interface IGetCollectionAvailabilityUseCase : IDisposable
{
    enum CollectionAvailability
    {
        Unlocked,
        AvailableForPurchase,
        AvailableForPurchasePremiumOnly,
        ComingSoon,
    }

    CollectionAvailability Execute(IPlayableContentCollection collection);
}

[AutoRegisterUseCase]
public sealed class GetCollectionAvailabilityUseCase : OrvaneUseCase, IGetCollectionAvailabilityUseCase
{
    [Inject] private readonly IGameEventGalleryInfo _gameEventGalleryInfo = null!;
    [Inject] private readonly IDateProvider _dateProvider = null!;

    public CollectionAvailability Execute(IPlayableContentCollection collection) => GetCollectionAvailability(collection);

    private CollectionAvailability GetCollectionAvailability(IPlayableContentCollection collection)
    {
        switch (StoredDataHelper.GetCollectionTileType(collection, _gameEventGalleryInfo, _dateProvider))
        {
            case CollectionTileType.LockedByLevelPanel when collection.IsPremiumOnly() || collection.IsPremium() || collection.IsDaily():
                return CollectionAvailability.AvailableForPurchasePremiumOnly;
            case CollectionTileType.LockedByLevelPanel: return CollectionAvailability.AvailableForPurchase;
            case CollectionTileType.AvailableGallery when collection.IsUnlocked(): return CollectionAvailability.Unlocked;
            case CollectionTileType.ForEventComingSoonPanel or CollectionTileType.ComingSoonGalleryPanel:
                OVL.Debug("Collection coming soon clicked");
                return CollectionAvailability.ComingSoon;
            default: throw new NotSupportedException("Unsupported collection type");
        }
    }
}

public interface ICollectionClickedUseCase : IDisposable
{
    OrvaneEventSource<IPlayableContentCollection> OnCollectionOpen { get; set; }

    /// <summary>It was opened behind its offer, and that was declined.</summary>
    OrvaneEventSource OnCollectionOpenCancelled { get; set; }

    /// <summary>Ends when the collection is open, or its offer has been answered.</summary>
    Task OnCollectionClicked(IPlayableContentCollection collection);
}

/// <summary>Decides what one click on a collection does: open it, offer it, or nothing yet.</summary>
[AutoRegisterUseCase]
public sealed class CollectionClickedUseCase : OrvaneUseCase, ICollectionClickedUseCase
{
    public OrvaneEventSource<IPlayableContentCollection> OnCollectionOpen { get; set; } = new();
    public OrvaneEventSource OnCollectionOpenCancelled { get; set; } = new();

    public async Task OnCollectionClicked(IPlayableContentCollection collection)
    {
        BrowseRelatedActions.Category.Clicked.LogEvent(collection.Id);
        using var availability = CreateUseCase<IGetCollectionAvailabilityUseCase>();
        switch (availability.Execute(collection))
        {
            case CollectionAvailability.Unlocked:
                OnCollectionOpen.Invoke(collection);
                break;
            case CollectionAvailability.AvailableForPurchasePremiumOnly when collection.IsDaily():
                OVL.Warning($"The daily collection {collection.Id} is locked, and not for sale.");
                break;
            case CollectionAvailability.ComingSoon:
                OVL.Info("Collection coming soon clicked");
                break;
            default:
                await Offer(collection);
                break;
        }
    }

    private async Task Offer(IPlayableContentCollection collection)
    {
        OnCollectionOpen.Invoke(collection);
        using var confirmation = CreateUseCase<ICollectionPurchaseConfirmationUseCase>();
        if (!await Async.WaitFor(confirmation.ConfirmPurchaseAsync(collection))) OnCollectionOpenCancelled.Invoke();
    }
}
