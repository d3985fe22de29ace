using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.UI;

public interface IHomeTabComponent : ITabComponent;

/// <summary>What this game and its sisters offer today.</summary>
[AutoRegisterComponent]
public sealed class HomeTabComponent() : TabComponent<IHomeTabView>(TabType.Home), IHomeTabComponent
{
    protected override ITabController CreateController(IHomeTabView view) => CreateController<IHomeTabController>(view);
}

public interface IHomeTabController : ITabController<IHomeTabView>;

[AutoRegisterController]
public sealed class HomeTabController : TabController<IHomeTabView>, IHomeTabController
{
    public override void ReactivateTab(Intent? intent)
    {
        View.Reactivate();
        OpenTab(intent);
    }

    protected override void InitializeView() => View.Initialize();

    protected override void Open(Intent? intent)
    {
        Header.Hide();
        View.Open();
    }

    protected override void Close() => View.Close();
}

public interface IHomeTabView
{
    void Initialize();
    void Open();
    void Reactivate();
    void Close();
}

public sealed class HomeTabView : UIScreen, IHomeTabView
{
    [Field, AutoDispose] private ContentController phoneContentController = null!;

    public new void Initialize() => phoneContentController.Initialize();

    public void Open()
    {
        BeforeOpened(TransitionReason.ChangedTab);
        phoneContentController.Display();
        OnOpened(TransitionReason.ChangedTab);
    }

    public void Reactivate() { }

    public void Close() => OnClosed(TransitionReason.ChangedTab);
}

/// <summary>Fills the home tab with offers. Those of the sister games may come later.</summary>
public sealed class ContentController : OrvaneSceneObject
{
    private const int MostColumns = 3;

    /// <summary>Two columns may be that much smaller, rather than one stand alone between two empty sides.</summary>
    private const float SmallestScale = 0.8f;

    [Field] private Node _scrollRectContent = null!;
    [Field] private Node _offerSectionTitle = null!;
    [Inject] private readonly ICrossPromoOfferProvider _crossPromoOfferProvider = null!;
    [Inject] private readonly IMultiAppOfferSpawner _multiAppOfferSpawner = null!;

    [AutoDispose] private List<ISpawnedOffer> _offers = [];
    [AutoDispose] private SpawnResult? _spawnResult;
    private OfferWithArtView? _ownPicture;

    public new void Initialize()
    {
        base.Initialize();
        _offers = UsingObjectScope(() => _multiAppOfferSpawner.SpawnCurrentAppOffers(_scrollRectContent));
        _offerSectionTitle.MoveToFirst();
        _ownPicture = _scrollRectContent.GetInChildren<OfferWithArtView>();
        FitScreen();
        Engine.Screen.Changed += FitScreen;
        if (_crossPromoOfferProvider.OffersInitialized) SpawnMultiAppOffers();
        else _crossPromoOfferProvider.OnOfferInitialized += CreateHandler(SpawnMultiAppOffers);
    }

    public void Display()
    {
        foreach (var offer in _offers.Concat(_spawnResult?.SpawnedOffers ?? [])) Async.Run(offer.Refresh);
    }

    protected override void OnDestroyed()
    {
        Engine.Screen.Changed -= FitScreen;
        base.OnDestroyed();
    }

    /// <summary>The title begins where the tiles do. Where three fit side by side, today's own picture is as tall as two.</summary>
    private void FitScreen()
    {
        var grid = _scrollRectContent.Get<GridGroup>()!;
        var (tile, padding) = (grid.CellSize + grid.Spacing, grid.Padding);
        var width = Engine.Screen.Width;
        var columns = Math.Clamp((int)((width - 2 * padding.Right + grid.Spacing.X) / tile.X), 1, MostColumns);
        var scale = Math.Min(1, (width - 2 * ListPadding.Side) / (2 * tile.X - grid.Spacing.X));
        if (scale < SmallestScale) scale = 1;
        else if (columns == 1) columns = 2;
        _scrollRectContent.LocalScale = new(scale, scale, 1);
        _scrollRectContent.Rectangle!.SizeDelta = _scrollRectContent.Rectangle.SizeDelta with { X = width / scale - width };
        _offerSectionTitle.Rectangle!.SetWidth(columns * tile.X - grid.Spacing.X);
        var isTall = columns == MostColumns && _ownPicture != null;
        grid.Columns = isTall ? columns - 1 : columns;
        grid.Padding = padding with { Left = padding.Right + (isTall ? tile.X : 0) };
        if (_ownPicture == null) return;

        _ownPicture.Node.Get<LayoutElement>()!.IsIgnored = isTall;
        if (!isTall) return;

        var card = _ownPicture.Rectangle;
        (card.AnchorMin, card.AnchorMax, card.Pivot) = (new(0.5f, 1), new(0.5f, 1), new(0.5f, 1));
        (card.AnchoredPosition, card.SizeDelta) = (new(-tile.X, -padding.Top), new(grid.CellSize.X, 2 * tile.Y - grid.Spacing.Y));
    }

    private void SpawnMultiAppOffers() => _spawnResult ??= UsingObjectScope(() => _multiAppOfferSpawner.SpawnMultiAppOffers(_scrollRectContent));
}
