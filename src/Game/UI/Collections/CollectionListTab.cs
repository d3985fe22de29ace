/*
 * Base for tabs that list collections and open them on a shared sheet. The constructor wires the
 * view's list and collections controller to the previews; Close stores what was open, and Open
 * brings it back or follows an intent instead. Derived controllers supply the collections through
 * Content.
 */
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;

namespace Orvane.UI;

/// <summary>A tab whose list holds collections.</summary>
public abstract class CollectionListTabView : UIScreen
{
    [Field] public TileList List { get; private set; } = null!;
    [Field] public UIViewCollectionsController Collections { get; private set; } = null!;
}

/// <summary>Opens in a tab what it is asked to, or else what was open when the player left it.</summary>
public abstract class CollectionListTabController : TabController
{
    [Inject] private readonly IOpenedCollectionPersistence _openedCollection = null!;

    private readonly CollectionListTabView _view;
    private IPlayableContentCollection? _storedCollection;

    protected CollectionListTabController(CollectionListTabView view) : base(view)
    {
        _view = view;
        view.List.Initialize(ArtPreview, view.Collections);
        view.Collections.Initialize(view, CollectionPreview, HeaderSubBar, ArtPreview);
    }

    protected abstract IUnlockableContentCollections Content { get; }

    protected override void Open(Intent? intent)
    {
        Header.Show();
        _openedCollection.Clear();
        // An intent replaces the stored state entirely: if its ids match nothing, both values are
        // null and just the list is shown.
        var (collection, art) = intent is null
            ? (_storedCollection, StoredArt)
            : (Content.Collections.FirstOrDefault(candidate => candidate.Id == intent.GetElement(Intent.OpenCategory)),
                Content.AllItems.FirstOrDefault(candidate => candidate.Id == intent.GetElement(Intent.OpenArt)));
        if (collection is not null)
        {
            // A miss is logged and no more; the collection still opens.
            if (!_view.List.TryFocusOn(collection)) OVL.Warning($"Cannot focus on collection {collection.Id} because it was not found");
            _view.Collections.OpenCategory(collection, showInstantly: true, intent?.GetElement(Intent.SkipBackButtonAction) == "true");
            // With a collection the art opens from the sheet, without one from the tab's own list.
            if (art is not null) CollectionPreview.OpenArt(art);
        }
        else if (art is not null) _view.List.OpenArt(art, instant: true);
    }

    protected override void Reactivate()
    {
        if (_view.Collections.OpenedCollection is not null) _view.Collections.CloseCategory();
        else base.Reactivate();
    }

    protected override void Close()
    {
        // Read before the controller closes, while the opened collection is still known.
        _storedCollection = _view.Collections.OpenedCollection;
        _view.Collections.CloseWithTab();
        Header.Hide();
    }
}
