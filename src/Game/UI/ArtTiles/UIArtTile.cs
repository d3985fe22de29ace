using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Framework;
using Orvane.Gameplays;

namespace Orvane.UI;

public sealed class ArtTilePool : Pool<UIArtTile>;

/// <summary>The place of an art in a list. The tile in it comes from the pool, and may be away in the preview.</summary>
public sealed class UIArtTileManager : TileSlot
{
    private UIArtTile? artTile;

    public IUIArtTile? ArtTile => artTile;

    public override void Show(TileEntry entry, TileList list)
    {
        artTile = GetDependency<ArtTilePool>().GetObject();
        artTile.Node.SetParent(Node, keepWorldPlacement: false);
        artTile.Node.LocalScale = Vector3.One;
        artTile.Node.LocalPosition = Vector3.Zero;
        artTile.Rectangle.Inset(default);
        artTile.Node.SetActive(true);
        artTile.Initialize(entry.Art!, isBig: entry.Shape == TileShape.Big, list.ArtPreview, list.Previews?.LoaderFactory);
    }

    public override void Clear()
    {
        if (artTile != null) artTile.ReturnToPool();
        artTile = null;
    }
}

/// <summary>An art as the player has it. A tap shows it large; a tap on the large one opens it.</summary>
public sealed class UIArtTile : SmartPoolingObject<UIArtTile>, IUIArtTile
{
    [Field] private UIArtTileVisuals visuals = null!;
    [Field] private UIArtTilePreviewStuff previewStuff = null!;
    [Inject] private readonly ITabsManager _tabsManager = null!;

    private IArtPreviewComponent _previewManager = null!;

    [Field] public Group CanvasGroup { get; private set; } = null!;

    public IPlayableContentItem ArtInfo { get; private set; } = null!;
    public Rectangle Transform => Rectangle;
    public IUIArtTileVisuals Visuals => visuals;

    public void Initialize(IPlayableContentItem artInfo, bool isBig, IArtPreviewComponent previewManager, IArtPreviewLoaderFactory? overrideFactory)
    {
        (ArtInfo, _previewManager) = (artInfo, previewManager);
        Node.Name = "ArtTile#" + artInfo.Id;
        visuals.Initialize(artInfo, isBig, overrideFactory);
    }

    public void SetIsPreview(bool isPreview)
    {
        visuals.SetIsPreview(isPreview);
        if (isPreview) previewStuff.OnDisplayed(ArtInfo);
        else previewStuff.OnClosed();
    }

    public void OnArtTileButton()
    {
        BrowseRelatedActions.PictureClicked.LogEvent(ArtInfo.Id, _tabsManager.CurrentTabType.ToString());
        if (previewStuff.IsActive)
        {
            _previewManager.OnClick();
            previewStuff.OnButtonClicked();
            return;
        }

        var lockType = ArtInfo.GetLockType();
        if (_previewManager.IsAnyArtOpened || lockType == ArtLockType.LockedByClaim || !ArtInfo.Collection.IsUnlocked()) return;

        if (lockType == ArtLockType.DailyToClaim) GetDependency<IDaily>().Claim(ArtInfo);
        else _previewManager.Display(this, ArtInfo, ArtInfo.Collection, instant: false);
    }

    protected override void BeforeReturnToPool()
    {
        visuals.ClearState();
        previewStuff.ClearState();
        base.BeforeReturnToPool();
    }
}
