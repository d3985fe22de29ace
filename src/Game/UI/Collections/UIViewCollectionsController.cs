using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Gameplays;

namespace Orvane.UI;

public interface ICollectionOpener
{
    void OpenCategory(IPlayableContentCollection collection);
    void CloseCategory();
}

/// <summary>Opens the collections of one tab above its list, and keeps the back key in step.</summary>
public sealed class UIViewCollectionsController : OrvaneSceneObject, ICollectionOpener
{
    [Field] private UIMenuContentViewsAnimator viewsAnimator = null!;
    [Field] private Rectangle categoriesRT = null!;
    [Field] private Group categoriesGroup = null!;
    [Inject] private readonly IOpenedCollectionPersistence _openedCollection = null!;
    [Inject] private readonly StackedBackButton _stackedBackButton = null!;

    private ICollectionPreviewComponent _collectionPreviewComponent = null!;
    private IArtPreviewComponent _artPreviewComponent = null!;

    public OrvaneEventSource<IPlayableContentCollection> OnCollectionOpenAction { get; set; } = new();

    /// <summary>From the request to open it to the request to close it.</summary>
    public IPlayableContentCollection? OpenedCollection { get; private set; }

    public void Initialize(IScreen view, ICollectionPreviewComponent collectionPreview, IHeaderSubBar headerSubView, IArtPreviewComponent artPreviewComponent)
    {
        (_collectionPreviewComponent, _artPreviewComponent) = (collectionPreview, artPreviewComponent);
        var props = new AnimationProps(categoriesRT, collectionPreview.GetOpenedCollectionViewport());
        props.fadeOutTopViewCanvasGroups.AddRange([categoriesGroup, headerSubView.GetCanvasGroupToHide()]);
        viewsAnimator.Initialize(collectionPreview.GetScrollView(), view, props);
    }

    public void OpenCategory(IPlayableContentCollection collection) => OpenCategory(collection, showInstantly: false, skipBackButtonAction: false);

    public void OpenCategory(IPlayableContentCollection collection, bool showInstantly, bool skipBackButtonAction)
    {
        if (OpenedCollection is not null) return;

        OpenedCollection = collection;
        _collectionPreviewComponent.Display(collection, restorePosition: showInstantly, viewsAnimator, this);
        viewsAnimator.ShowTopView(TransitionReason.OpenCollection, showInstantly, callBottomViewEvents: false, callTopViewEvents: true, waitFrame: !showInstantly);
        if (!skipBackButtonAction) _stackedBackButton.AddAction(CloseCategory);
        _openedCollection.SetCollection(collection);
        OnCollectionOpenAction.Invoke(collection);
    }

    public void CloseCategory()
    {
        if (OpenedCollection is null) return;

        _openedCollection.Clear();
        _artPreviewComponent.Close(ArtPreviewAnimationClip.PreviewWithoutArtMovement);
        Close(TransitionReason.CloseCategory, duration: null);
    }

    /// <summary>At once: the tab goes, and its animations with it.</summary>
    public void CloseWithTab() => Close(TransitionReason.ForceClose, duration: 0);

    private void Close(TransitionReason reason, float? duration)
    {
        OpenedCollection = null;
        _stackedBackButton.RemoveAction(CloseCategory);
        viewsAnimator.ShowBottomView(reason, callBottomViewEvents: false, callTopViewEvents: true, duration);
    }
}
