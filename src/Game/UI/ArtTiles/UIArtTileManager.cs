using System.Numerics;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface IUIArtTileManager
{
    /// <summary>Also for a slot far from the screen; none for an empty one.</summary>
    IUIArtTile? ArtTile { get; }
}

/// <summary>Tiles come back at the end of the frame. Until then a list that is laid out anew finds its arts there, with their pictures.</summary>
public sealed class ArtTilePool : Pool<UIArtTile>
{
    private readonly List<UIArtTile> _leaving = [];

    public UIArtTile GetObject(IPlayableContentItem art)
    {
        var place = _leaving.FindIndex(tile => tile.ArtInfo == art);
        if (place < 0) return GetObject();

        var found = _leaving[place];
        _leaving.RemoveAt(place);
        return found;
    }

    public void TakeBack(UIArtTile tile)
    {
        if (tile.IsShared)
        {
            // The preview brings it back.
            tile.ReturnToPool();
            return;
        }

        tile.LeaveSlot();
        tile.Node.SetParent(Node, keepWorldPlacement: false);
        _leaving.Add(tile);
    }

    protected override void OnLateUpdate()
    {
        foreach (var tile in _leaving) tile.ReturnToPool();
        _leaving.Clear();
    }
}

/// <summary>The place of an art in a list. It takes a tile from the pool only while it is on or near the screen.</summary>
public sealed class UIArtTileManager : OrvaneSceneObject, IUIArtTileManager
{
    [Field] private ViewportVisibilityNotificationReceiver visibilityNotificationReceiver = null!;
    [Field] private Node artTileHolder = null!;
    [Field] private ArtTileTagManager artTileTagManager = null!;

    private ArtTilePool _artTilePool = null!;
    private IOpenable viewStateProvider = null!;
    private ArtSpawnInfo artSpawnInfo = null!;
    private IArtPreviewComponent previewManager = null!;
    private ArtViewType artViewType;
    private UIArtTile? artTile;
    private IContentItemClickAction? _contentItemClickAction;
    private IArtPreviewLoaderFactory? _overrideFactory;

    public IPlayableContentItem? ArtInfo { get; private set; }
    public bool IsPlaceholderEmpty => ArtInfo is null;
    public ViewportVisibility? Visibility => visibilityNotificationReceiver.Visibility;

    public IUIArtTile? ArtTile
    {
        get
        {
            SpawnArtTile();
            return artTile;
        }
    }

    public void Initialize(
        IOpenable viewStateProvider, ArtSpawnInfo artSpawnInfo, IArtPreviewComponent previewManager, IContentItemClickAction? contentItemClickAction,
        IArtPreviewLoaderFactory? overrideFactory)
    {
        _artTilePool = GetDependency<ArtTilePool>();
        (this.viewStateProvider, this.artSpawnInfo, this.previewManager) = (viewStateProvider, artSpawnInfo, previewManager);
        (_contentItemClickAction, _overrideFactory) = (contentItemClickAction, overrideFactory);
        visibilityNotificationReceiver.OnVisible.Add(OnVisible);
        visibilityNotificationReceiver.OnSemiVisible.Add(SpawnArtTile);
        visibilityNotificationReceiver.OnInvisible.Add(OnInvisible);
    }

    /// <summary>A tile that is there already keeps its art until the list closes.</summary>
    public void Display(IPlayableContentItem? artInfo, ArtViewType artViewType)
    {
        (ArtInfo, this.artViewType) = (artInfo, artViewType);
        if (Visibility is not (null or ViewportVisibility.Invisible)) SpawnArtTile();
    }

    public void OnBeforeViewOpened() => visibilityNotificationReceiver.SetCanBeVisible(!IsPlaceholderEmpty);

    public void OnViewOpened() { }

    public void OnViewClosed()
    {
        // Before the slot becomes invisible, and its tile forgets the picture.
        ReturnArtTile();
        visibilityNotificationReceiver.SetCanBeVisible(false);
    }

    /// <summary>While the preview has borrowed the tile, it stays as it is.</summary>
    public void ReturnArtTile()
    {
        if (artTile != null) _artTilePool.TakeBack(artTile);
        artTile = null;
    }

    protected override void OnDestroyed()
    {
        visibilityNotificationReceiver.OnVisible.Remove(OnVisible);
        visibilityNotificationReceiver.OnSemiVisible.Remove(SpawnArtTile);
        visibilityNotificationReceiver.OnInvisible.Remove(OnInvisible);
        if (artTile != null) artTile.ReturnToPool();
        base.OnDestroyed();
    }

    private void SpawnArtTile()
    {
        if (ArtInfo is null || artTile != null) return;

        artTile = _artTilePool.GetObject(ArtInfo);
        artTile.Initialize(
            viewStateProvider, artSpawnInfo, previewManager, ArtInfo, artViewType, visibilityNotificationReceiver, _contentItemClickAction, _overrideFactory);
        artTile.Node.SetParent(artTileHolder, keepWorldPlacement: false);
        (artTile.Node.LocalScale, artTile.Node.LocalPosition) = (Vector3.One, Vector3.Zero);
        artTile.Rectangle.Inset(default);
        artTile.Node.SetActive(true);
    }

    private void OnVisible(ViewportVisibility visibility)
    {
        if (visibility == ViewportVisibility.VisibleInInnerView) artTileTagManager.OnArtTileVisible();
        else artTileTagManager.OnArtTileInvisible();
    }

    private void OnInvisible()
    {
        artTileTagManager.OnArtTileInvisible();
        ReturnArtTile();
    }
}

/// <summary>Marks the tile of a slot while it is on the screen, for those who look for one that the player sees.</summary>
public sealed class ArtTileTagManager : OrvaneSceneObject
{
    public const string TAG_FOR_VISIBLE = "Visible";
    public const string TAG_FOR_INVISIBLE = "Untagged";

    public UIArtTile? ArtTile { get; private set; }

    public void OnArtTileVisible() => TrySetTagOnArtTile(TAG_FOR_VISIBLE);

    public void OnArtTileInvisible()
    {
        TrySetTagOnArtTile(TAG_FOR_INVISIBLE);
        ArtTile = null;
    }

    private void TrySetTagOnArtTile(string tag)
    {
        if (ArtTile == null) ArtTile = GetInChildren<UIArtTile>(includeInactive: true);
        ArtTile?.Node.Tag = tag;
    }
}
