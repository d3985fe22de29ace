using Orvane.Content;
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.UI;

public enum TileType
{
    Normal = 0,
    CallToAction = 1,
}

/// <summary>What the slot of a collection holds.</summary>
public interface ICollectionTile : IDisposable
{
    void Initialize(Node parent, IViewportVisibilityNotificationReceiver visibilityNotificationReceiver, ICollectionOpener collectionOpener);
    void SetupTile(IPlayableContentCollection collectionInfo, IParentingController parentingController);
    void ClearTile();
    TileType GetTileType();
}

public interface IUICollectionTile
{
    IPlayableContentCollection PlayableContentCollection { get; }
}

/// <summary>The place of a collection in a list. A filter may put it away.</summary>
public sealed class UICollectionTile : OrvaneSceneObject, IUICollectionTile, IParentingController
{
    [Field] private CollectionViewportVisibilityNotificationReceiver visibilityNotificationReceiver = null!;
    [Inject] private readonly ICollectionTileProvider _collectionTileProvider = null!;

    [AutoDispose] private ICollectionTile _collectionTile = null!;
    private ICollectionOpener _collectionOpener = null!;
    private bool _isUsed;

    public IPlayableContentCollection PlayableContentCollection { get; private set; } = null!;

    public void InitializeTile(ICollectionOpener collectionOpener, IPlayableContentCollection collectionInfo)
    {
        _collectionOpener = collectionOpener;
        _collectionTile = _collectionTileProvider.GetCollectionTile(collectionInfo, this);
        _collectionTile.Initialize(Node, visibilityNotificationReceiver, collectionOpener);
    }

    /// <summary>Nothing happens when it is there already.</summary>
    public void SetupCollection(IPlayableContentCollection playableContentCollection)
    {
        if (_isUsed && PlayableContentCollection == playableContentCollection) return;

        (PlayableContentCollection, _isUsed) = (playableContentCollection, true);
        SwitchTileIfNeeded();
        Node.Name = "CollectionTile#" + playableContentCollection.Id;
        _collectionTile.SetupTile(playableContentCollection, this);
        visibilityNotificationReceiver.SetCanBeVisible(true);
    }

    public void Clear()
    {
        if (!_isUsed) return;

        visibilityNotificationReceiver.TryRefreshVisibility(ViewportVisibility.Invisible);
        visibilityNotificationReceiver.SetCanBeVisible(false);
        (Node.Name, _isUsed) = ("CollectionTile#Clear", false);
        _collectionTile.ClearTile();
    }

    public Node GetParent() => Node;

    public Node? SpawnActionChild(Func<Node, Node> spawnAction) => null;

    private void SwitchTileIfNeeded()
    {
        if (PlayableContentCollection.IsCallToAction() == (_collectionTile.GetTileType() == TileType.CallToAction)) return;

        _collectionTile.Dispose();
        InitializeTile(_collectionOpener, PlayableContentCollection);
    }
}

/// <summary>Switches the slot of a collection off while it is far from the screen, and marks it while it is on it.</summary>
public sealed class CollectionViewportVisibilityNotificationReceiver : ViewportVisibilityNotificationReceiver
{
    public const string TAG_FOR_COLLECTION_VISIBLE_ON_SCREEN = "Visible";
    public const string TAG_FOR_COLLECTION_INVISIBLE_ON_SCREEN = "Untagged";

    protected override void AttachToCallbacks()
    {
        OnVisible.Add(visibility => Mark(visibility == ViewportVisibility.VisibleInInnerView));
        OnSemiVisible.Add(() => Node.SetActive(true));
        OnInvisible.Add(() =>
        {
            Mark(isOnScreen: false);
            Node.SetActive(false);
        });
    }

    private void Mark(bool isOnScreen) => Node.Tag = isOnScreen ? TAG_FOR_COLLECTION_VISIBLE_ON_SCREEN : TAG_FOR_COLLECTION_INVISIBLE_ON_SCREEN;
}
