using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.UI.LayoutSystem;

namespace Orvane.UI;

/// <summary>Holds a long list of arts in a scroll view, and keeps it long enough to be pulled.</summary>
public abstract class LongArtListHost : OrvaneSceneObject, LayoutElementPrefabProvider<ArtSpawnInfo>
{
    [Field] protected FastDynamicArtsInViewSpawner spawner = null!;
    [Field] protected ScrollView scrollRect = null!;
    [Field] private Rectangle contentHolder = null!;
    [Field] private Node artTilePrefab = null!;

    private VerticalLayout? _viewLayout;

    protected abstract LayoutMargin ViewPadding { get; }

    public Node GetPrefab(ArtSpawnInfo info) => artTilePrefab;

    /// <summary>The list stays where it is, as far as it reaches.</summary>
    public void Display(Func<List<IPlayableContentItem>> arts, ArtViewType artViewType)
    {
        Clear();
        Node.SetActive(true);
        spawner.Display(arts, artViewType);
        _viewLayout = ListPadding.AddViewLayout(contentHolder);
        _viewLayout.AddChild(spawner.SpawnedLayout);
        _viewLayout.TryFixBottomPadding(ViewPadding, scrollRect);
    }

    /// <summary>None for an art that is far from the screen.</summary>
    public UIArtTileManager? GetArtTile(IPlayableContentItem artInfo) => spawner.GetArtTile(artInfo.Id);

    public void OnBeforeOpened() => spawner.OnBeforeOpened();

    public void OnOpened() => spawner.OnOpened();

    public void OnClosed()
    {
        Clear();
        spawner.OnClosed();
        Node.SetActive(false);
    }

    public void Clear()
    {
        if (_viewLayout != null) DestroyNow(_viewLayout);
        spawner.Clear();
    }
}

/// <summary>The long list of the studio.</summary>
public sealed class UISimpleArtsViewSpawner : LongArtListHost
{
    private float _upPaddingOffset;

    protected override LayoutMargin ViewPadding => ListPadding.Around(_upPaddingOffset);

    public void Initialize(
        IOpenable openedCollectionStateProvider, IArtPreviewComponent previewManager, float upPaddingOffset, IContentItemClickAction? contentItemClickAction)
    {
        _upPaddingOffset = upPaddingOffset;
        var padding = new LayoutMargin(ListPadding.Side, 0, ListPadding.Side, 0);
        spawner.Initialize(openedCollectionStateProvider, previewManager, padding, this, scrollRect, contentItemClickAction);
    }

    public void Display(IPlayableContentCollection collection, ArtViewType viewType) => Display(() => [.. collection.Items], viewType);
}
