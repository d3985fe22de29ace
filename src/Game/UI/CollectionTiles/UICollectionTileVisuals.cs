using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.MultiMetaGame;
using Orvane.Services;
using Orvane.Toolkit;
using Timer = Orvane.Toolkit.Timer;

namespace Orvane.UI;

public interface ICollectionTileView
{
    OrvaneEventSource OnClicked { get; set; }
    OrvaneEventSource OnBuyCollectionClicked { get; set; }

    /// <summary>Shows another collection.</summary>
    void RefreshTileView(IPlayableContentCollection collection);

    void Clear();

    /// <summary>Draws it anew, late in the frame.</summary>
    void Refresh(IPlayableContentCollection collectionUnlockState);
}

/// <summary>A collection as a paper folder: its cover, its name, and how far the player is or what it takes to open it.</summary>
public sealed class UICollectionTileVisuals : OrvaneSceneObject, ICollectionTileView
{
    [Field] private float smallBottomBarHeight = 75;
    [Field] private float bigBottomBarHeight = 115;
    [Field] private Sprite finishedIcon = null!;
    [Field] private Sprite clockIcon = null!;
    [Field] private Rectangle bottomBar = null!;
    [Field] private Text titleText = null!;
    [Field] private Image iconImage = null!;
    [Field] private Text progressText = null!;
    [Field] private Node requiredLevelHolder = null!;
    [Field] private LocalisedLabel requiredLevelText = null!;
    [Field] private Timer normalComingSoonTimer = null!;
    [Field] private Timer eventComingSoonTimer = null!;
    [Field] private Node eventSashHolder = null!;
    [Field] private Node newSashHolder = null!;
    [Field] private Image multiMetaGameBadge = null!;
    [Field] private Image bgImage = null!;
    [Field] private Node buyForCoinsButtonHolder = null!;
    [Field] private Text price = null!;
    [Field] private Node normalComingSoon = null!;
    [Field] private Node eventComingSoon = null!;
    [Field] private LocalisedLabel categoryName = null!;
    [Field] private CollectionCover cover = null!;
    [Field] private Button button = null!;
    [Field] private DebugItemInfo debugItemInfo = null!;

    /// <summary>Keeps the bar big for every collection.</summary>
    [Field] private bool comingSoonTimerEnded = false;

    [Inject] private readonly IThemesManager _themesManager = null!;
    [Inject] private readonly IGameEventGalleryInfo _gameEventGalleryInfo = null!;
    [Inject] private readonly IMultiMetaGameCategoryInfo _multiMetaGameCategoryInfo = null!;
    [Inject] private readonly IDateProvider _dateProvider = null!;

    private readonly TileColors defaultColors = new();
    private CollectionPreviewAsyncTextureVisuals categoryPreviewAsyncTexture = null!;
    private CollectionTileType tileType;
    private bool _scheduledRefresh;
    private IPlayableContentCollection? _scheduledRefreshUnlockState;

    private sealed class TileColors
    {
        public Color bottomBarBgColor;
        public Color bottomBarPrimaryFontColor;
    }

    public OrvaneEventSource OnClicked { get; set; } = new();
    public OrvaneEventSource OnBuyCollectionClicked { get; set; } = new();

    public void Initialize(IViewportVisibilityNotificationReceiver receiver)
    {
        categoryPreviewAsyncTexture = cover.Spawn(receiver);
        eventComingSoonTimer.OnTimerEnd += () => _scheduledRefresh = true;
    }

    public void OnTileButton() => OnClicked.Invoke();

    public void OnBuyButton() => OnBuyCollectionClicked.Invoke();

    public void RefreshTileView(IPlayableContentCollection collection)
    {
        categoryPreviewAsyncTexture.Refresh(collection);
        Refresh(collection);

        // A filter gives hundreds of tiles another collection; those far away are drawn when they come.
        if (Node.IsActive) OnLateUpdate();
    }

    public void Refresh(IPlayableContentCollection collectionUnlockState) => (_scheduledRefresh, _scheduledRefreshUnlockState) = (true, collectionUnlockState);

    public void Clear() => (_scheduledRefresh, _scheduledRefreshUnlockState) = (false, null);

    protected override void OnEnabled()
    {
        _themesManager.RegisterForColorChange(OnFontColorChanged, ColorPlacement.ContentDescription);
        _themesManager.RegisterForColorChange(OnBarColorChanged, ColorPlacement.HeaderBackgorund);
        OnLateUpdate();
    }

    protected override void OnDisabled()
    {
        _themesManager.RemoveFromColorChange(OnFontColorChanged);
        _themesManager.RemoveFromColorChange(OnBarColorChanged);
    }

    protected override void OnLateUpdate()
    {
        if (_scheduledRefresh && _scheduledRefreshUnlockState is { } collection) ScheduledRefresh(collection);
        _scheduledRefresh = false;
    }

    private void ScheduledRefresh(IPlayableContentCollection collection)
    {
        tileType = StoredDataHelper.GetCollectionTileType(collection, _gameEventGalleryInfo, _dateProvider);
        var isLocked = tileType == CollectionTileType.LockedByLevelPanel;
        bottomBar.SetHeight(comingSoonTimerEnded || isLocked ? bigBottomBarHeight : smallBottomBarHeight);
        RepositionTextureInHolder(categoryPreviewAsyncTexture.NoConnectionHolder);
        iconImage.Sprite = isLocked ? null : tileType != CollectionTileType.AvailableGallery ? clockIcon : collection.Items.All(IsFinished) ? finishedIcon : null;
        iconImage.Node.SetActive(iconImage.Sprite is not null);
        debugItemInfo.ShowIfWanted(collection);
        LocalizationHelper.SetCollectionTitleTerm(categoryName, collection);
        RefreshProgressText(collection);
        RefreshLock(collection, isLocked);
        normalComingSoon.SetActive(tileType == CollectionTileType.ComingSoonGalleryPanel);
        eventComingSoon.SetActive(tileType == CollectionTileType.ForEventComingSoonPanel);
        // A month of daily pictures that waits for a level is not for sale.
        button.IsInteractable = tileType == CollectionTileType.AvailableGallery || isLocked && !collection.IsDaily();
        ApplyColors();

        var gameEvent = collection.IsForEvent() && _gameEventGalleryInfo.EventGalleryID == collection.Id ? _gameEventGalleryInfo : null;
        TryStartTimers(collection, gameEvent);
        RefreshSashes(collection, gameEvent);
        multiMetaGameBadge.Sprite = _multiMetaGameCategoryInfo.GetBadgeForCategory(collection.Id).GetValueOrDefault();
        multiMetaGameBadge.Node.SetActive(multiMetaGameBadge.Sprite is not null);

        static bool IsFinished(IPlayableContentItem art) => art.IsFinished();
    }

    /// <summary>Keeps it in the middle of what the bar leaves of the cover.</summary>
    private void RepositionTextureInHolder(Rectangle holder) => holder.OffsetMin = new(0, bottomBar.Height);

    // Beside a countdown there is no room, and nothing to count.
    private void RefreshProgressText(IPlayableContentCollection collection)
    {
        progressText.Node.SetActive(tileType == CollectionTileType.AvailableGallery && !collection.IsLockedByLevel());
        progressText.Content = collection.GetProgressText();
    }

    private void RefreshLock(IPlayableContentCollection collection, bool isLocked)
    {
        var isForSale = isLocked && !collection.IsDaily() && (!collection.IsPremium() || collection.IsNormal() && collection.IsPremiumOnly());
        requiredLevelHolder.SetActive(isLocked);
        buyForCoinsButtonHolder.SetActive(isForSale);
        if (isLocked) requiredLevelText.SetParameter("LEVEL", $"{collection.RequiredLevel()}");
        if (isForSale) price.Content = $"{GetDependency<IPriceProvider>().GetPrice(collection, isDiscounted: false)}";
    }

    private void TryStartTimers(IPlayableContentCollection collection, IGameEventGalleryInfo? gameEvent)
    {
        if (normalComingSoon.IsActiveSelf) normalComingSoonTimer.StartTimer(_dateProvider.UtcNow, collection.ReleaseDate, useUtc: true);
        if (!eventComingSoon.IsActiveSelf) return;

        if (gameEvent is null) eventComingSoonTimer.StartTimer(_dateProvider.UtcNow, collection.ReleaseDate, useUtc: true);
        else eventComingSoonTimer.StartTimer(_dateProvider.Now, gameEvent.GalleryUnlockDate, useUtc: false);
    }

    private void RefreshSashes(IPlayableContentCollection collection, IGameEventGalleryInfo? gameEvent)
    {
        eventSashHolder.SetActive(gameEvent is { ShouldGalleryBeVisible: true });
        newSashHolder.SetActive(!eventSashHolder.IsActiveSelf && !collection.IsDaily() && collection.IsNew());
    }

    private void OnFontColorChanged(Color color)
    {
        defaultColors.bottomBarPrimaryFontColor = color;
        ApplyColors();
    }

    private void OnBarColorChanged(Color color)
    {
        defaultColors.bottomBarBgColor = color;
        ApplyColors();
    }

    // The tick is a drawing in its own colours.
    private void ApplyColors()
    {
        (bgImage.Color, titleText.Color) = (defaultColors.bottomBarBgColor, defaultColors.bottomBarPrimaryFontColor);
        iconImage.Color = iconImage.Sprite == finishedIcon ? Color.White : defaultColors.bottomBarPrimaryFontColor;
    }
}
