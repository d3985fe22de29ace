using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;

namespace Orvane.UI;

public interface IDailyTabView
{
    void Initialize(
        IArtPreviewComponent artPreviewComponent, float barHeight, ICollectionPreviewComponent openedCollectionPreviewComponent, IHeaderSubBar headerSubBar);

    void Spawn(List<IPlayableContentItem> arts, List<IPlayableContentCollection> collections, bool spawnDownloadTile);
    void Open();
    void Reactivate();

    /// <summary>To the top, wherever the list was the last time.</summary>
    void ScrollToNewest();

    void Close();
    void OpenCollection(IPlayableContentCollection collection, bool showInstantly, bool skipBackButtonAction);
    void OpenArt(IPlayableContentItem art, bool showInstant);
}

public sealed class DailyTabView : UIScreen, IDailyTabView
{
    private const TransitionReason Reason = TransitionReason.ChangedTab;

    [Field] private UIDailiesContentSpawner dailiesContentSpawner = null!;
    [Field] private UIViewCollectionsController categoriesControl = null!;
    [Field] private UIViewScrollInputController scrollInputControl = null!;
    [Field] private UIViewInputBlockerController inputBlockerControl = null!;
    [Field] private UIMorePaintingsBelowIndicatorController morePaintingsBelowIndicatorController = null!;

    private readonly UIDailiesViewArtsController _artsControl = new();
    private List<IPlayableContentItem> _arts = [];
    private List<IPlayableContentCollection> _collections = [];
    private bool _spawnDownloadTile;

    public void Initialize(
        IArtPreviewComponent artPreviewComponent, float barHeight, ICollectionPreviewComponent openedCollectionPreviewComponent, IHeaderSubBar headerSubBar)
    {
        dailiesContentSpawner.Initialize(categoriesControl, artPreviewComponent, _artsControl, barHeight);
        dailiesContentSpawner.OnOutgrown += CreateHandler(LayOutAnew);
        categoriesControl.Initialize(openedCollectionPreviewComponent, headerSubBar, artPreviewComponent);
        _artsControl.Initialize(artPreviewComponent, dailiesContentSpawner);
        scrollInputControl.Initialize("DailiesViewScrollPosition");
        categoriesControl.OnCollectionCloseAction += CreateHandler(scrollInputControl.ResetScrollPosition);
    }

    public void Spawn(List<IPlayableContentItem> arts, List<IPlayableContentCollection> collections, bool spawnDownloadTile)
    {
        (_arts, _collections, _spawnDownloadTile) = (arts, collections, spawnDownloadTile);
        dailiesContentSpawner.Spawn(arts, collections, spawnDownloadTile);
        if (arts.Count == 0) return;

        arts[0].OnChanged += CreateHandler<IPlayableContentItem>(FitLargeTile);
        FitLargeTile(arts[0]);
    }

    public void Open()
    {
        BeforeOpened(Reason);
        FillSlots();
        categoriesControl.BeforeOpened(Reason);
        scrollInputControl.BeforeOpened(Reason);
        inputBlockerControl.BeforeOpened(Reason);

        OnOpened(Reason);
        _artsControl.OnOpened(Reason);
        categoriesControl.OnOpened(Reason);
        scrollInputControl.OnOpened(Reason);
        inputBlockerControl.OnOpened(Reason);
        morePaintingsBelowIndicatorController.OnOpened(dailiesContentSpawner.SpawnedArts);
    }

    public void Reactivate()
    {
        // The page first: an art of an open collection fades with it, and does not fly back.
        categoriesControl.Reactivate(Reason);
        _artsControl.Reactivate(Reason);
    }

    public void ScrollToNewest() => scrollInputControl.ResetScrollPosition();

    public void Close()
    {
        scrollInputControl.BeforeClosed(Reason);
        inputBlockerControl.BeforeClosed(Reason);
        OnClosed(Reason);
        _artsControl.OnClosed(Reason);
        categoriesControl.OnClosed(Reason);
        scrollInputControl.OnClosed(Reason);
    }

    public void OpenCollection(IPlayableContentCollection collection, bool showInstantly, bool skipBackButtonAction) =>
        categoriesControl.OpenCategory(collection, showInstantly, skipBackButtonAction);

    public void OpenArt(IPlayableContentItem art, bool showInstant) => _artsControl.OpenArt(art, showInstant);

    private void FillSlots()
    {
        _artsControl.Display(_arts, _spawnDownloadTile, ArtViewType.DailyMix);
        foreach (var slot in dailiesContentSpawner.SpawnedArts) slot.OnBeforeViewOpened();
    }

    private void LayOutAnew()
    {
        dailiesContentSpawner.Spawn(_arts, _collections, _spawnDownloadTile);
        if (_arts.Count > 0) FitLargeTile(_arts[0]);
        FillSlots();
        scrollInputControl.Refresh(Reason);
    }

    private void FitLargeTile(IPlayableContentItem newest) => dailiesContentSpawner.FitLargeTile(newest.GetLockType() == ArtLockType.DailyToClaim);
}

public sealed class UIDailiesViewArtsController : UIViewArtsController
{
    public void Display(List<IPlayableContentItem> arts, bool wasDownloadTileSpawned, ArtViewType artViewType) =>
        Display(new DailiesArtsOrderInLayoutProvider().GetNewOrder(arts, arts.Count, ListPadding.PictureColumns, wasDownloadTileSpawned), artViewType);
}
