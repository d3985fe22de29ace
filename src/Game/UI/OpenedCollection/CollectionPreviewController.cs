using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

public interface ICollectionPreviewController : IScreen, IOpenable, IParentingController, IDisposable
{
    IPlayableContentCollection? OpenedCollection { get; }

    /// <summary>With its id; not when it closes with its tab.</summary>
    OrvaneEventSource<string> OnCategoryClosed { get; set; }

    void Initialize(ICollectionPreviewView view, IArtPreviewComponent artPreview);
    IUIOpenedCollectionScrollRectInput GetScrollRect();
    Rectangle GetOpenedCollectionViewport();
    void RestoreScrollPosition();
    void OpenArt(IPlayableContentItem art);
    void Display(IPlayableContentCollection collection, ICollectionLinkSectionComponent linkSection);
}

[AutoRegisterController]
public sealed class CollectionPreviewController : OrvaneController, ICollectionPreviewController
{
    private ICollectionPreviewView _view = null!;
    private IArtPreviewComponent _artPreview = null!;

    [LogEvent("BrowseRelatedActions", "Category", "Closed", ["galleryID"])]
    public OrvaneEventSource<string> OnCategoryClosed { get; set; } = new();

    public IPlayableContentCollection? OpenedCollection { get; private set; }

    public void Initialize(ICollectionPreviewView view, IArtPreviewComponent artPreview) => (_view, _artPreview) = (view, artPreview);

    public void Display(IPlayableContentCollection collection, ICollectionLinkSectionComponent linkSection)
    {
        OVL.SetLogCustomKey("Last_Opened_Category", collection.Id);
        linkSection.Controller.Dock(this);
        _view.SetSectionSpace(linkSection.Controller.Height);
        ReleaseAllHandlers();
        linkSection.Controller.OnHeightChanged.Join(CreateHandler<float>(_view.SetSectionSpace));
        _view.OpenCollection(OpenedCollection = collection);
    }

    public void OpenArt(IPlayableContentItem art)
    {
        if (_view.OpenArt(art, art.Collection)?.ArtTile is { } tile) _artPreview.Display(tile, art, art.Collection, instant: true);
    }

    public bool IsOpened() => _view.IsOpened();

    public void RestoreScrollPosition() => _view.RestoreScrollPosition();

    public IUIOpenedCollectionScrollRectInput GetScrollRect() => _view.GetScrollRect();

    public Rectangle GetOpenedCollectionViewport() => _view.GetOpenedCollectionViewport();

    public Node GetParent() => _view.GetHederSection();

    public Node? SpawnActionChild(Func<Node, Node> spawnAction) => null;

    public void BeforeOpened(TransitionReason reason) => _view.BeforeOpened(reason);

    public void OnOpened(TransitionReason reason) => _view.OnOpened(reason);

    public void BeforeClosed(TransitionReason reason) => _view.BeforeClosed(reason);

    public void Reactivate(TransitionReason reason) => _view.Reactivate(reason);

    public void OnClosed(TransitionReason reason)
    {
        _view.OnClosed(reason);
        _artPreview.CloseInstant();
        if (reason == TransitionReason.CloseCategory && OpenedCollection is not null) OnCategoryClosed.Invoke(OpenedCollection.Id);
    }
}
