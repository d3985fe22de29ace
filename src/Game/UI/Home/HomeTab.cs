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
    [Field] private Node _scrollRectContent = null!;
    [Field] private Node _offerSectionTitle = null!;
    [Inject] private readonly ICrossPromoOfferProvider _crossPromoOfferProvider = null!;
    [Inject] private readonly IMultiAppOfferSpawner _multiAppOfferSpawner = null!;

    [AutoDispose] private List<ISpawnedOffer> _offers = [];
    [AutoDispose] private SpawnResult? _spawnResult;

    public new void Initialize()
    {
        base.Initialize();
        _offers = UsingObjectScope(() => _multiAppOfferSpawner.SpawnCurrentAppOffers(_scrollRectContent));
        _offerSectionTitle.MoveToFirst();
        if (Engine.Screen.IsWide) FillWidth(_scrollRectContent.Get<GridGroup>()!);
        if (_crossPromoOfferProvider.OffersInitialized) SpawnMultiAppOffers();
        else _crossPromoOfferProvider.OnOfferInitialized += CreateHandler(SpawnMultiAppOffers);
    }

    public void Display()
    {
        foreach (var offer in _offers.Concat(_spawnResult?.SpawnedOffers ?? [])) Async.Run(offer.Refresh);
    }

    /// <summary>The title is as wide as the cards below it. Where three stand side by side, today's own picture is as large as two.</summary>
    private void FillWidth(GridGroup grid)
    {
        var (cell, padding) = (grid.CellSize + grid.Spacing, grid.Padding);
        var columns = Math.Max(1, (int)((Engine.Screen.Width - padding.Left - padding.Right + grid.Spacing.X) / cell.X));
        var width = columns * cell.X - grid.Spacing.X;
        _offerSectionTitle.Rectangle!.SetWidth(width);
        if (columns < 3 || _scrollRectContent.Find("OfferWithArt") is not { } own) return;

        var side = (Engine.Screen.Width - width) / 2;
        grid.Padding = padding with { Left = side + cell.X, Right = side };
        own.Get<LayoutElement>()!.IsIgnored = true;
        var card = own.Rectangle!;
        (card.AnchorMin, card.AnchorMax, card.Pivot) = (new(0, 1), new(0, 1), new(0, 1));
        (card.AnchoredPosition, card.SizeDelta) = (new(side, -padding.Top), new(grid.CellSize.X, 2 * cell.Y - grid.Spacing.Y));
        foreach (var name in (string[])["Loading", "Loaded"])
        {
            var sheet = own.Find("Inside/Top/" + name)!.Rectangle!;
            (sheet.AnchorMin, sheet.AnchorMax, sheet.AnchoredPosition, sheet.SizeDelta) = (new(0.5f), new(0.5f), new(0, -90), new(768));
        }

        var text = own.Find("Inside/Top/Description")!;
        text.Rectangle!.Inset(new(60, 36, 60, 840));
        text.Get<Text>()!.MaximumLines = 2;
        var light = own.Find("Inside/Top/Light")!;
        (light.Rectangle!.AnchoredPosition, light.LocalScale) = (new(-60, -120), new(1.9f));
    }

    private void SpawnMultiAppOffers() => _spawnResult ??= UsingObjectScope(() => _multiAppOfferSpawner.SpawnMultiAppOffers(_scrollRectContent));
}
