/*
 * Presents an opened collection on a sheet that is spawned once and refilled for each collection.
 * The component passes calls on to the view, so Spawn has to come before the rest. The view fills
 * header, progress, coupon and art list, and moves the list down whenever the header's height
 * changes. The scroll input turns a pull beyond the top into movement of the whole sheet, and asks
 * the opener to close it when the pull is long or fast enough.
 */
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Framework;

namespace Orvane.UI;

public interface ICollectionPreviewComponent : IDisposable
{
    void Spawn(Node parent, IArtPreviewComponent artPreview);

    /// <param name="collection">What to show when the screen opens.</param>
    /// <param name="restorePosition">Where the player was in it, and not at the top.</param>
    /// <param name="viewsAnimator">Moves the screen when it is pulled down.</param>
    /// <param name="opener">Is asked to close it.</param>
    void Display(IPlayableContentCollection collection, bool restorePosition, UIMenuContentViewsAnimator viewsAnimator, ICollectionOpener opener);

    void OpenArt(IPlayableContentItem art);
    Rectangle GetOpenedCollectionViewport();
    IScreen GetScrollView();
}

/// <summary>The one sheet on which every tab shows an opened collection.</summary>
[AutoRegisterComponent]
public sealed class CollectionPreviewComponent : OrvaneComponent, ICollectionPreviewComponent
{
    private CollectionPreviewView _view = null!;

    public void Spawn(Node parent, IArtPreviewComponent artPreview)
    {
        _view = GetDependency<IViewProvider>().Get<CollectionPreviewView>(parent, TabPrefabDefinition.Load().uiOpenedCollectionViewPrefab)!;
        _view.Initialize(artPreview);
    }

    public void Display(IPlayableContentCollection collection, bool restorePosition, UIMenuContentViewsAnimator viewsAnimator, ICollectionOpener opener)
    {
        OVL.SetLogCustomKey("Last_Opened_Category", collection.Id);
        _view.OpenCollection(collection, restorePosition, viewsAnimator, opener);
    }

    public void OpenArt(IPlayableContentItem art) => _view.OpenArt(art);

    public Rectangle GetOpenedCollectionViewport() => _view.Rectangle;

    public IScreen GetScrollView() => _view;
}

/// <summary>An opened collection: its name, what it is about, how far the player is, and its arts.</summary>
public sealed class CollectionPreviewView : UIScreen
{
    [Field] private TileList list = null!;
    [Field] private UIOpenedCollectionScrollRectInput scrollInput = null!;
    [Field] private Group group = null!;
    [Field] private Rectangle header = null!;
    [Field] private LocalisedLabel titleTextLoc = null!;
    [Field] private LocalisedLabel descTextLoc = null!;
    [Field] private Text progressText = null!;
    [Field] private Rectangle progressFill = null!;
    [Field] private UICollectionContextMenuBuilder categoryContextMenuBuilder = null!;
    [Field] private CollectionCouponHolder coupon = null!;

    private IPlayableContentCollection? collection;
    private ICollectionOpener opener = null!;
    /// <summary>
    /// Reset by OpenCollection, so that scrolling is reported at most once per opening.
    /// </summary>
    private bool wasScrollReported;

    [LogEvent("BrowseRelatedActions", "Category", "Closed", ["galleryID"])]
    public OrvaneEventSource<string> OnCategoryClosed { get; set; } = new();

    /// <summary>Collections of ten and of twelve show two of their arts large.</summary>
    public static bool IsBig(int index, int count) => count is 10 or 12 && (index == 2 || index == count - 3);

    public void Initialize(IArtPreviewComponent artPreview)
    {
        // The tiles here are arts, not collections, so the list needs no opener.
        list.Initialize(artPreview, collectionOpener: null);
        scrollInput.MovementStopped.AddListener(ReportScroll);
        Node.SetActive(false);
    }

    /// <summary>
    /// Refills the reused view. The fields are set first, because the progress and scroll handlers
    /// read the collection from them.
    /// </summary>
    public void OpenCollection(IPlayableContentCollection shown, bool restorePosition, UIMenuContentViewsAnimator viewsAnimator, ICollectionOpener collectionOpener)
    {
        (collection, opener, wasScrollReported) = (shown, collectionOpener, false);
        Node.SetActive(true);
        scrollInput.InitListeners(viewsAnimator, opener);
        LocalizationHelper.SetCollectionTitleTerm(titleTextLoc, shown);
        var description = LocalizationTermsHelper.GetCollectionDescriptionTerm(shown.Id);
        // Daily collections go without a description, as do those whose term is missing.
        descTextLoc.Node.SetActive(!shown.IsDaily() && Terms.Has(description));
        if (descTextLoc.Node.IsActiveSelf) descTextLoc.Term = description;
        categoryContextMenuBuilder.Initialize(shown);
        // Drops the handlers made for the collection shown before, which would otherwise pile up
        // with each opening. It has to stay ahead of the two joins below.
        ReleaseAllHandlers();
        shown.OnChanged.Join(CreateHandler(RefreshProgress));
        RefreshProgress();

        coupon.Display(shown);
        coupon.OnHeightChanged.Join(CreateHandler(MakeRoomForHeader));
        // Called directly as well, since a height change during Display came before the handler
        // was joined, and a collection without a coupon may report none.
        MakeRoomForHeader();
        var arts = shown.Items.ToList();
        // The count decides which tiles are large: of 10 arts those at index 2 and 7, of 12 those
        // at 2 and 9, of any other number none.
        list.Show(arts.Select((art, index) => TileEntry.Of(art, IsBig(index, arts.Count))));
        // The key holds the collection's id, so each collection has a position of its own.
        list.RememberPosition($"OpenedCategoryViewScrollPosition_categoryID_{shown.Id}", restorePosition);
    }

    public void OpenArt(IPlayableContentItem art) => list.OpenArt(art, instant: true);

    public void OnCloseButton() => opener.CloseCategory();

    // While the sheet moves, a click is not meant for what happens to pass below the pointer.
    public override void BeforeOpened(TransitionReason reason) => group.IsInteractable = false;

    public override void BeforeClosed(TransitionReason reason) => group.IsInteractable = false;

    public override void OnOpened(TransitionReason reason)
    {
        base.OnOpened(reason);
        group.IsInteractable = true;
    }

    public override void OnClosed(TransitionReason reason)
    {
        // An inactive sheet has nothing to release, and must not log a closing.
        if (!Node.IsActiveSelf) return;

        list.ArtPreview.CloseInstant();
        list.ReleaseAll();
        base.OnClosed(reason);
        // Leaving by another way, such as a change of tab, is not logged as closing the category.
        if (reason == TransitionReason.CloseCategory) OnCategoryClosed.Invoke(collection!.Id);
    }

    private void MakeRoomForHeader()
    {
        // The rebuild makes header.Height current; without it the list could be placed by the
        // height from before the texts or the coupon changed.
        Layouts.Rebuild(header);
        list.MoveTop(header.Height);
    }

    private void RefreshProgress()
    {
        var (finished, all) = (collection!.Items.ThatAreFinished().Count(), collection.Items.Count());
        progressText.Content = $"{finished}/{all}";
        progressFill.Node.SetActive(finished > 0);
        // 3 of 12 fills a quarter of the bar. Math.Max keeps an empty collection from dividing by
        // zero: it shows 0/0 and no fill.
        progressFill.AnchorMax = new((float)finished / Math.Max(1, all), 1);
    }

    private void ReportScroll()
    {
        // PassedCount is turned into an index: after 4 passed arts the last is at index 3. With
        // none passed the index is -1, which gives null, and the report waits for a later stop.
        if (wasScrollReported || scrollInput.Offset <= 0 || collection!.Items.ElementAtOrDefault(list.PassedCount - 1) is not { } last) return;

        wasScrollReported = true;
        BrowseRelatedActions.Category.ScrollInsideGallery.LogEvent(collection.Id, last.Id, list.PassedCount);
    }
}

/// <summary>Pulled down beyond its top, the whole sheet follows the finger a little, and closes when the pull goes on.</summary>
public sealed class UIOpenedCollectionScrollRectInput : UIScrollRectInput
{
    private const float CLOSE_HEIGHT_PERCENTAGE = 0.925f;
    private const float SENSITIVITY = 0.16f;
    private const float MIN_THROW_SPEED = 2000;

    private UIMenuContentViewsAnimator viewsAnimator = null!;
    private ICollectionOpener opener = null!;
    /// <summary>
    /// How far the list was scrolled when the drag began. That much of a pull just brings the list
    /// back to its top and does not move the sheet.
    /// </summary>
    private float startOffset;
    private float speed;
    private bool wasPulled;

    public void InitListeners(UIMenuContentViewsAnimator animator, ICollectionOpener collectionOpener) => (viewsAnimator, opener) = (animator, collectionOpener);

    public override void OnDragBegin(Press press)
    {
        // A drag that begins while the sheet is animated is not started, so that finger and
        // animation do not both move it.
        if (viewsAnimator.GetAnimDirection() != AnimDirection.Stop) return;

        base.OnDragBegin(press);
        (startOffset, wasPulled) = (Offset, false);
    }

    public override void OnDrag(Press press)
    {
        if (!IsDragging) return;

        base.OnDrag(press);
        // Negative while the finger moves down; OnDragEnd uses the value of the last move.
        speed = press.Delta.Y / GameTime.UnscaledDelta;
        // The part of the closing distance that is covered. On a sheet 2000 high that distance is
        // 320, so a pull of 160 from the top gives 0.5; begun at an offset of 100, the same pull
        // gives 60 / 320.
        var share = Math.Max(0, -press.TotalDelta.Y - startOffset) / (Rectangle.Height * SENSITIVITY);
        // Plain scrolling ends here. Once the sheet has been pulled, a share of 0 still goes on,
        // so that it can follow the finger all the way back.
        if (share == 0 && !wasPulled) return;

        wasPulled = true;
        // Holds the list at its top while the sheet moves in its place.
        if (share > 0) Offset = 0;
        viewsAnimator.SetDefaultValues();
        // Moves fast at first and then ever less: a share of 0.5 gives 0.75, which on a height of
        // 2000 shifts the sheet by 0.75 * 2000 * 0.075 = 112.5 of at most 150.
        var damped = 1 - MathF.Pow(1 - Math.Min(share, 1), 2);
        viewsAnimator.ApplyPhaseClosestToTargetOffset(damped * Rectangle.Height * (1 - CLOSE_HEIGHT_PERCENTAGE), AnimDirection.Forward);
        if (share <= 1) return;

        // Past the full distance the sheet closes without waiting for release. The base method is
        // called because the override would also choose between closing and sliding back.
        base.OnDragEnd(press);
        opener.CloseCategory();
    }

    public override void OnDragEnd(Press press)
    {
        if (!IsDragging) return;

        base.OnDragEnd(press);
        if (!wasPulled) return;

        // A throw closes the sheet if the drag began at the top: -40 in 0.016 seconds is a speed
        // of -2500, beyond the limit. Otherwise the sheet slides back in half the usual time,
        // without view events, as nothing was opened or closed.
        if (startOffset <= 0 && speed < -MIN_THROW_SPEED) opener.CloseCategory();
        else viewsAnimator.ShowTopView(TransitionReason.EndDragInCategory, callBottomViewEvents: false, callTopViewEvents: false, viewsAnimator.DefaultDuration / 2);
    }
}
