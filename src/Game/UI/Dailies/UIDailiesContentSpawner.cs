using System.Numerics;
using Orvane.Bootstrap;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.UI.LayoutSystem;
using LayoutElement = Orvane.UI.LayoutSystem.LayoutElement;

namespace Orvane.UI;

public enum DailyTileSpawnType
{
    Art = 0,
    Collection = 1,
    DownloadTile = 2,
}

public sealed class UIDailyTileSpawnInfo(DailyTileSpawnType type) : ArtSpawnInfo(isBig: false, isInCollectionView: false)
{
    public readonly DailyTileSpawnType type = type;

    public UIDailyTileSpawnInfo(IPlayableContentCollection collection) : this(DailyTileSpawnType.Collection) => AsCollection = collection;

    public UIDailyTileSpawnInfo(IPlayableContentItem art, bool isBig) : this(DailyTileSpawnType.Art) => (AsArt, IsBig) = (art, isBig);

    public IPlayableContentCollection? AsCollection { get; }
    public IPlayableContentItem? AsArt { get; }
}

/// <summary>Says which of the three things of the daily list a template is.</summary>
public sealed class UIDailiesScrollTile : Component
{
    [Field] private DailyTileSpawnType type = DailyTileSpawnType.Art;
    [Field] private UICollectionTile? category;
    [Field] private UIArtTileManager? art;

    public DailyTileSpawnType Type => type;
    public UICollectionTile AsCollection => category!;
    public UIArtTileManager AsArt => art!;
}

/// <summary>Stands at the top when the daily pictures could not be had, and tries again.</summary>
public sealed class DownloadDailiesTile : OrvaneSceneObject
{
    public void OnDownloadButton() => GetDependency<IMainSceneReloader>().RequestReload(allowReloadEvenIfPopupOpened: false);
}

/// <summary>The daily list: slots for this month's arts, and the months before as collections.</summary>
public sealed class UIDailiesContentSpawner
    : LayoutContentSpawner<UIDailiesScrollTile, UIDailyTileSpawnInfo>, LayoutElementPrefabProvider<UIDailyTileSpawnInfo>, ISpawnedArtTilesProvider
{
    [Field] private ScrollView scrollRect = null!;
    [Field] private Node categoryPrefab = null!;
    [Field] private Node artPrefab = null!;
    [Field] private Node downloadTilePrefab = null!;

    private IOpenable _viewStateProvider = null!;
    private readonly Dictionary<IPlayableContentCollection, UICollectionTile> _months = [];
    private ICollectionOpener _collectionOpener = null!;
    private IArtPreviewComponent _previewManager = null!;

    public List<UIArtTileManager> SpawnedArts { get; } = [];

    public void Initialize(ICollectionOpener collectionOpener, IArtPreviewComponent previewManager, IOpenable viewStateProvider, float upPaddingOffset)
    {
        (_collectionOpener, _previewManager, _viewStateProvider) = (collectionOpener, previewManager, viewStateProvider);
        Initialize(ListPadding.Spacing, ListPadding.Around(upPaddingOffset), partialLocalScale: 1);
    }

    public void Spawn(List<IPlayableContentItem> arts, List<IPlayableContentCollection> collections, bool spawnDownloadTile)
    {
        Clear();
        SpawnWithCustomLayout(new DailiesLayoutGenerator(ListPadding.PictureColumns, arts, collections, spawnDownloadTile, this).Generate());
        SpawnedLayout!.TryFixBottomPadding(padding, scrollRect);
    }

    public LayoutElement? FindSlot(UIDailyTileSpawnInfo info) =>
        info.AsCollection is { } month ? _months.GetValueOrDefault(month)?.Get<LayoutElement>() : null;

    /// <summary>The months keep their slots with the covers.</summary>
    public override void Clear()
    {
        foreach (var slot in SpawnedArts) slot.OnViewClosed();
        SpawnedArts.Clear();
        foreach (var month in _months.Values) TakeOut(month.Get<LayoutElement>()!);
        base.Clear();
    }

    /// <summary>Gives the large tile room for its claim bar, or takes it back. The others move up or down.</summary>
    public void FitLargeTile(bool hasClaimBar)
    {
        var (list, slot) = (scrollRect.Content!, SpawnedArts[0].Get<LayoutElement>()!);
        var top = TopOf(list);
        slot.Size = new(slot.Size.X, slot.Size.X + (hasClaimBar ? UIArtTileDailyVisuals.ClaimBarHeight * slot.LocalScale.Y : 0));
        SpawnedLayout!.TryFixBottomPadding(padding, scrollRect);
        list.AnchoredPosition += new Vector2(0, top - TopOf(list));

        static float TopOf(Rectangle list) => list.AnchoredPosition.Y + (1 - list.Pivot.Y) * list.Size.Y;
    }

    public Node GetPrefab(UIDailyTileSpawnInfo info) => info.type switch
    {
        DailyTileSpawnType.Art => artPrefab,
        DailyTileSpawnType.Collection => categoryPrefab,
        DailyTileSpawnType.DownloadTile => downloadTilePrefab,
        _ => throw new NotSupportedException("Not available"),
    };

    protected override void InitTile(UIDailiesScrollTile tileScript, UIDailyTileSpawnInfo info)
    {
        switch (tileScript.Type)
        {
            case DailyTileSpawnType.Art:
                tileScript.AsArt.Initialize(_viewStateProvider, info, _previewManager, contentItemClickAction: null, overrideFactory: null);
                SpawnedArts.Add(tileScript.AsArt);
                break;
            case DailyTileSpawnType.Collection:
                if (_months.TryAdd(info.AsCollection!, tileScript.AsCollection)) tileScript.AsCollection.InitializeTile(_collectionOpener, info.AsCollection!);
                tileScript.AsCollection.SetupCollection(info.AsCollection!);
                break;
            case not DailyTileSpawnType.DownloadTile: throw new NotSupportedException("Not available");
        }
    }
}
