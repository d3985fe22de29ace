using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Framework;
using Orvane.Social;

namespace Orvane.UI;

public enum CollectionTileType
{
    LockedByLevelPanel,
    ForEventComingSoonPanel,
    ComingSoonGalleryPanel,
    AvailableGallery,
}

public static class StoredDataHelper
{
    public static CollectionTileType GetCollectionTileType(IPlayableContentCollection collection, IGameEventGalleryInfo? gameEvent, IDateProvider dateProvider)
    {
        var settings = DBs.BuildSettingsDB.ContentSettings;
        if (settings.AddingNewContent) return CollectionTileType.AvailableGallery;
        if (collection.IsLockedByLevel() && !collection.IsComingSoon()) return CollectionTileType.LockedByLevelPanel;

        var isForEvent = !settings.AllContentUnlocked && collection.IsForEvent();
        if (isForEvent && gameEvent is { ShouldGalleryBeVisible: true } && gameEvent.EventGalleryID == collection.Id)
            return gameEvent.GalleryUnlockDate > dateProvider.Now ? CollectionTileType.ForEventComingSoonPanel : CollectionTileType.AvailableGallery;
        if (!collection.IsComingSoon()) return CollectionTileType.AvailableGallery;

        return isForEvent ? CollectionTileType.ForEventComingSoonPanel : CollectionTileType.ComingSoonGalleryPanel;
    }
}

public interface ICollectionClickedUseCase : IDisposable
{
    /// <summary>Ends when the collection is open, or its offer has been answered.</summary>
    Task OnCollectionClicked(IPlayableContentCollection collection, ICollectionOpener opener);
}

/// <summary>Opens a collection. A locked one opens behind its offer, and closes again when that is declined.</summary>
[AutoRegisterUseCase]
public sealed class CollectionClickedUseCase : OrvaneUseCase, ICollectionClickedUseCase
{
    [Inject] private readonly IGameEventGalleryInfo? _gameEventGalleryInfo;
    [Inject] private readonly IDateProvider _dateProvider = null!;

    public async Task OnCollectionClicked(IPlayableContentCollection collection, ICollectionOpener opener)
    {
        BrowseRelatedActions.Category.Clicked.LogEvent(collection.Id);
        if (CallToActionTileView.Invites(collection))
        {
            using var invitation = CreateUseCase<ISocialGroupInviteUseCase>();
            await Async.WaitFor(invitation.ShowInviteScreen(collection.Id));
            OVL.Info("SocialGroupInvite Closed");
            return;
        }

        switch (StoredDataHelper.GetCollectionTileType(collection, _gameEventGalleryInfo, _dateProvider))
        {
            case CollectionTileType.AvailableGallery:
                opener.OpenCategory(collection);
                break;
            case CollectionTileType.LockedByLevelPanel when collection.IsDaily():
                OVL.Warning($"The daily collection {collection.Id} is locked, and not for sale.");
                break;
            case CollectionTileType.LockedByLevelPanel:
                await Offer(collection, opener);
                break;
            default:
                OVL.Info("Collection coming soon clicked");
                break;
        }
    }

    private async Task Offer(IPlayableContentCollection collection, ICollectionOpener opener)
    {
        opener.OpenCategory(collection);
        using var confirmation = CreateUseCase<ICollectionPurchaseConfirmationUseCase>();
        if (!await Async.WaitFor(confirmation.ConfirmPurchaseAsync(collection))) opener.CloseCategory();
    }
}
