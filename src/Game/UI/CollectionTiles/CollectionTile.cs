using Orvane.Content;
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>The usual tile of a collection. Its view is made when its slot first comes near the screen.</summary>
[AutoRegisterComponent]
public sealed class CollectionTile : OrvaneComponent, ICollectionTile
{
    [AutoDispose] private UICollectionTileController? _controller;
    private UICollectionTileVisuals? view;
    private Node _parent = null!;
    private IPlayableContentCollection _collectionInfo = null!;
    private IViewportVisibilityNotificationReceiver? _visibilityNotificationReceiver;
    private IViewProvider _viewProvider = null!;
    private ICollectionOpener _collectionOpener = null!;

    public void Initialize(Node parent, IViewportVisibilityNotificationReceiver visibilityNotificationReceiver, ICollectionOpener collectionOpener)
    {
        (_parent, _visibilityNotificationReceiver, _collectionOpener) = (parent, visibilityNotificationReceiver, collectionOpener);
        _viewProvider = GetDependency<IViewProvider>();
        visibilityNotificationReceiver.OnSemiVisible.Add(OnSemiVisible);
    }

    public void SetupTile(IPlayableContentCollection collectionInfo, IParentingController parentingController)
    {
        _collectionInfo = collectionInfo;
        _controller?.Refresh(collectionInfo);
    }

    public void ClearTile() => _controller?.Clear();

    public TileType GetTileType() => TileType.Normal;

    protected override void OnDispose()
    {
        _visibilityNotificationReceiver?.OnSemiVisible.Remove(OnSemiVisible);
        if (view != null) EngineObject.Destroy(view.Node);
        base.OnDispose();
    }

    private void OnSemiVisible() => _controller ??= UsingObjectScope(SpawnView);

    private UICollectionTileController SpawnView()
    {
        view = _viewProvider.Get<UICollectionTileVisuals>(_parent)!;
        view.Initialize(_visibilityNotificationReceiver!);
        var controller = new UICollectionTileController(view, _collectionOpener);
        controller.Refresh(_collectionInfo);
        return controller;
    }
}

public sealed class UICollectionTileController : OrvaneObject
{
    private readonly ICollectionTileView _view;
    private readonly ICollectionOpener _collectionOpener;
    private IPlayableContentCollection _playableContentCollection = null!;
    [AutoDispose] private EventSink? changes;

    public UICollectionTileController(ICollectionTileView view, ICollectionOpener collectionOpener)
    {
        (_view, _collectionOpener) = (view, collectionOpener);
        view.OnClicked += CreateHandler(OnBuyCollectionClickedHandler);
        view.OnBuyCollectionClicked += CreateHandler(OnBuyCollectionClickedHandler);
    }

    public void Refresh(IPlayableContentCollection collectionInfo)
    {
        Clear();
        _playableContentCollection = collectionInfo;
        _view.RefreshTileView(collectionInfo);
        collectionInfo.OnChanged.Join(changes = new(OnLockStateChangedHandler));
    }

    public void Clear()
    {
        changes?.Dispose();
        _view.Clear();
    }

    private void OnLockStateChangedHandler() => _view.Refresh(_playableContentCollection);

    private void OnBuyCollectionClickedHandler() => Async.Run(Click);

    private async Task Click()
    {
        using var click = CreateUseCase<ICollectionClickedUseCase>();
        click.OnCollectionOpen += new EventSink<IPlayableContentCollection>(_collectionOpener.OpenCategory);
        click.OnCollectionOpenCancelled += new EventSink(_collectionOpener.CloseCategory);
        await Async.WaitFor(click.OnCollectionClicked(_playableContentCollection));
    }
}
