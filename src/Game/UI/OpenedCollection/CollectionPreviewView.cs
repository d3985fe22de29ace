using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface ICollectionPreviewView : IScreen, IOpenable
{
    void Initialize(IArtPreviewComponent artPreview);
    void OpenCollection(IPlayableContentCollection collection);

    /// <summary>The slot of the art, with the list where the player left it.</summary>
    IUIArtTileManager? OpenArt(IPlayableContentItem artInfo, IPlayableContentCollection collection);

    void RestoreScrollPosition();
    IUIOpenedCollectionScrollRectInput GetScrollRect();

    /// <summary>What slides.</summary>
    Rectangle GetOpenedCollectionViewport();

    Node GetTransform();

    /// <summary>The place in the head for a coupon.</summary>
    Node GetHederSection();

    void SetSectionSpace(float height);
}

/// <summary>An opened collection: its name, what it is about, how far the player is, and its arts.</summary>
public sealed class CollectionPreviewView : UIScreen, ICollectionPreviewView
{
    private const string ScrollKeyPrefix = "OpenedCategoryViewScrollPosition";
    private const int MinimalItemsScrolled = 1;

    [Field] private UIOpenedCollectionViewSpawner spawner = null!;
    [Field] private UIOpenedCollectionScrollRectInput scrollInput = null!;
    [Field] private Rectangle viewport = null!;
    [Field] private Group group = null!;

    [AutoDispose] private ScrollEvent? _scrollEvent;
    private IPlayableContentCollection _collection = null!;
    private float _sectionSpace;
    private bool _isAtRest = true;
    private bool _isWanted;

    public void Initialize(IArtPreviewComponent artPreview)
    {
        spawner.Initialize(this, artPreview);
        Node.SetActive(false);
        Screen.Changed += FitScreen;
    }

    /// <summary>Also while it slides in, and no more while it slides out: a tab that is left meanwhile keeps what the player meant.</summary>
    public override bool IsOpened() => _isWanted;

    public void OpenCollection(IPlayableContentCollection collection) => _collection = collection;

    public IUIArtTileManager? OpenArt(IPlayableContentItem artInfo, IPlayableContentCollection collection)
    {
        OpenCollection(collection);
        RestoreScrollPosition();
        return spawner.GetArtTile(artInfo);
    }

    public void RestoreScrollPosition() => InitializeScroll(restore: true);

    public IUIOpenedCollectionScrollRectInput GetScrollRect() => scrollInput;

    public Rectangle GetOpenedCollectionViewport() => Rectangle;

    public Node GetTransform() => Node;

    public Node GetHederSection() => spawner.GetHederSection();

    public void SetSectionSpace(float height) => spawner.ChangeDynamicSectionSize(_sectionSpace = height);

    public void OnCloseButton() => scrollInput.Close(customDuration: null);

    public override void BeforeOpened(TransitionReason reason)
    {
        if (!_isAtRest) return;

        (_isAtRest, _isWanted) = (false, true);
        base.BeforeOpened(reason);
        BlockInput(true);
        spawner.DisplayCollection(_collection, _sectionSpace);
        InitializeScroll(restore: reason == TransitionReason.ChangedTab);
        spawner.BeforeOpened();
    }

    public override void OnOpened(TransitionReason reason)
    {
        base.OnOpened(reason);
        spawner.OnOpened();
        DropScrollEvent();
        _scrollEvent = UsingObjectScope(() => new ScrollEvent(MinimalItemsScrolled, scrollInput, viewport, ReportScroll));
        _isAtRest = true;
        BlockInput(false);
    }

    // It ends an opening that is under way.
    public override void BeforeClosed(TransitionReason reason)
    {
        (_isAtRest, _isWanted) = (true, false);
        BlockInput(true);
    }

    public override void OnClosed(TransitionReason reason)
    {
        base.OnClosed(reason);
        spawner.OnClosed();
        DropScrollEvent();
        _isAtRest = true;
        BlockInput(false);
    }

    protected override void OnDestroyed()
    {
        Screen.Changed -= FitScreen;
        base.OnDestroyed();
    }

    private void FitScreen()
    {
        if (!_isWanted) return;

        spawner.DisplayCollection(_collection, _sectionSpace);
        spawner.BeforeOpened();
        spawner.OnOpened();
        RestoreScrollPosition();
    }

    // While the sheet moves, a click is not meant for what happens to pass below the pointer.
    private void BlockInput(bool isBlocked)
    {
        scrollInput.BlockInput(isBlocked);
        group.IsInteractable = !isBlocked;
    }

    private void InitializeScroll(bool restore) =>
        scrollInput.Initialize(horizontalEnabled: true, verticalEnabled: true, $"{ScrollKeyPrefix}_categoryID_{_collection.Id}", restore);

    private void ReportScroll(List<IViewportVisibilityNotificationReceiver> scrolled)
    {
        if (_collection.Items.ElementAtOrDefault(scrolled.Count - 1) is { } last)
            BrowseRelatedActions.Category.ScrollInsideGallery.LogEvent(_collection.Id, last.Id, scrolled.Count);
        DropScrollEvent();
    }

    private void DropScrollEvent()
    {
        _scrollEvent?.Dispose();
        _scrollEvent = null;
    }
}
