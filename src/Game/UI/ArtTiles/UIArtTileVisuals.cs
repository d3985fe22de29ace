using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Framework;
using Orvane.Gameplays;

namespace Orvane.UI;

/// <summary>What a tile shows of its art: the picture, the signs of its state, and for a daily one its day.</summary>
public sealed class UIArtTileVisuals : UIRefreshedWithArtAndCollectionUnlockState, IUIArtTileVisuals, IUIArtTileArtTexture
{
    [Field] private ArtPreviewAsyncTextureVisuals picture = null!;
    [Field] private UIArtTagIcons tagIcons = null!;
    [Field] private UIArtTileDailyVisuals dailyVisuals = null!;
    [Field] private UIArtDownloadIcons downloadIcons = null!;
    [Field] private DebugItemInfo debugItemInfo = null!;
    [Field] private TagVisualsStrategyType _strategyType = TagVisualsStrategyType.Default;
    [Field] private Node tagVisualsTemplate = null!;

    [AutoDispose] private ITagVisualsComponent? _tagVisualsComponent;
    private bool isBig;
    private float lastProgress;

    /// <summary>The signs, which fade in the preview.</summary>
    [Field] public Group BuyArtPriceCanvasGroup { get; private set; } = null!;

    [Field] public Group PreviewStuffCanvasGroup { get; private set; } = null!;

    public IUIArtTileArtTexture ArtTexture => this;
    public RawImage LoadedTextureRawImage => picture.LoadedTextureImage;

    public void Initialize(IPlayableContentItem art, bool isBigSlot, IArtPreviewLoaderFactory? overrideFactory)
    {
        (isBig, lastProgress) = (isBigSlot, art.NormalizedProgress());
        PreviewStuffCanvasGroup.Node.SetActive(false);
        BuyArtPriceCanvasGroup.SetAlphaAndClickable(1);
        SetIsPreview(false);
        picture.Initialize(art, receiver: null, overrideFactory);
        downloadIcons.Initialize(art);
        debugItemInfo.ShowIfWanted(art.Id);
        Register(art);
    }

    public void SetIsPreview(bool isPreview)
    {
        // A picture that was cleared must not come back large as it was.
        if (isPreview) Refresh();
        picture.SetIsZoomed(isPreview);
        picture.SetSize(isBig || isPreview ? TextureSize.Normal : TextureSize.Mini);
    }

    public void ForceLoadTexture(Action? onLoaded = null)
    {
        picture.ReloadTexture(force: true);
        if (onLoaded is not null) Async.Run(() => CallWhenLoaded(onLoaded));
    }

    public void ClearState()
    {
        Unregister();
        picture.ClearState();
        downloadIcons.ClearState();
    }

    protected override void Refresh()
    {
        var progress = Art.NormalizedProgress();
        if (progress != lastProgress) picture.OnPictureProgressCleared(Art);
        lastProgress = progress;
        if (_strategyType == TagVisualsStrategyType.Default) tagIcons.RefreshOnArtUnlockStateChanged(Art);
        else (_tagVisualsComponent ??= CreateSimpleTags()).ShowTags(Art);

        dailyVisuals.RefreshOnArtUnlockStateChanged(Art, isBig);
        downloadIcons.Node.SetActive(!tagIcons.IsShowingCoins && !dailyVisuals.IsShowingClaimBar);
    }

    private ITagVisualsComponent CreateSimpleTags()
    {
        tagIcons.HideAll();
        var tags = UsingObjectScope(CreateComponent<ITagVisualsComponent>);
        tags.Initialize(tagVisualsTemplate.Copy(BuyArtPriceCanvasGroup.Node).Get<ITagVisualsView>()!);
        return tags;
    }

    private async Task CallWhenLoaded(Action onLoaded)
    {
        await Async.WaitUntil(() => LoadedTextureRawImage.IsActiveAndEnabled && LoadedTextureRawImage.SharedMaterial != null);
        onLoaded();
    }
}

/// <summary>The signs in the corners of a tile: done, locked, how far, how much.</summary>
public sealed class UIArtTagIcons : OrvaneSceneObject
{
    [Field] private Image firstIconImage = null!;
    [Field] private Image secondIconImage = null!;
    [Field] private Sprite lockSprite = null!;
    [Field] private Sprite videoSprite = null!;
    [Field] private Sprite cooldownSprite = null!;
    [Field] private Sprite facebookSprite = null!;
    [Field] private Sprite finishedSprite = null!;
    [Field] private Node buyingPriceHolder = null!;
    [Field] private Text buyingPrice = null!;
    [Field] private Node jigsawProgressHolder = null!;
    [Field] private Text jigsawProgressText = null!;

    public bool IsShowingCoins => buyingPriceHolder.IsActiveSelf;

    public void RefreshOnArtUnlockStateChanged(IPlayableContentItem art)
    {
        ArtLockType? lockType = art.Collection.IsUnlocked() ? art.GetLockType() : null;
        Show(firstIconImage, lockType switch
        {
            ArtLockType.Unlocked when art.IsFinished() => finishedSprite,
            ArtLockType.Cooldown => cooldownSprite,
            ArtLockType.FreemiumLocked => lockSprite,
            ArtLockType.FacebookLocked => facebookSprite,
            ArtLockType.LockedByAd => videoSprite,
            _ => null,
        });
        Show(secondIconImage, lockType == ArtLockType.Cooldown && CanSkipCooldown() ? videoSprite : null);

        buyingPriceHolder.SetActive(lockType == ArtLockType.LockedByCoin || lockType is not null && art.IsBuyable());
        if (IsShowingCoins) buyingPrice.Content = $"{GetDependency<IPriceProvider>().GetPrice(art)}";

        // A colouring shows by itself how far it is.
        var counts = new Configuration.Sku.GameplayTypeProvider().GameplayType is not (GameplayType.Coloring or GameplayType.Dummy);
        jigsawProgressHolder.SetActive(counts && lockType == ArtLockType.Unlocked && art.IsStarted() && !art.IsFinished());
        if (jigsawProgressHolder.IsActiveSelf) jigsawProgressText.Content = $"{Math.Max(1, art.CompletionPercentage())}%";
    }

    public void HideAll()
    {
        Show(firstIconImage, null);
        Show(secondIconImage, null);
        buyingPriceHolder.SetActive(false);
        jigsawProgressHolder.SetActive(false);
    }

    private static void Show(Image image, Sprite? sprite)
    {
        image.Node.SetActive(sprite is not null);
        image.Sprite = sprite;
    }

    private bool CanSkipCooldown()
    {
        using var cooldown = CreateUseCase<IArtClaimCooldown>();
        return cooldown.IsAvailable;
    }
}

/// <summary>The day of a daily picture, and its button while it waits to be claimed.</summary>
public sealed class UIArtTileDailyVisuals : OrvaneSceneObject
{
    [Field] private Node dayTagHolder = null!;
    [Field] private Node claimBarHolder = null!;
    [Field] private Node claimButton = null!;
    [Field] private LocalisedLabel dayTagDateLoc = null!;
    [Field] private LocalisedLabel claimBarDateLoc = null!;

    public bool IsShowingClaimBar => claimButton.IsActiveSelf;

    public void RefreshOnArtUnlockStateChanged(IPlayableContentItem art, bool isBig)
    {
        var isDaily = art.Collection.IsDaily();
        var waits = isDaily && art.GetLockType() == ArtLockType.DailyToClaim;
        claimButton.SetActive(waits);
        claimBarHolder.SetActive(waits && isBig);
        dayTagHolder.SetActive(isDaily && !(waits && isBig));
        if (!isDaily) return;

        var date = art.ReleaseDate();
        dayTagDateLoc.Suffix = claimBarDateLoc.Suffix = $" {date.Day}";
        dayTagDateLoc.Term = LocalizationTermsHelper.GetShortMonthTerm(date.Month);
        claimBarDateLoc.Term = LocalizationTermsHelper.GetMonthTerm(date.Month);
    }
}

/// <summary>Shows whether an art of a collection that is kept for offline has arrived.</summary>
public sealed class UIArtDownloadIcons : OrvaneSceneObject
{
    [Field] private Node downloadingIcon = null!;
    [Field] private Node noConnectionIcon = null!;
    [Field] private Node downloadedIcon = null!;

    public void Initialize(IPlayableContentItem art)
    {
        var offline = GetDependency<IOfflineContentModeHelper>();
        Show(offline.IsCollectionAvailableInOfflineMode(art.Collection.Id) ? OfflineModeArtStatus.DownloadCompleted : null);
        offline.OnArtOfflineModeStateChanged.Join(CreateHandler<string, OfflineModeArtStatus>((id, status) =>
        {
            if (id == art.Id) Show(status);
        }));
    }

    public void ClearState() => ReleaseAllHandlers();

    private void Show(OfflineModeArtStatus? status)
    {
        downloadingIcon.SetActive(status == OfflineModeArtStatus.DownloadStarted);
        noConnectionIcon.SetActive(status == OfflineModeArtStatus.DownloadFailed);
        downloadedIcon.SetActive(status == OfflineModeArtStatus.DownloadCompleted);
    }
}
