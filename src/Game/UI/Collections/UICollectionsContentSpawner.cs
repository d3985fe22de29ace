using Orvane.Content;
using Orvane.Engine;
using Orvane.UI.LayoutSystem;

namespace Orvane.UI;

/// <summary>The library's list. A collection keeps its slot, with the cover, whatever the filter and the screen make of the list.</summary>
public sealed class UICollectionsContentSpawner
    : LayoutContentSpawner<UICollectionTile, IPlayableContentCollection>, LayoutElementPrefabProvider<IPlayableContentCollection>
{
    /// <summary>Without the strip of tags, the list itself has to keep so far from the top.</summary>
    public const float TagsStripRoom = 155;

    [Field] private Node categoryPrefab = null!;
    [Inject] private readonly ICollectionTagsProvider _collectionTagsProvider = null!;

    private readonly Dictionary<IPlayableContentCollection, UICollectionTile> _slots = [];
    private ICollectionOpener _collectionOpener = null!;
    private List<IUnlockableContentCollection> _shown = [];

    public void Initialize(ICollectionOpener collectionOpener, float upPaddingOffset)
    {
        _collectionOpener = collectionOpener;
        var margin = ListPadding.Around(upPaddingOffset - (_collectionTagsProvider.IsTagsEnabled() ? TagsStripRoom : 0));
        Initialize(ListPadding.Spacing, margin, partialLocalScale: 1);
    }

    public Node GetPrefab(IPlayableContentCollection info) => categoryPrefab;

    public LayoutElement? FindSlot(IPlayableContentCollection info) => _slots.GetValueOrDefault(info)?.Get<LayoutElement>();

    /// <param name="collections">None of them twice.</param>
    /// <param name="unusedTilesHolder">Keeps the slots of all others.</param>
    public void Show(List<IUnlockableContentCollection> collections, Node unusedTilesHolder)
    {
        var before = SpawnedTiles;
        _shown = collections;
        LayOutAnew();
        foreach (var slot in before.Except(SpawnedTiles))
        {
            slot.Clear();
            slot.Node.SetParent(unusedTilesHolder, keepWorldPlacement: false);
        }
    }

    public void LayOutAnew()
    {
        foreach (var slot in SpawnedTiles) TakeOut(slot.Get<LayoutElement>()!);
        Clear();
        SpawnWithCustomLayout(new CollectionsLayoutGenerator(ListPadding.CollectionColumns, _shown, this).Generate());
    }

    protected override void InitTile(UICollectionTile tileScript, IPlayableContentCollection info)
    {
        if (_slots.TryAdd(info, tileScript)) tileScript.InitializeTile(_collectionOpener, info);
        tileScript.SetupCollection(info);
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
