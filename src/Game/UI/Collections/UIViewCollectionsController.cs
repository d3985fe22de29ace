using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Social;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface ICollectionOpener
{
    void OpenCategory(IPlayableContentCollection collection);
    void CloseCategory();
}

/// <summary>Hears that the player has pulled the top view away.</summary>
public interface ICloseableFromAnimator
{
    void OnClosedFromAnimation(float? customDuration);
}

/// <summary>The page of a tab that lists collections. It opens one above itself, and keeps the back key in step.</summary>
public sealed class UIViewCollectionsController : UIScreen, ICollectionOpener, ICloseableFromAnimator
{
    private const int MinimalItemsScrollInCategoryList = 15;
    private const int MinimalItemsScrollInCategoryListOnTablet = 30;

    [Field] private UIScrollRectInput scrollRectInput = null!;
    [Field] private Rectangle viewport = null!;
    [Field] private UIMenuContentViewsAnimator viewsAnimator = null!;
    [Field] private Rectangle categoriesRT = null!;

    /// <summary>Covers the list while a collection is open, and takes the clicks while one moves.</summary>
    [Field] private Image _image = null!;

    [Inject] private readonly IOpenedCollectionPersistence _openedCollection = null!;
    [Inject] private readonly ICheckActiveCoupons _activeCoupons = null!;
    [Inject] private readonly DeviceTypeConfig _deviceTypeConfig;

    [AutoDispose] private UICollectionsToOpenedCollectionTransitionProvider transitionProvider = null!;
    [AutoDispose] private ScrollEvent? _scrollEvent;
    private UIMenuContentViewsAnimator _viewsAnimator = null!;
    private StackedBackButton _stackedBackButton = null!;
    private IArtPreviewComponent _artPreviewComponent = null!;
    private bool _leadsBackToAnotherTab;

    public OrvaneEventSource OnViewOpenedAction { get; set; } = new();
    public OrvaneEventSource OnViewClosedAction { get; set; } = new();
    public OrvaneEventSource<IPlayableContentCollection> OnCollectionOpenAction { get; set; } = new();
    public OrvaneEventSource OnCollectionCloseAction { get; set; } = new();
    public ICollectionPreviewComponent OpenedCollectionPreviewComponentManager { get; private set; } = null!;
    private bool IsCollectionOpen => OpenedCollectionPreviewComponentManager.IsOpened();

    public void Initialize(ICollectionPreviewComponent preview, IHeaderSubBar headerSubView, IArtPreviewComponent artPreviewComponent)
    {
        (OpenedCollectionPreviewComponentManager, _artPreviewComponent) = (preview, artPreviewComponent);
        _stackedBackButton = GetDependency<StackedBackButton>();
        transitionProvider = new(
            viewsAnimator, categoriesRT, _image, headerSubView.GetCanvasGroupToHide(), preview.GetOpenedCollectionViewport(), preview.GetScrollRect());
        _viewsAnimator = transitionProvider.InitAndGet(topView: preview.GetScrollView(), bottomView: this);
    }

    public void OpenCategory(IPlayableContentCollection collection) => OpenCategory(collection, showInstantly: false, skipBackButtonAction: false);

    public void OpenCategory(IPlayableContentCollection collection, bool showInstantly, bool skipBackButtonAction)
    {
        if (IsCollectionOpen) return;

        var preview = OpenedCollectionPreviewComponentManager;
        preview.Display(collection, _activeCoupons.FindActiveCoupon(CouponType.Collection, collection.Id));
        _viewsAnimator.ShowTopView(TransitionReason.OpenCollection, showInstantly, callBottomViewEvents: true, callTopViewEvents: true, waitFrame: !showInstantly);

        // What is there at once has been open before, as on the way back from a picture.
        if (showInstantly) preview.RestoreScrollPosition();
        _leadsBackToAnotherTab = skipBackButtonAction;
        if (!skipBackButtonAction) _stackedBackButton.AddAction(CloseCategory);
        OnCollectionOpenAction.Invoke(collection);
        _openedCollection.SetCollection(collection);
    }

    public void CloseCategory() => CloseCollection(customDuration: null);

    public void OnClosedFromAnimation(float? customDuration) => CloseCollection(customDuration);

    public float GetViewPosition() => scrollRectInput.GetPosition();

    public void SetNormalizedPosition(float position) => scrollRectInput.SetNormalizedPosition(position);

    public void SetPosition(float position) => scrollRectInput.SetPosition(position);

    public void OnViewOpened() => OnViewOpenedAction.Invoke();

    public void OnViewClosed() => OnViewClosedAction.Invoke();

    public override void BeforeClosed(TransitionReason reason) => _image.TakesInput = true;

    public override void OnOpened(TransitionReason reason)
    {
        base.OnOpened(reason);
        _image.TakesInput = false;
        transitionProvider.SetListenersToTopViewScroll(this);
        if (reason != TransitionReason.Init) _openedCollection.Clear();
        if (reason == TransitionReason.Init || IsTabChange(reason))
        {
            transitionProvider.AddUpperBoundHandler(CloseCollectionsFromScrollingInUpperView);
            OnViewOpened();
        }

        // Nobody asks about long scrolls through the collections yet.
        _scrollEvent?.Dispose();
        var minimum = _deviceTypeConfig.IsTablet ? MinimalItemsScrollInCategoryListOnTablet : MinimalItemsScrollInCategoryList;
        _scrollEvent = UsingObjectScope(() => new ScrollEvent(minimum, scrollRectInput, viewport, static _ => { }));
    }

    public override void OnClosed(TransitionReason reason)
    {
        if (IsTabChange(reason))
        {
            // At once: the next tab may need the same sheet in this frame.
            _stackedBackButton.RemoveAction(CloseCategory);
            _viewsAnimator.ShowBottomView(TransitionReason.ForceClose, callBottomViewEvents: false, callTopViewEvents: true, duration: 0);
            transitionProvider.RemoveUpperBoundHandler(CloseCollectionsFromScrollingInUpperView);
            transitionProvider.ClearListenerFromTopViewScroll();
        }

        base.OnClosed(reason);
        OnViewClosed();
        _scrollEvent?.Dispose();
        _scrollEvent = null;
    }

    public override void Reactivate(TransitionReason reason)
    {
        if (!IsCollectionOpen) return;

        ShowList(TransitionReason.ForceClose, customDuration: null);
        OnViewOpened();
    }

    private static bool IsTabChange(TransitionReason reason) => reason is TransitionReason.ChangedTab or TransitionReason.ForceChangeTabFromShortcut;

    private void CloseCollection(float? customDuration)
    {
        if (!IsCollectionOpen) return;

        _openedCollection.Clear();
        ShowList(TransitionReason.CloseCategory, customDuration);
        OnCollectionCloseAction.Invoke();
        OnViewOpened();
    }

    private void ShowList(TransitionReason reason, float? customDuration)
    {
        _artPreviewComponent.Close(ArtPreviewAnimationClip.PreviewWithoutArtMovement);
        // Whoever has closed the collection by hand stays here.
        if (_leadsBackToAnotherTab) _stackedBackButton.RemoveLastActionWithoutInvoking();
        else _stackedBackButton.RemoveAction(CloseCategory);
        _viewsAnimator.ShowBottomView(reason, callBottomViewEvents: true, callTopViewEvents: true, customDuration, waitFrame: true);
        Input.LetPressesWaitFor(OpenedCollectionPreviewComponentManager.GetOpenedCollectionViewport().Node, _image.Node);
    }

    private void CloseCollectionsFromScrollingInUpperView() => BeforeOpened(TransitionReason.TryingOpenThroughScrolling);
}

/// <summary>Ties a tab's list and the sheet of the opened collection to the animator that moves both.</summary>
public sealed class UICollectionsToOpenedCollectionTransitionProvider(
    UIMenuContentViewsAnimator viewsAnimator, Rectangle categoriesRT, Image categoriesAlphaBgCover, Group headerBarCanvasGroup, Rectangle openedCategoryRT,
    IUIOpenedCollectionScrollRectInput openedCategoryScroll) : OrvaneObject
{
    public UIMenuContentViewsAnimator InitAndGet(IScreen topView, IScreen bottomView)
    {
        var props = new AnimationProps(categoriesRT, openedCategoryRT);
        props.fadeInTopViewGraphics.Add(categoriesAlphaBgCover);
        props.fadeOutTopViewCanvasGroups.Add(headerBarCanvasGroup);
        viewsAnimator.Initialize(topView, bottomView, props);
        return viewsAnimator;
    }

    public void SetListenersToTopViewScroll(ICloseableFromAnimator listener) => openedCategoryScroll.InitListeners(viewsAnimator, listener);

    public void ClearListenerFromTopViewScroll() => openedCategoryScroll.InitListeners(null, null);

    /// <summary>Once, however often it is added.</summary>
    public void AddUpperBoundHandler(Action handler)
    {
        RemoveUpperBoundHandler(handler);
        openedCategoryScroll.OnUpperBoundExcessed += handler;
    }

    public void RemoveUpperBoundHandler(Action handler) => openedCategoryScroll.OnUpperBoundExcessed -= handler;
}
