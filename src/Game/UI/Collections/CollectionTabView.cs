/*
 * Shows the library's tiles and joins the parts that scroll, filter and open them. Initialize
 * connects the controllers, and Spawn then fills the list and creates the tags view, which may
 * replace the tiles with those of a remembered tag. Opening, reactivating and closing are passed
 * on to the sub-controllers with one shared reason. The tags view saves and restores a scroll
 * position per tag, and does nothing of the kind when tags are disabled.
 */
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

public interface ICollectionTabView
{
    OrvaneEventSource<IPlayableContentCollection> OnCollectionOpen { get; set; }
    OrvaneEventSource OnCollectionClose { get; set; }

    void Initialize(float barHeight, ICollectionPreviewComponent collectionPreview, IArtPreviewComponent artPreview, IHeaderSubBar headerSubBar);
    void Spawn(List<IUnlockableContentCollection> collections);
    IUICollectionTile? GetCollectionTile(string collectionId);
    void OpenCollection(IPlayableContentCollection collection, bool showInstantly, bool skipBackButtonAction);

    /// <summary>Brings it into the middle, unless it is wholly in view.</summary>
    void FocusOnCollection(IPlayableContentCollection collection);

    void Open();
    void Reactivate();
    void Close();
}

public sealed class CollectionTabView : UIScreen, ICollectionTabView
{
    private const TransitionReason Reason = TransitionReason.ChangedTab;

    [Field] private UICollectionsContentSpawner contentSpawner = null!;
    [Field] private UIViewCollectionsController categoriesControl = null!;
    [Field] private UIViewScrollInputController scrollInputControl = null!;
    [Field] private UIViewInputBlockerController inputBlockerControl = null!;
    [Field] private TagsViewController tagsViewController = null!;
    [Field] private Node unusedTilesHolder = null!;
    [Field] private Rectangle contentView = null!;
    [Field] private Node emptyInfo = null!;

    /// <summary>
    /// Null until Spawn, although OnUpdate and the open handler may run earlier; hence their null
    /// checks.
    /// </summary>
    [AutoDispose] private CollectionTagsView? _tagsView;

    public OrvaneEventSource<IPlayableContentCollection> OnCollectionOpen { get; set; } = new();
    public OrvaneEventSource OnCollectionClose { get; set; } = new();

    public void Initialize(float barHeight, ICollectionPreviewComponent collectionPreview, IArtPreviewComponent artPreview, IHeaderSubBar headerSubBar)
    {
        // The tiles begin below both the header bar and the strip of tags.
        contentSpawner.Initialize(categoriesControl, barHeight + UICollectionsContentSpawner.TagsStripRoom);
        categoriesControl.Initialize(collectionPreview, headerSubBar, artPreview);
        categoriesControl.OnCollectionCloseAction += CreateHandler(OnCollectionClose);
        categoriesControl.OnCollectionOpenAction += CreateHandler<IPlayableContentCollection>(collection =>
        {
            OnCollectionOpen.Invoke(collection);
            _tagsView?.OnCollectionOpen(collection);
        });
    }

    public void Spawn(List<IUnlockableContentCollection> collections)
    {
        emptyInfo.SetActive(collections.Count == 0);
        contentSpawner.Show(collections, unusedTilesHolder);
        // Comes before the tags view, whose position for the shown tag is applied afterwards and
        // so prevails.
        scrollInputControl.Initialize("CategoriesViewScrollPosition");
        _tagsView = new(tagsViewController, categoriesControl, contentSpawner, unusedTilesHolder, contentView);
        _tagsView.SpawnTagsView();
        contentSpawner.OnOutgrown += CreateHandler(LayOutAnew);
    }

    /// <summary>
    /// Searches the tiles that are spawned now, so a collection outside the chosen tag gives null.
    /// </summary>
    public IUICollectionTile? GetCollectionTile(string collectionId) =>
        contentSpawner.SpawnedTiles.Find(tile => tile.PlayableContentCollection.Id == collectionId);

    public void OpenCollection(IPlayableContentCollection collection, bool showInstantly, bool skipBackButtonAction) =>
        categoriesControl.OpenCategory(collection, showInstantly, skipBackButtonAction);

    public void FocusOnCollection(IPlayableContentCollection collection)
    {
        // No fault: the chosen tag may leave it out.
        if (contentSpawner.SpawnedTiles.Find(tile => tile.PlayableContentCollection == collection) is not { } tile)
        {
            OVL.Warning("Cannot focus on collection " + collection.Id + " because it was not found");
            return;
        }

        var (place, seen) = (tile.Rectangle.WorldBounds, contentSpawner.Waterfall.ParentRectangle!.WorldBounds);
        // Scrolls if either edge is cut off: with 0 to 1000 in view, a tile from 900 to 1100 is
        // moved, one from 700 to 900 is not. The tile's place is taken in the spawner's space and
        // its Y negated to get a scroll position.
        if (place.YMin < seen.YMin || place.YMax > seen.YMax) categoriesControl.SetPosition(-contentSpawner.Node.FromWorld(tile.Position).Y);
    }

    public void Open()
    {
        // Each part hears BeforeOpened before any hears OnOpened, so none starts while another is
        // still unprepared.
        BeforeOpened(Reason);
        categoriesControl.BeforeOpened(Reason);
        scrollInputControl.BeforeOpened(Reason);
        inputBlockerControl.BeforeOpened(Reason);
        OnOpened(Reason);
        categoriesControl.OnOpened(Reason);
        scrollInputControl.OnOpened(Reason);
        inputBlockerControl.OnOpened(Reason);
    }

    public void Reactivate()
    {
        Reactivate(Reason);
        categoriesControl.Reactivate(Reason);
    }

    public void Close()
    {
        inputBlockerControl.BeforeClosed(Reason);
        OnClosed(Reason);
        categoriesControl.OnClosed(Reason);
        scrollInputControl.OnClosed(Reason);
    }

    protected override void OnUpdate() => _tagsView?.UpdateTagPosition();

    private void LayOutAnew()
    {
        contentSpawner.LayOutAnew();
        // The new layout changes the length of the content, so the scroll input is refreshed after
        // it.
        scrollInputControl.Refresh(Reason);
    }
}

/// <summary>Shows in the library's list the tag that is chosen in the strip, each where it was left.</summary>
public sealed class CollectionTagsView(
    TagsViewController tagsViewController, UIViewCollectionsController categoriesControl, UICollectionsContentSpawner contentSpawner, Node unusedTilesHolder,
    Rectangle contentView) : OrvaneObject
{
    [Inject] private readonly ICollectionTagsProvider _tagsProvider = null!;
    [Inject] private readonly ITagsPositionMemoryProvider _positionMemoryProvider = null!;

    /// <summary>
    /// Set by SpawnTagsView if tags are enabled, otherwise null; code that saves or applies a
    /// position must not run then.
    /// </summary>
    private ITagsPositionMemory _positionMemory = null!;
    private Tag _defaultTag;
    /// <summary>
    /// True while the default tag is shown. It stays false when tags are disabled, which also keeps
    /// UpdateTagPosition away from the missing memory.
    /// </summary>
    private bool _autoSave;

    // None until the player chooses one; the list shows all collections meanwhile.
    private Tag _currentTag;

    [LogEvent("CollectionsTab", "CollectionOpenedFromTag", ["collectionID", "tag"])]
    public OrvaneEventSource<string, string> OnCollectionOpenEvent { get; set; } = new();

    /// <summary>
    /// The tag under which positions are stored: the default one stands in until a choice is made
    /// or remembered.
    /// </summary>
    private Tag ShownTag => _currentTag == default ? _defaultTag : _currentTag;

    public void SpawnTagsView()
    {
        if (!_tagsProvider.IsTagsEnabled())
        {
            tagsViewController.Disable();
            // Gives the room of the disabled strip to the list.
            contentView.OffsetMax = contentView.OffsetMax with { Y = 0 };
            return;
        }

        (_positionMemory, _defaultTag) = (_positionMemoryProvider.GetTagsPositionMemory(TagsPositionType.Category), _tagsProvider.GetDefaultTag());
        var tags = _tagsProvider.GetAllTags();
        if (_positionMemory.GetLastTag() is { } last && tags.Contains(last)) _currentTag = last;
        tagsViewController.Init(tags, ShownTag);
        // The tiles of all collections are already spawned, so the default tag needs no second
        // filling.
        if (ShownTag != _defaultTag) RefreshTiles();
        ApplyPosition();
        // Connected last, so that nothing Init does can reach OnTagSelected; the first position is
        // applied above.
        tagsViewController.OnTagSelected += CreateHandler<Tag>(OnTagSelected);
    }

    /// <summary>Once a frame: the place among all collections outlasts a restart.</summary>
    public void UpdateTagPosition()
    {
        // Other tags are saved when the player leaves them or opens a collection from them.
        if (_autoSave) SavePosition();
    }

    public void OnCollectionOpen(IPlayableContentCollection collection)
    {
        if (!_tagsProvider.IsTagsEnabled()) return;

        // The menu may be left from here, and is to come back to this place.
        SavePosition();
        OnCollectionOpenEvent.Invoke(collection.Id, _currentTag.Name);
    }

    private void OnTagSelected(Tag tag)
    {
        // Saved while ShownTag is still the old tag; after the next line the position would go to
        // the new one.
        SavePosition();
        _currentTag = tag;
        RefreshTiles();
        ApplyPosition();
    }

    private void RefreshTiles() => contentSpawner.Show(_tagsProvider.GetCollectionsByTag(ShownTag), unusedTilesHolder);

    /// <summary>
    /// Pulled beyond an end, the list can give a value outside the range: 1.03 is stored as 1, and
    /// -0.02 as 0.
    /// </summary>
    private void SavePosition() => _positionMemory.SaveLastPosition(ShownTag, Math.Clamp(categoriesControl.GetViewPosition(), 0, 1));

    private void ApplyPosition()
    {
        // Decided anew at each change of tag, so that the saving in each frame follows the tag now
        // shown.
        _autoSave = ShownTag == _defaultTag;
        categoriesControl.SetNormalizedPosition(_positionMemory.GetPosition(ShownTag));
        _positionMemory.SaveLastTag(ShownTag);
    }
}
