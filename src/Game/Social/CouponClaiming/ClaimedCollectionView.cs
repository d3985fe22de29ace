/*
 * Base of the popups that present one collection from a coupon. A derived view calls
 * ShowCollection, which sets the name at once and starts loading the cover in the background; the
 * button's click is passed on as OnConfirm, which the controllers wait for.
 */
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

/// <summary>A popup with the collection that a coupon gives, which only its one button ends.</summary>
public abstract class ClaimedCollectionView : SocialDialogView
{
    [Field] private Node collectionSection = null!;
    [Field] private UIShowItemImage collectionImage = null!;
    [Field] private Text collectionNameLoc = null!;
    [Inject] private readonly IResourcesHandlerFactory _resourcesHandlersFactory = null!;
    private readonly ResourceHandlersCleaner _handlersCleaner = new();

    public OrvaneEventSource OnConfirm { get; set; } = new();

    public void OnConfirmClick() => OnConfirm.Invoke();

    protected void ShowCollection(IUnlockableContentCollection collection)
    {
        collectionSection.SetActive(true);
        collectionNameLoc.Content = LocalizationHelper.GetCategoryTitleTranslation(collection);
        // Not awaited, so the popup is usable before the cover arrives.
        Async.Run(() => ShowCover(collection.Id));
    }

    protected override void OnDispose()
    {
        base.OnDispose();
        // Cleans up the handlers that GetCover was given this cleaner for.
        _handlersCleaner.CleanUpHandlers();
    }

    private async Task ShowCover(string collectionId)
    {
        // Without a cover the image is left as it is.
        if (await Async.WaitFor(_resourcesHandlersFactory.GetCover(collectionId, _handlersCleaner)) is { } cover) collectionImage.ShowImage(cover);
    }
}
