using System.Numerics;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.UI.LayoutSystem;
using LayoutElement = Orvane.UI.LayoutSystem.LayoutElement;

namespace Orvane.UI;

/// <summary>
/// The list of an opened collection below its head. Collections of ten and of twelve have designs with large pictures, whose
/// slots are kept; any other gets a plain grid.
/// </summary>
public sealed class UIOpenedCollectionViewSpawner : OrvaneSceneObject, LayoutElementPrefabProvider<ArtSpawnInfo>
{
    [Field] private ArtsInViewSpawner artsSpawnerFor10Pictures = null!;
    [Field] private ArtsInViewSpawner artsSpawnerFor12Pictures = null!;
    [Field] private DynamicArtsInViewSpawner dynamicSizeSpawner = null!;
    [Field] private Rectangle contentHolder = null!;
    [Field] private UIOpenedCollectionHeader header = null!;
    [Field] private Rectangle rectToGetSize = null!;
    [Field] private ScrollView scrollRect = null!;
    [Field] private Node artTilePrefab = null!;

    private VerticalLayout viewLayout = null!;
    private Vector2 screen;

    public ArtsInViewSpawner? ActiveSpawner { get; private set; }

    public void Initialize(IOpenable openedCollectionStateProvider, IArtPreviewComponent previewManager)
    {
        var padding = new LayoutMargin(ListPadding.Side, 0, ListPadding.Side, 0);
        var order = new CollectionArtsOrderInLayoutProvider();
        artsSpawnerFor10Pictures.Initialize(10, openedCollectionStateProvider, previewManager, order, padding, contentItemClickAction: null);
        artsSpawnerFor12Pictures.Initialize(12, openedCollectionStateProvider, previewManager, order, padding, contentItemClickAction: null);
        dynamicSizeSpawner.Initialize(openedCollectionStateProvider, previewManager, padding, this);
        dynamicSizeSpawner.OnClosed();

        viewLayout = ListPadding.AddViewLayout(contentHolder);
        FitScreen();
        var head = header.Node.Get<LayoutElement>()!;
        header.AdjustHeight(head, shareButtons: null, shareButtonPadding: 0, spaceForDynamicComponent: 0);
        viewLayout.AddChild(head);
        header.Hide();
        Node.SetActive(false);
    }

    public Node GetPrefab(ArtSpawnInfo info) => artTilePrefab;

    public void DisplayCollection(IPlayableContentCollection collection, float spaceForDynamicComponent)
    {
        // The last one may not have closed yet.
        OnClosed();
        Node.SetActive(true);
        FitScreen();
        header.Display(collection, spaceForDynamicComponent);
        var arts = new OpenedGalleryTilesProvider(collection).result;
        ActiveSpawner = arts.Count switch
        {
            10 => artsSpawnerFor10Pictures,
            12 => artsSpawnerFor12Pictures,
            _ => dynamicSizeSpawner,
        };
        ActiveSpawner.Display(() => arts, ArtViewType.OpenedCollection);
        viewLayout.AddChild(ActiveSpawner.SpawnedLayout);
        TryFixBottomPadding();
    }

    public void BeforeOpened() => ActiveSpawner?.OnBeforeOpened();

    public void OnOpened() => ActiveSpawner?.OnOpened();

    public void OnClosed()
    {
        if (ActiveSpawner is null) return;

        viewLayout.RemoveChild(ActiveSpawner.SpawnedLayout!);
        ActiveSpawner.OnClosed();
        ActiveSpawner = null;
        Node.SetActive(false);
        header.Hide();
    }

    public IUIArtTileManager? GetArtTile(IPlayableContentItem artInfo) => ActiveSpawner?.GetArtTile(artInfo.Id);

    public Node GetHederSection() => header.GetDynamicObjectSpace();

    public void ChangeDynamicSectionSize(float size)
    {
        if (ActiveSpawner is null) return;

        header.ChangeDynamicSectionSize(size);
        TryFixBottomPadding();
    }

    /// <summary>The designs are made once for each shape of the screen, and so is the head.</summary>
    private void FitScreen()
    {
        if (screen == Screen.Size) return;

        screen = Screen.Size;
        foreach (var (spawner, count) in new[] { (artsSpawnerFor10Pictures, 10), (artsSpawnerFor12Pictures, 12) })
        {
            // Hidden slots would not wake.
            spawner.Node.SetActive(true);
            spawner.Clear();
            spawner.Spawn(new OpenedCollectionViewLayoutGenerator(ListPadding.ColumnsFor(count), count, this).Generate());
            spawner.OnClosed();
        }

        var head = header.Node.GetOrAdd<LayoutElement>();
        head.Size = head.Size with { X = rectToGetSize.Width - 2 * ListPadding.Side };
    }

    private void TryFixBottomPadding() => viewLayout.TryFixBottomPadding(ListPadding.Around(), scrollRect);
}

/// <summary>The arts of a collection as they were when it opened.</summary>
public sealed class OpenedGalleryTilesProvider(IPlayableContentCollection collectionInfo)
{
    public readonly List<IPlayableContentItem> result = [.. collectionInfo.Items];
}
