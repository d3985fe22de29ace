using Orvane.Content;
using Orvane.Engine;
using Orvane.Social;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface ICallToActionTileComponent : IDisposable
{
    ICallToActionTileController Controller { get; }
    IDockingController DockingController { get; }
}

public interface ICallToActionTileController : IDockingController, IDisposable
{
    /// <summary>With the collection's id.</summary>
    OrvaneEventSource<string> OnCallToAction { get; set; }

    void Initialize(IViewportVisibilityNotificationReceiver visibilityNotificationReceiver, ICollectionOpener collectionOpener);
    void SetupTile(IPlayableContentCollection collectionInfo);
    void ClearTile();
    void Refresh();
    void SetVisuals(CallToActionSectionVisuals fbVisualDefinition);
}

/// <summary>The tile of the collection that is a gift for joining the game's group.</summary>
public sealed class CallToActionTileComponent : OrvaneObject, ICollectionTile, ICallToActionTileComponent
{
    private readonly CallToActionTileView _view;
    private IViewportVisibilityNotificationReceiver? _visibilityNotificationReceiver;

    public CallToActionTileComponent(IPlayableContentCollection collectionInfo, IParentingController parentingController)
    {
        // A slot that is far from the screen is switched off, and the view would not wake in it.
        var parent = parentingController.GetParent();
        var wasActive = parent.IsActiveSelf;
        parent.SetActive(true);
        _view = Assets.Need<Template>("CallToActionTile").Instantiate<CallToActionTileView>(parent);
        parent.SetActive(wasActive);
        Controller = new CallToActionTileController(_view, collectionInfo);
    }

    [AutoDispose] public ICallToActionTileController Controller { get; }

    public IDockingController DockingController => Controller;

    public void Initialize(Node parent, IViewportVisibilityNotificationReceiver visibilityNotificationReceiver, ICollectionOpener collectionOpener)
    {
        _visibilityNotificationReceiver = visibilityNotificationReceiver;
        Controller.Initialize(visibilityNotificationReceiver, collectionOpener);
        Controller.OnCallToAction += CreateHandler<string>(OnCallToAction);
        visibilityNotificationReceiver.OnSemiVisible.Add(Controller.Refresh);
    }

    public void SetupTile(IPlayableContentCollection collectionInfo, IParentingController parentingController)
    {
        Controller.SetupTile(collectionInfo);
        DockingController.Dock(parentingController);
    }

    public void ClearTile() => Controller.ClearTile();

    public TileType GetTileType() => TileType.CallToAction;

    protected override void OnDispose()
    {
        _visibilityNotificationReceiver?.OnSemiVisible.Remove(Controller.Refresh);
        if (_view != null) EngineObject.Destroy(_view.Node);
        base.OnDispose();
    }

    private void OnCallToAction(string collectionId) => Async.Run(() => Invite(collectionId));

    private async Task Invite(string collectionId)
    {
        using var invitation = CreateUseCase<ISocialGroupInviteUseCase>();
        await Async.WaitFor(invitation.ShowInviteScreen(collectionId));
        OVL.Info("SocialGroupInvite Closed");
    }
}

public sealed class CallToActionTileController(ICallToActionTileView view, IPlayableContentCollection collectionInfo)
    : OrvaneObject, ICallToActionTileController
{
    private IPlayableContentCollection _collectionInfo = collectionInfo;
    private ICollectionOpener _collectionOpener = null!;
    [AutoDispose] private EventSink? _handler;

    public OrvaneEventSource<string> OnCallToAction { get; set; } = new();

    public void Initialize(IViewportVisibilityNotificationReceiver visibilityNotificationReceiver, ICollectionOpener collectionOpener)
    {
        _collectionOpener = collectionOpener;
        view.OnClicked += CreateHandler(OnCollectionClicked);
        view.OnCallToActionClicked += CreateHandler(OnCallToActionClicked);
        view.Initialize(visibilityNotificationReceiver);
    }

    public void SetupTile(IPlayableContentCollection collection) => view.Refresh(_collectionInfo = collection);

    public void ClearTile()
    {
        _handler?.Dispose();
        view.Clear();
    }

    public void Refresh()
    {
        _handler?.Dispose();
        _collectionInfo.OnChanged.Join(_handler = new(OnCollectionStateChanged));
        view.RefreshProgressSection(_collectionInfo.GetProgressText(), _collectionInfo.IsFinished());
        view.ShowDebugSection(_collectionInfo);
    }

    public void SetVisuals(CallToActionSectionVisuals fbVisualDefinition)
    {
        if (_collectionInfo.IsUnlocked())
        {
            view.HideCallToActionsElements();
            return;
        }

        view.SetupButton(fbVisualDefinition.ButtonTerm, fbVisualDefinition.Image, fbVisualDefinition.Color);
        view.SetDescriptionTerm(fbVisualDefinition.DescriptionTerm);
    }

    public void Dock(IParentingController controller) => view.SetParent(controller.GetParent());

    private void OnCollectionClicked()
    {
        if (_collectionInfo.IsUnlocked()) _collectionOpener.OpenCategory(_collectionInfo);
        else OnCallToAction.Invoke(_collectionInfo.Id);
    }

    private void OnCallToActionClicked()
    {
        if (!_collectionInfo.IsUnlocked()) OnCallToAction.Invoke(_collectionInfo.Id);
    }

    private void OnCollectionStateChanged()
    {
        if (!_collectionInfo.IsUnlocked()) return;

        view.HideCallToActionsElements();
        view.RefreshProgressSection(_collectionInfo.GetProgressText(), _collectionInfo.IsFinished());
    }
}
