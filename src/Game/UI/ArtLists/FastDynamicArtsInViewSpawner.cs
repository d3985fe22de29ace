using Orvane.Content;
using Orvane.Engine.Interface;
using Orvane.UI.LayoutSystem;
using LayoutElement = Orvane.UI.LayoutSystem.LayoutElement;

namespace Orvane.UI;

/// <summary>
/// A list of any length, of which only the rows around the scroll position exist. It fetches its previews through a queue
/// of its own: those in the middle first, and none that a fling only passes.
/// </summary>
public sealed class FastDynamicArtsInViewSpawner : ArtsInViewSpawner
{
    private const int MAX_ROWS_TO_SPAWN = 14;
    private const int EXTRA_MARGIN_FOR_REMOVING_ROWS = 3;

    // A shorter list counts as this long. Else any gentle scrolling would be fast, and show empty tiles.
    private const float ShortestWay = 24000;

    private readonly ScrollVelocityTracker _velocityTracker = new(velocityThreshold: 0.005f, settleFrames: 4);
    [AutoDispose] private IPrioritizedDownloadQueue _downloadQueue = null!;
    [AutoDispose] private IArtPreviewLoaderFactory _loaderFactory = null!;
    private LayoutMargin cashedPadding;
    private LayoutElementPrefabProvider<ArtSpawnInfo> prefabsProvider = null!;
    private ScrollView scrollRect = null!;
    private SimpleFastViewLayoutGenerator layoutGenerator = null!;
    private MainLayout<ArtSpawnInfo> generatedLayout = [];
    private LayoutColumn<ArtSpawnInfo> mainColumn = [];
    private float contentWidth;
    private List<IPlayableContentItem> reorderedArts = [];
    private ArtViewType artViewType;
    private Func<List<IPlayableContentItem>> _getArtsToSpawnAction = null!;
    private IntVector2? spawnedRows;

    public void Initialize(
        IOpenable viewStateProvider, IArtPreviewComponent previewManager, LayoutMargin padding, LayoutElementPrefabProvider<ArtSpawnInfo> prefabsProvider,
        ScrollView scrollRect, IContentItemClickAction? contentItemClickAction)
    {
        (this.viewStateProvider, this.previewManager, _contentItemClickAction) = (viewStateProvider, previewManager, contentItemClickAction);
        (cashedPadding, this.prefabsProvider, this.scrollRect) = (padding, prefabsProvider, scrollRect);
        _downloadQueue = GetDependency<IPrioritizedDownloadQueueFactory>().Create();
        _loaderFactory = UsingObjectScope(CreateUseCase<IArtPreviewLoaderFactory>);
        _loaderFactory.SetQueue(_downloadQueue);
        _velocityTracker.OnFastScrollChanged += CreateHandler<bool>(_downloadQueue.SetVelocityGating);
    }

    public override void Display(Func<List<IPlayableContentItem>> getArts, ArtViewType viewType)
    {
        (_getArtsToSpawnAction, artViewType) = (getArts, viewType);
        Node.SetActive(true);
        SpawnLayouts();
    }

    public override void SpawnWithCustomLayout(MainLayout<ArtSpawnInfo> mainLayout)
    {
        Waterfall.AnchorMin = Waterfall.AnchorMax = new(0.5f);
        SpawnedTiles = [];
        contentWidth = ContentWidth;
        mainColumn = mainLayout.First();
        spawnedRows = null;
        var master = Node.Add<FastVerticalLayout>();
        SpawnedLayout = master;
        master.SetAutoRefreshActive(false);
        master.SetHorizontalAlignment(ChildsAlignment.UpperLeft);
        (master.Spacing, master.TotalElements) = (spacing, layoutGenerator.TotalRows);

        // The list is measured by its first row.
        if (layoutGenerator.TotalRows > 0) SpawnRow(0);
        master.Padding = padding;
    }

    /// <summary>0 at the top, 1 at the end.</summary>
    public float GetScrollPosition() => 1 - Math.Clamp(scrollRect.VerticalPosition, 0, 1);

    public void SetScrollPosition(float position) => scrollRect.VerticalPosition = 1 - Math.Clamp(position, 0, 1);

    public override void OnBeforeOpened()
    {
        _downloadQueue.Resume();
        OnUpdate();
        base.OnBeforeOpened();
    }

    public override void OnClosed()
    {
        _downloadQueue.Suspend();
        base.OnClosed();
        Clear();
    }

    protected override void OnUpdate()
    {
        if (SpawnedLayout == null) return;

        _velocityTracker.Sample(GetScrollPosition() * Math.Min(1, scrollRect.Overflow.Y / ShortestWay));
        var rows = GetRowsToSpawn();
        if (rows == spawnedRows) return;

        spawnedRows = rows;
        var existing = SpawnedLayout.childs;
        for (var row = rows.x; row < rows.y; row++)
            if (!HasRow(row)) SpawnRow(row);
        for (var i = existing.Count - 1; i >= 0; i--)
            if (existing[i].ChildID < rows.x - EXTRA_MARGIN_FOR_REMOVING_ROWS || existing[i].ChildID > rows.y + EXTRA_MARGIN_FOR_REMOVING_ROWS)
                RemoveRow(existing[i]);
        SpawnedLayout.Refresh();
    }

    private void SpawnLayouts()
    {
        reorderedArts = [.. _getArtsToSpawnAction()];
        layoutGenerator = new(ListPadding.PictureColumns, reorderedArts.Count, prefabsProvider);
        Initialize(reorderedArts.Count, viewStateProvider, previewManager, new SimpleOrderInLayoutProvider(), cashedPadding, _contentItemClickAction);
        generatedLayout = layoutGenerator.Generate();
        SpawnWithCustomLayout(generatedLayout);
    }

    /// <summary>The first one, and the one after the last.</summary>
    private IntVector2 GetRowsToSpawn()
    {
        var middle = (int)(GetScrollPosition() * layoutGenerator.TotalRows);
        return new(Math.Max(middle - MAX_ROWS_TO_SPAWN / 2, 0), Math.Min(middle + MAX_ROWS_TO_SPAWN / 2, layoutGenerator.TotalRows));
    }

    private bool HasRow(int row) => SpawnedLayout!.childs.Exists(child => child.ChildID == row);

    private void SpawnRow(int row) =>
        InitAndDisplayRow(row, mainColumn.Elements[row].GenerateElement<UIArtTileManager>(contentWidth, spacing, SpawnedLayout!, partialLocalScale));

    private void InitAndDisplayRow(int row, List<SpawnedObjectAndInfo<UIArtTileManager, ArtSpawnInfo>> slots)
    {
        var rows = GetRowsToSpawn();
        _loaderFactory.SetViewportPriority(Math.Abs(row - (rows.x + rows.y) / 2));
        var first = row * layoutGenerator.ElementsInRowsCount;
        for (var k = 0; k < slots.Count && first + k < reorderedArts.Count; k++)
        {
            var (slot, info) = slots[k];
            slot.Initialize(viewStateProvider, info, previewManager, _contentItemClickAction, _loaderFactory);
            SpawnedTiles.Add(slot);
            slot.Display(reorderedArts[first + k], artViewType);
        }
    }

    private void RemoveRow(LayoutElement row)
    {
        SpawnedLayout!.RemoveChild(row);
        foreach (var slot in row.Node.GetAllInChildren<UIArtTileManager>(includeInactive: true))
            if (SpawnedTiles.Remove(slot)) slot.OnViewClosed();
        Destroy(row.Node);
    }
}
