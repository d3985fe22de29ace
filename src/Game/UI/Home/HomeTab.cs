using Orvane.Engine;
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
        if (_crossPromoOfferProvider.OffersInitialized) SpawnMultiAppOffers();
        else _crossPromoOfferProvider.OnOfferInitialized += CreateHandler(SpawnMultiAppOffers);
    }

    public void Display()
    {
        foreach (var offer in _offers.Concat(_spawnResult?.SpawnedOffers ?? [])) Async.Run(offer.Refresh);
    }

    private void SpawnMultiAppOffers() => _spawnResult ??= UsingObjectScope(() => _multiAppOfferSpawner.SpawnMultiAppOffers(_scrollRectContent));
}
