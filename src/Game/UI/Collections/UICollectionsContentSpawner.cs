using Orvane.Content;
using Orvane.Engine;
using Orvane.UI.LayoutSystem;

namespace Orvane.UI;

/// <summary>The library's list: a slot for every collection. A filter makes no slots, it gives the first ones other collections.</summary>
public sealed class UICollectionsContentSpawner
    : LayoutContentSpawner<UICollectionTile, IPlayableContentCollection>, LayoutElementPrefabProvider<IPlayableContentCollection>
{
    /// <summary>Without the strip of tags, the list itself has to keep so far from the top.</summary>
    public const float TagsStripRoom = 155;

    [Field] private Node categoryPrefab = null!;
    [Inject] private readonly ICollectionTagsProvider _collectionTagsProvider = null!;

    private ICollectionOpener _collectionOpener = null!;
    private List<UICollectionTile> _allCollectionTiles = [];

    public void Initialize(ICollectionOpener collectionOpener, float upPaddingOffset)
    {
        _collectionOpener = collectionOpener;
        var margin = ListPadding.Around(upPaddingOffset - (_collectionTagsProvider.IsTagsEnabled() ? TagsStripRoom : 0));
        Initialize(ListPadding.Spacing, margin, partialLocalScale: 1);
    }

    public Node GetPrefab(IPlayableContentCollection info) => categoryPrefab;

    public void Spawn(List<IUnlockableContentCollection> collectionsToSpawn)
    {
        Clear();
        SpawnWithCustomLayout(new CollectionsLayoutGenerator(ListPadding.CollectionColumns, collectionsToSpawn, this).Generate());
        _allCollectionTiles = [.. SpawnedTiles];
    }

    /// <param name="elementsToShow">No more than were spawned.</param>
    /// <param name="unusedTilesHolder">Keeps the slots that are left over.</param>
    public void RefreshSpawnedTiles(List<IUnlockableContentCollection> elementsToShow, Node unusedTilesHolder)
    {
        foreach (var tile in _allCollectionTiles) tile.Clear();
        SpawnedTiles.Clear();
        if (SpawnedLayout is HorizontalLayout) RefreshSpawnedCollectionsForTablet(elementsToShow, unusedTilesHolder);
        else RefreshSpawnedTilesForMobile(elementsToShow, unusedTilesHolder);
    }

    protected override void InitTile(UICollectionTile tileScript, IPlayableContentCollection info)
    {
        tileScript.InitializeTile(_collectionOpener, info);
        tileScript.SetupCollection(info);
    }

    private void RefreshSpawnedTilesForMobile(List<IUnlockableContentCollection> elementsToShow, Node unusedTilesHolder) =>
        RefreshColumn(SpawnedLayout!, firstTile: 0, elementsToShow, unusedTilesHolder);

    private void RefreshSpawnedCollectionsForTablet(List<IUnlockableContentCollection> elementsToShow, Node unusedTilesHolder)
    {
        var columns = SpawnedLayout!.childs.Cast<OneDimentionLayout>().ToArray();
        var (width, firstTile) = (columns[0].Size.X, 0);
        foreach (var (place, column) in columns.Index())
        {
            RefreshColumn(column, firstTile, [.. elementsToShow.Where((_, index) => index % columns.Length == place)], unusedTilesHolder);
            firstTile += (_allCollectionTiles.Count + columns.Length - 1 - place) / columns.Length;
        }

        // An empty column keeps its width, or the others would move into the middle.
        foreach (var column in columns) column.Size = column.Size with { X = width };
    }

    private void RefreshColumn(OneDimentionLayout column, int firstTile, List<IUnlockableContentCollection> collections, Node unusedTilesHolder)
    {
        var (rows, unused) = (column.childs, column.unusedChildren);
        while (rows.Count < collections.Count) MoveLast(unused, rows, column.ChildsHolder);
        while (rows.Count > collections.Count) MoveLast(rows, unused, unusedTilesHolder);
        foreach (var (index, collection) in collections.Index())
        {
            SpawnedTiles.Add(_allCollectionTiles[firstTile + index]);
            SpawnedTiles[^1].SetupCollection(collection);
        }

        column.RefreshLayout();

        static void MoveLast(List<LayoutElement> from, List<LayoutElement> to, Node holder)
        {
            from[^1].Node.SetParent(holder, keepWorldPlacement: false);
            to.Add(from[^1]);
            from.RemoveAt(from.Count - 1);
        }
    }
}

/// <summary>One collection beside the other, in as many columns.</summary>
public sealed class CollectionsLayoutGenerator(
    int columns, List<IUnlockableContentCollection> collections, LayoutElementPrefabProvider<IPlayableContentCollection> prefabsProvider)
    : IGenerator<MainLayout<IPlayableContentCollection>>
{
    public MainLayout<IPlayableContentCollection> Generate()
    {
        var builder = new MainLayoutBuilder<IPlayableContentCollection>();
        var spawned = Enumerable.Range(0, columns).Select(_ => builder.AddColumn()).ToArray();
        foreach (var (index, collection) in collections.Index())
            spawned[index % columns].Add(new WideLayoutElementGenerator<IPlayableContentCollection>(prefabsProvider, collection));
        return builder.GetBuilded();
    }
}
