using System.Globalization;
using System.Numerics;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.BusinessLogic.UserGeneratedGifts;

public interface IGiftGrantPopupView
{
    OrvaneEventSource OnFullyClosedPopup { get; set; }
    OrvaneEventSource OnOkButtonClicked { get; set; }
    Vector3 CoinsIconPosition { get; }

    void Setup(int coins, int level, Optional<IUnlockableContentCollection> collection, Optional<IPlayableContentItem> art, int collectionsCount, int artsCount);
    void Close();
}

/// <summary>Shows up to two parts of a gift. Only its button leads out of it.</summary>
[AutoRegisterPopupView(nameof(PopupType.UserGiftGrant))]
public sealed class GiftGrantPopupView : UIPopupView, IGiftGrantPopupView
{
    /// <summary>Holds the coins and the level.</summary>
    [Field] private Node numbersPanel = null!;

    [Field] private Node coinsSection = null!;
    [Field] private Node collectionSection = null!;
    [Field] private Node dailySection = null!;
    [Field] private Node levelUpSection = null!;
    [Field] private Node coinsIconTransform = null!;
    [Field] private Text coinsCountText = null!;
    [Field] private Text levelUpText = null!;
    [Field] private UIShowItemImage collectionImage = null!;
    [Field] private UIShowItemImage dailyImage = null!;
    [Field] private LocalisedLabel collectionNameLoc = null!;
    [Field] private LocalisedLabel dailyNameLoc = null!;

    [Inject] private readonly IResourcesHandlerFactory resourcesHandlersFactory = null!;
    private readonly ResourceHandlersCleaner handlersCleaner = new();

    // The request for the art's preview, which ends with the popup.
    [AutoDispose] private PopupPreviews? texturePromise;

    public OrvaneEventSource OnFullyClosedPopup { get; set; } = new();
    public OrvaneEventSource OnOkButtonClicked { get; set; } = new();
    public Vector3 CoinsIconPosition => coinsIconTransform.Position;

    public void Setup(
        int coins, int level, Optional<IUnlockableContentCollection> collection, Optional<IPlayableContentItem> art, int collectionsCount, int artsCount)
    {
        UIPopup.OnFullyClosedPopup += CreateHandler(OnFullyClosedPopup);
        numbersPanel.SetActive(coins > 0 || level > 0);
        coinsSection.SetActive(coins > 0);
        levelUpSection.SetActive(level > 0);
        coinsCountText.Content = coins.ToString(CultureInfo.InvariantCulture);
        levelUpText.Content = level.ToString(CultureInfo.InvariantCulture);
        collectionSection.SetActive(collection.HasValue);
        dailySection.SetActive(art.HasValue);
        if (collection.TryGetValue(out var shownCollection)) ShowCollection(shownCollection, collectionsCount);
        if (art.TryGetValue(out var shownArt)) ShowArt(shownArt, artsCount);
    }

    public void Close()
    {
        if (!IsDestroyed) UIPopup.ClosePopup();
    }

    public void OnOkButton() => OnOkButtonClicked.Invoke();

    protected override void OnDispose()
    {
        base.OnDispose();
        handlersCleaner.CleanUpHandlers();
    }

    private static void SetName(LocalisedLabel label, string termForOne, string termForMore, string name, int count)
    {
        label.SetParameter("NAME", name);
        label.SetParameter("MORE", (count - 1).ToString(CultureInfo.InvariantCulture));
        label.Term = count < 2 ? termForOne : termForMore;
    }

    // The names do not wait for the pictures: the sheet would grow under the player's hand, and without a picture say nothing.
    private void ShowCollection(IPlayableContentCollection collection, int count)
    {
        SetName(collectionNameLoc, "Gifter/new_gallery_v2", "Gifter/new_gallery_more", LocalizationHelper.GetCategoryTitleTranslation(collection), count);
        Async.Run(() => LoadCover(collection.Id));
    }

    private void ShowArt(IPlayableContentItem art, int count)
    {
        if (art.Collection.IsDaily())
        {
            SetName(dailyNameLoc, "Gifter/new_daily_v2", "Gifter/new_daily_more", LocalizationHelper.GetDayTranslation(art.ReleaseDate()), count);
        }
        else
        {
            SetName(dailyNameLoc, "Gifter/new_picture_v2", "Gifter/new_picture_more", LocalizationHelper.GetCategoryTitleTranslation(art.Collection), count);
        }

        texturePromise = UsingObjectScope(() => new PopupPreviews());
        texturePromise.Show(art, asFinished: false, dailyImage.Image, dailyImage.ShowImage);
    }

    private async Task LoadCover(string id)
    {
        try
        {
            if (await Async.WaitFor(resourcesHandlersFactory.GetCover(id, handlersCleaner)) is { } cover) collectionImage.ShowImage(cover);
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            OVL.Error(new Exception("An exception has been caught in promise! Id: " + id, failure));
        }
    }
}
