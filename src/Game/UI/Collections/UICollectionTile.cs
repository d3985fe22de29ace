using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Framework;
using Orvane.MultiMetaGame;
using Timer = Orvane.Framework.Timer;

namespace Orvane.UI;

/// <summary>A collection as a paper folder: its cover, its name, and how far the player is or what it takes to open it.</summary>
public sealed class UICollectionTile : TileSlot
{
    [Field] private float smallBottomBarHeight = 132;
    [Field] private float bigBottomBarHeight = 168;
    [Field] private Node coverHolder = null!;
    [Field] private Node plainCover = null!;
    [Field] private Node diamondCover = null!;
    [Field] private Node crossStitchCover = null!;
    [Field] private Rectangle bottomBar = null!;
    [Field] private LocalisedLabel categoryName = null!;
    [Field] private Node finishedIcon = null!;
    [Field] private Text progressText = null!;
    [Field] private Node requiredLevelHolder = null!;
    [Field] private LocalisedLabel requiredLevelText = null!;
    [Field] private Node buyForCoinsButtonHolder = null!;
    [Field] private Text price = null!;
    [Field] private Node comingSoon = null!;
    [Field] private Timer comingSoonTimer = null!;
    [Field] private Node eventSashHolder = null!;
    [Field] private Node newSashHolder = null!;
    [Field] private Image multiMetaGameBadge = null!;
    [Field] private CallToActionTileView callToAction = null!;
    [Field] private DebugItemInfo debugItemInfo = null!;
    [Inject] private readonly IGameEventGalleryInfo? _gameEventGalleryInfo;
    [Inject] private readonly IMultiMetaGameCategoryInfo? _multiMetaGameCategoryInfo;
    [Inject] private readonly IDateProvider _dateProvider = null!;

    private CollectionPreviewAsyncTextureVisuals categoryPreviewAsyncTexture = null!;
    private ICollectionOpener _collectionOpener = null!;
    private CollectionTileType tileType;
    private bool _scheduledRefresh;

    public IPlayableContentCollection PlayableContentCollection { get; private set; } = null!;

    public override void Show(TileEntry entry, TileList list)
    {
        (PlayableContentCollection, _collectionOpener) = (entry.Collection!, list.CollectionOpener!);
        Node.Name = "CollectionTile#" + PlayableContentCollection.Id;
        PlayableContentCollection.OnChanged.Join(CreateHandler(() => _scheduledRefresh = true));
        categoryPreviewAsyncTexture.Refresh(PlayableContentCollection);
        Refresh(PlayableContentCollection);
    }

    public override void Clear()
    {
        Node.Name = "CollectionTile#Clear";
        ReleaseAllHandlers();
        categoryPreviewAsyncTexture.UnloadAndClear();
    }

    public void OnClicked() => Async.Run(Click);

    protected override void OnWake()
    {
        base.OnWake();
        var cover = new Configuration.Sku.GameplayTypeProvider().GameplayType switch
        {
            GameplayType.DiamondPainting => diamondCover,
            GameplayType.CrossStitch => crossStitchCover,
            _ => plainCover,
        };
        categoryPreviewAsyncTexture = cover.Copy(coverHolder).Get<CollectionPreviewAsyncTextureVisuals>()!;
        categoryPreviewAsyncTexture.Initialize(receiver: null);
        comingSoonTimer.OnTimerEnd += () => _scheduledRefresh |= tileType == CollectionTileType.ForEventComingSoonPanel;
    }

    protected override void OnLateUpdate()
    {
        if (_scheduledRefresh) Refresh(PlayableContentCollection);
    }

    private async Task Click()
    {
        using var click = CreateUseCase<ICollectionClickedUseCase>();
        await Async.WaitFor(click.OnCollectionClicked(PlayableContentCollection, _collectionOpener));
    }

    private void Refresh(IPlayableContentCollection collection)
    {
        tileType = StoredDataHelper.GetCollectionTileType(collection, _gameEventGalleryInfo, _dateProvider);
        var (isLocked, isAvailable) = (tileType == CollectionTileType.LockedByLevelPanel, tileType == CollectionTileType.AvailableGallery);
        bottomBar.SetHeight(isLocked ? bigBottomBarHeight : smallBottomBarHeight);
        LocalizationHelper.SetCollectionTitleTerm(categoryName, collection);
        debugItemInfo.ShowIfWanted(collection);

        var (finished, all) = (collection.Items.ThatAreFinished().Count(), collection.Items.Count());
        progressText.Node.SetActive(isAvailable);
        progressText.Content = $"{finished}/{all}";
        finishedIcon.SetActive(isAvailable && finished == all);

        var invites = isLocked && CallToActionTileView.Invites(collection);
        callToAction.SetShown(invites);
        requiredLevelHolder.SetActive(isLocked && !invites);
        if (isLocked) requiredLevelText.SetParameter("LEVEL", $"{collection.RequiredLevel()}");
        buyForCoinsButtonHolder.SetActive(
            isLocked && !invites && !collection.IsDaily() && (!collection.IsPremium() || collection.IsNormal() && collection.IsPremiumOnly()));
        if (buyForCoinsButtonHolder.IsActiveSelf) price.Content = $"{GetDependency<IPriceProvider>().GetPrice(collection, isDiscounted: false)}";

        var gameEvent = collection.IsForEvent() && _gameEventGalleryInfo?.EventGalleryID == collection.Id ? _gameEventGalleryInfo : null;
        comingSoon.SetActive(!isLocked && !isAvailable);
        if (comingSoon.IsActiveSelf && gameEvent is not null) comingSoonTimer.StartTimer(_dateProvider.Now, gameEvent.GalleryUnlockDate, useUtc: false);
        else if (comingSoon.IsActiveSelf) comingSoonTimer.StartTimer(_dateProvider.UtcNow, collection.ReleaseDate, useUtc: true);

        eventSashHolder.SetActive(gameEvent is { ShouldGalleryBeVisible: true });
        newSashHolder.SetActive(!eventSashHolder.IsActiveSelf && !collection.IsDaily() && collection.IsNew());
        multiMetaGameBadge.Sprite = _multiMetaGameCategoryInfo?.GetBadgeForCategory(collection.Id).GetValueOrDefault();
        multiMetaGameBadge.Node.SetActive(multiMetaGameBadge.Sprite is not null);
        _scheduledRefresh = false;
    }
}
