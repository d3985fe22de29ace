/*
 * Brings together the parts that draw a tile's art and keeps them in step with its state.
 * Initialize sets the art and the parts and then registers, after which each Refresh passes the
 * state on to them in turn. SetIsPreview and ApplyPreviewAnimationPhase carry the change to the
 * preview. The tag and download components are made when first needed, emptied by ClearState and
 * used again for the next art. Initialize must run before Refresh and LoadAdditionalIcons, which
 * read the art.
 */
using System.Numerics;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface IUIArtTileVisuals
{
    Group BuyArtPriceCanvasGroup { get; }
    Group PreviewStuffCanvasGroup { get; }
    IUIArtTileArtTexture ArtTexture { get; }

    /// <summary>From 0 in the list to 1 in the preview.</summary>
    void ApplyPreviewAnimationPhase(float phase);
}

/// <summary>What a tile shows of its art: the picture, the signs of its state, and for a daily one its day.</summary>
public sealed class UIArtTileVisuals : UIRefreshedWithArtAndCollectionUnlockState, IUIArtTileVisuals
{
    [Field] private UIArtTagIcons tagIcons = null!;
    [Field] private UIArtTileArtTexture artTexture = null!;
    [Field] private Rectangle rectTransform = null!;
    [Field] private UIArtTileDailyVisuals dailyVisuals = null!;
    [Field] private AnimationOfColorChanges animationOfColorChanges = null!;
    [Field] private TagVisualsView tagVisualsView = null!;
    [Field] private Node oldTagVisuals = null!;
    [Field] private DebugItemInfo debugItemInfo = null!;
    [Field] private Node downloadStatusPrefab = null!;
    [Field] private Node downloadParentRect = null!;

    [AutoDispose] private ITagVisualsComponent? _tagVisualsComponent;
    /// <summary>
    /// Null until LoadAdditionalIcons first needs it, hence the null checks elsewhere.
    /// </summary>
    [AutoDispose] private IDownloadTilesComponent? _downloadTilesComponent;
    private TagVisualsStrategyType _strategyType;

    /// <summary>The signs, which fade in the preview.</summary>
    [Field] public Group BuyArtPriceCanvasGroup { get; private set; } = null!;

    [Field] public Group PreviewStuffCanvasGroup { get; private set; } = null!;

    public UIArtTagIcons ArtTagIcons => tagIcons;
    public IUIArtTileArtTexture ArtTexture => artTexture;
    /// <summary>
    /// Coins and the claim bar go before the download icon. The answer comes from the two parts'
    /// present look, so it is only right once they have been refreshed for this art.
    /// </summary>
    private bool ShouldHideDownloadIcons => tagIcons.IsShowingCoins || dailyVisuals.IsShowingClaimBar;

    public void Initialize(
        ArtSpawnInfo spawnInfo, IPlayableContentItem art, IPlayableContentCollection collection, ArtViewType artViewType,
        IViewportVisibilityNotificationReceiver receiver, TagVisualsStrategyType strategyType, IArtPreviewLoaderFactory? overrideFactory)
    {
        (_strategyType, _playableContentItem, _collectionInfo) = (strategyType, art, collection);
        artTexture.Initialize(spawnInfo, art, receiver, overrideFactory);
        // From here the tile gets its look in the list again: preview stuff off, signs opaque and
        // clickable, position and colours at their start.
        PreviewStuffCanvasGroup.Node.SetActive(false);
        BuyArtPriceCanvasGroup.SetAlphaAndClickable(1);
        dailyVisuals.Initialize(artViewType, spawnInfo.IsBig);
        rectTransform.AnchoredPosition = Vector2.Zero;
        animationOfColorChanges.Initialize(isZoomedIn: false);
        _tagVisualsComponent ??= UsingObjectScope(CreateTagVisuals);
        // A component used before may still hold the last art's tags. Refresh fills it only for
        // SimpleAdsAndCoins, whereas the old tags belong to Default.
        _tagVisualsComponent.ClearState();
        oldTagVisuals.SetActive(strategyType == TagVisualsStrategyType.Default);
        // Stands last, because the refresh it asks for reads the art, the strategy and the parts
        // set up above.
        Register(invokeRefreshImmediate: true);
    }

    public override void Refresh()
    {
        debugItemInfo.ShowIfWanted(_playableContentItem.Id);
        tagIcons.RefreshOnArtUnlockStateChanged(_playableContentItem, _collectionInfo);
        if (_strategyType == TagVisualsStrategyType.SimpleAdsAndCoins) _tagVisualsComponent!.ShowTags(_playableContentItem);
        artTexture.RefreshOnArtUnlockStateChanged(_playableContentItem);
        dailyVisuals.RefreshOnArtUnlockStateChanged(_playableContentItem);
        // Must follow the refresh of tagIcons and dailyVisuals, which decide the answer. Refresh
        // only takes the icon away; to bring it back, LoadAdditionalIcons must be called again.
        if (ShouldHideDownloadIcons) _downloadTilesComponent?.ClearState();
    }

    public void SetIsPreview(bool isPreview)
    {
        // A picture that was just cleared must not come back large as it was.
        TryInvokeScheduledRefresh();
        artTexture.SetIsPreview(isPreview);
    }

    /// <param name="refreshView">Follows the art's download; otherwise it counts as there.</param>
    public void LoadAdditionalIcons(bool refreshView)
    {
        if (ShouldHideDownloadIcons) return;

        _downloadTilesComponent ??= UsingObjectScope(CreateComponent<IDownloadTilesComponent>);
        // Runs on every call, so a component kept from an earlier art is given the present one.
        _downloadTilesComponent.Initialize(downloadParentRect, downloadStatusPrefab, _playableContentItem, refreshView);
    }

    public void ApplyPreviewAnimationPhase(float phase)
    {
        // The alpha of the two groups is not touched here; only the colours and, if there is one,
        // the download icon follow the phase.
        animationOfColorChanges.ApplyPhase(phase);
        _downloadTilesComponent?.Controller.ApplyPhase(phase);
    }

    public void ClearState()
    {
        // First, so that no refresh reaches parts that are half cleared. The art fields keep their
        // values until the next Initialize.
        Unregister();
        _downloadTilesComponent?.ClearState();
        artTexture.ClearState();
        animationOfColorChanges.ClearState();
        dailyVisuals.ClearState();
        _tagVisualsComponent?.ClearState();
    }

    protected override void OnDestroyed()
    {
        // Also covers a tile that is destroyed without a ClearState before.
        animationOfColorChanges.ClearState();
        base.OnDestroyed();
    }

    private ITagVisualsComponent CreateTagVisuals()
    {
        var tags = CreateComponent<ITagVisualsComponent>();
        // The view is bound once here, so Initialize only has to clear the component for each new
        // art.
        tags.Initialize(tagVisualsView);
        return tags;
    }
}
