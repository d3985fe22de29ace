using Orvane.Engine;
using Orvane.Framework;

namespace Orvane.UI;

/// <summary>What this game and its sisters offer today.</summary>
[AutoRegisterComponent]
public sealed class HomeTabComponent() : TabComponent<HomeTabView>(TabType.Home), IHomeTabComponent
{
    protected override ITabController CreateController(HomeTabView view) => new HomeTabController(view);
}

public sealed class HomeTabController : TabController
{
    private readonly HomeTabView _view;

    public HomeTabController(HomeTabView view) : base(view)
    {
        _view = view;
        view.Content.Initialize();
    }

    protected override void Open(Intent? intent) => Reactivate();

    protected override void Reactivate()
    {
        Header.Hide();
        _view.Content.Display();
    }

    protected override void Close() { }
}

public sealed class HomeTabView : UIScreen
{
    [Field] public ContentController Content { get; private set; } = null!;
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
        if (_crossPromoOfferProvider.OffersInitialized) SpawnMultiAppOffers();
        else _crossPromoOfferProvider.OnOfferInitialized += CreateHandler(SpawnMultiAppOffers);
    }

    public void Display()
    {
        foreach (var offer in _offers.Concat(_spawnResult?.SpawnedOffers ?? [])) Async.Run(offer.Refresh);
    }

    private void SpawnMultiAppOffers() => _spawnResult ??= UsingObjectScope(() => _multiAppOfferSpawner.SpawnMultiAppOffers(_scrollRectContent));
}
