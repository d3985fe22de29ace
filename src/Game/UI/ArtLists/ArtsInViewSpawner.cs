using Orvane.Content;
using Orvane.UI.LayoutSystem;

namespace Orvane.UI;

/// <summary>Slots for a fixed number of arts. They are made once, and show other arts each time that the list opens.</summary>
public class ArtsInViewSpawner : LayoutContentSpawner<UIArtTileManager, ArtSpawnInfo>
{
    protected IArtPreviewComponent previewManager = null!;
    protected IOpenable viewStateProvider = null!;
    protected IContentItemClickAction? _contentItemClickAction;
    private int slotsCount;
    private IArtsOrderInLayoutProvider orderInLayoutProvider = null!;

    public void Initialize(
        int slotsCount, IOpenable viewStateProvider, IArtPreviewComponent previewManager, IArtsOrderInLayoutProvider orderInLayoutProvider,
        LayoutMargin padding, IContentItemClickAction? contentItemClickAction)
    {
        (this.slotsCount, this.viewStateProvider, this.previewManager) = (slotsCount, viewStateProvider, previewManager);
        (this.orderInLayoutProvider, _contentItemClickAction) = (orderInLayoutProvider, contentItemClickAction);
        Initialize(ListPadding.Spacing, padding, partialLocalScale: 1);
    }

    public void Spawn(MainLayout<ArtSpawnInfo> layout) => SpawnWithCustomLayout(layout);

    /// <summary>There must be a slot for each art; those that are left over stay empty.</summary>
    public virtual void Display(Func<List<IPlayableContentItem>> getArts, ArtViewType viewType)
    {
        Node.SetActive(true);
        var arts = orderInLayoutProvider.GetNewOrder(getArts(), slotsCount, ListPadding.ColumnsFor(slotsCount), wasDownloadTileSpawned: false);
        foreach (var (index, slot) in SpawnedTiles.Index()) slot.Display(arts.ElementAtOrDefault(index), viewType);
    }

    public UIArtTileManager? GetArtTile(string artId) => SpawnedTiles.Find(slot => slot.ArtInfo?.Id == artId);

    public UIArtTileManager GetFirstArtTileHolder() =>
        SpawnedTiles.FirstOrDefault() ?? throw new InvalidOperationException("There are no spawned tiles in layout!");

    public virtual void OnBeforeOpened()
    {
        foreach (var slot in SpawnedTiles) slot.OnBeforeViewOpened();
    }

    public virtual void OnOpened() { }

    public virtual void OnClosed()
    {
        ReturnTiles();
        Node.SetActive(false);
    }

    // A tile that is still in its slot would be destroyed with it, and be lost to the pool.
    public override void Clear()
    {
        ReturnTiles();
        base.Clear();
    }

    protected override void InitTile(UIArtTileManager tileScript, ArtSpawnInfo info) =>
        tileScript.Initialize(viewStateProvider, info, previewManager, _contentItemClickAction, overrideFactory: null);

    private void ReturnTiles()
    {
        foreach (var slot in SpawnedTiles) slot.OnViewClosed();
    }
}

/// <summary>A plain grid that is made for the arts that it is to show, and taken down after them.</summary>
public sealed class DynamicArtsInViewSpawner : ArtsInViewSpawner
{
    private LayoutMargin cashedPadding;
    private LayoutElementPrefabProvider<ArtSpawnInfo> prefabsProvider = null!;

    public void Initialize(
        IOpenable viewStateProvider, IArtPreviewComponent previewManager, LayoutMargin padding, LayoutElementPrefabProvider<ArtSpawnInfo> prefabsProvider)
    {
        this.viewStateProvider = viewStateProvider;
        this.previewManager = previewManager;
        cashedPadding = padding;
        this.prefabsProvider = prefabsProvider;
    }

    public override void Display(Func<List<IPlayableContentItem>> getArts, ArtViewType viewType)
    {
        Node.SetActive(true);
        SpawnLayouts(getArts().Count);
        base.Display(getArts, viewType);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        Clear();
    }

    private void SpawnLayouts(int count)
    {
        Initialize(count, viewStateProvider, previewManager, new SimpleOrderInLayoutProvider(),
            cashedPadding with { Left = ListPadding.SideFor(count), Right = ListPadding.SideFor(count) }, contentItemClickAction: null);
        Spawn(new SimpleViewLayoutGenerator(ListPadding.ColumnsFor(count), count, prefabsProvider).Generate());
    }
}
