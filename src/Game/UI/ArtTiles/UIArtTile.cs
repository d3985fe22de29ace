using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>What a tap on a tile does, where a list wants something else than the plain preview.</summary>
public interface IContentItemClickAction
{
    void Execute(IUIArtTile artTile);
}

/// <summary>An art as the player has it. A tap shows it large; a tap on the large one opens it.</summary>
public sealed class UIArtTile : SmartPoolingObject<UIArtTile>, IUIArtTile
{
    [Field] private UIArtTileVisuals visuals = null!;
    [Field] private UIArtTilePreviewStuff previewStuff = null!;
    [Inject] private readonly ITabsManager _tabsManager = null!;
    [Inject] private readonly IOfflineContentModeHelper _offlineContentModeTracker = null!;

    private IArtPreviewComponent _previewManager = null!;
    private IOpenable _viewStateProvider = null!;
    private ArtSpawnInfo _artSpawnInfo = null!;
    private ArtViewType _artViewType;
    private IContentItemClickAction? _contentItemClickAction;
    private EventSink<string>? _onCollectionAvailableInOfflineModeChanged;

    [Field] public Group CanvasGroup { get; private set; } = null!;

    public IPlayableContentItem ArtInfo { get; private set; } = null!;
    public Rectangle Transform => Rectangle;
    public IUIArtTileVisuals Visuals => visuals;

    public void Initialize(
        IOpenable viewStateProvider, ArtSpawnInfo artSpawnInfo, IArtPreviewComponent previewManager, IPlayableContentItem artInfo, ArtViewType artViewType,
        ViewportVisibilityNotificationReceiver visibilityNotificationReceiver, IContentItemClickAction? contentItemClickAction,
        IArtPreviewLoaderFactory? overrideFactory)
    {
        (_viewStateProvider, _artSpawnInfo, _previewManager) = (viewStateProvider, artSpawnInfo, previewManager);
        (ArtInfo, _artViewType, _contentItemClickAction) = (artInfo, artViewType, contentItemClickAction);
        visuals.Initialize(
            _artSpawnInfo, artInfo, artInfo.Collection, artViewType, visibilityNotificationReceiver, TagVisualsStrategyType.Default, overrideFactory);
        previewStuff.Initialize();
        Node.Name = "ArtTile#" + artInfo.Id;
        _onCollectionAvailableInOfflineModeChanged = new(LoadAdditionalIconsIfNeeded);
        _offlineContentModeTracker.OnCollectionAvailableInOfflineModeChanged.Join(_onCollectionAvailableInOfflineModeChanged);
        if (_offlineContentModeTracker.IsCollectionAvailableInOfflineMode(artInfo.Collection.Id)) visuals.LoadAdditionalIcons(refreshView: false);
    }

    public T? GetComponent<T>() where T : class => Get<T>();

    public void SetIsPreview(bool isPreview)
    {
        previewStuff.IsActive = isPreview;
        visuals.SetIsPreview(isPreview);
        if (isPreview) previewStuff.OnDisplayed(ArtInfo, ArtInfo.Collection);
        else previewStuff.OnClosed();
    }

    public void OnArtTileButton()
    {
        var lockType = ArtInfo.GetLockType();
        BrowseRelatedActions.PictureClicked.LogEvent(ArtInfo.Id, _tabsManager.CurrentTabType.ToString());
        if (!_viewStateProvider.IsOpened()) return;

        if (previewStuff.IsActive)
        {
            _previewManager.OnClick();
            previewStuff.OnButtonClicked();
            return;
        }

        if (_previewManager.IsAnyArtOpened || lockType == ArtLockType.LockedByClaim) return;
        // A locked collection lies open behind its offer. Other lists have of it what the player was given or has begun.
        if (_artViewType == ArtViewType.OpenedCollection && !ArtInfo.Collection.IsUnlocked()) return;

        if (lockType == ArtLockType.DailyToClaim) GetDependency<IDaily>().Claim(ArtInfo);
        if (_contentItemClickAction is not null) _contentItemClickAction.Execute(this);
        else _previewManager.Display(this, ArtInfo, ArtInfo.Collection, instant: false);
    }

    /// <summary>The picture stays, for another slot that shows the same art.</summary>
    public void LeaveSlot()
    {
        _onCollectionAvailableInOfflineModeChanged?.Dispose();
        visuals.ClearState();
        previewStuff.ClearState();
        (_previewManager, _viewStateProvider) = (null!, null!);
    }

    public void ClearState()
    {
        if (ArtInfo is null) return;

        LeaveSlot();
        visuals.ArtTexture.ForgetPicture();
        ArtInfo = null!;
    }

    protected override void BeforeReturnToPool()
    {
        ClearState();
        base.BeforeReturnToPool();
    }

    // The other parts of the tile have gone before, and have let go of their own.
    protected override void OnDestroyed()
    {
        _onCollectionAvailableInOfflineModeChanged?.Dispose();
        base.OnDestroyed();
    }

    private void LoadAdditionalIconsIfNeeded(string id)
    {
        if (id == ArtInfo.Collection.Id && _offlineContentModeTracker.IsCollectionAvailableInOfflineMode(id)) visuals.LoadAdditionalIcons(refreshView: true);
    }
}
