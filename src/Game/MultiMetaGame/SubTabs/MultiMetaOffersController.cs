using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.MultiMetaGame;

public interface IMultiMetaOffersController
{
    void SpawnOffers();
}

public interface IMultiMetaOfferController
{
    Task DisplayOffer(CrossPromoOffer offer);
}

/// <summary>The row of tiles that tell what waits in the other games.</summary>
public sealed class MultiMetaOffersController(MultiMetaOffersView view) : OrvaneController, IMultiMetaOffersController
{
    private const PlacementType Placement = PlacementType.MarowenTab;

    [Inject] private readonly ICrossPromoOfferProvider _crossPromoOfferProvider = null!;
    [Inject] private readonly ICrossPromoReporter _crossPromoReporter = null!;
    [AutoDispose] private readonly List<MultiMetaOfferController> _createdOffers = [];
    private readonly Template _multiMetaOfferView = Assets.Need<Template>("Prefabs/MultiMetaOfferView");
    private readonly MultiMetaOffersView _multiMetaOffersView = view;
    private List<CrossPromoOffer> _offers = [];

    public void SpawnOffers()
    {
        CleanOffers();
        _offers = _crossPromoOfferProvider.GetOffers(Placement).GetValueOrDefault([]);
        _multiMetaOffersView.AllRewardsClaimedView.SetActive(_offers.Count == 0);
        if (_offers.Count == 0) _crossPromoReporter.ReportNoOffersDisplayed(Placement.ToString());
        Async.Run(BuildTiles);
    }

    /// <summary>Also stops a row that is still being built.</summary>
    public void CleanOffers()
    {
        Async.CancelAll();
        foreach (var tile in _createdOffers) tile.Dispose();
        _createdOffers.Clear();
    }

    private async Task BuildTiles()
    {
        foreach (var offer in _offers)
        {
            var tile = UsingObjectScope(() => new MultiMetaOfferController(_multiMetaOfferView.Instantiate<MultiMetaOfferView>(_multiMetaOffersView.SpawnPoint)));
            _createdOffers.Add(tile);
            await Async.WaitFor(tile.DisplayOffer(offer));
            _crossPromoReporter.ReportOfferDisplayed(offer.OfferType.ToString(), Placement.ToString());
        }
    }
}

/// <summary>One tile: a reward to claim in another game, or lotuses for trying it.</summary>
public sealed class MultiMetaOfferController : OrvaneController, IMultiMetaOfferController
{
    [Inject] private readonly IDataDownload _dataDownload = null!;
    [AutoDispose] private readonly IMultiMetaOfferView _view;
    [AutoDispose] private readonly IMultiAppFlowSelector _multiAppFlowSelector;
    [AutoDispose] private readonly IDownloadTextureUseCase _downloadTextureUseCase;

    public MultiMetaOfferController(IMultiMetaOfferView view) =>
        (_view, _multiAppFlowSelector, _downloadTextureUseCase) = (view, CreateUseCase<IMultiAppFlowSelector>(), CreateUseCase<IDownloadTextureUseCase>());

    public async Task DisplayOffer(CrossPromoOffer offer)
    {
        if (ShowRewards(offer) is not { } buttonTerm)
        {
            _view.Deactivate();
            return;
        }

        var app = offer.ApplicationInfo;
        _view.SetAppName(app.ApplicationName, app.ShortName);
        _view.SetButtonPlacement(buttonTerm);
        _view.OnActionButtonClicked += CreateAsyncHandler(() => _multiAppFlowSelector.RunFlow(offer));
        _view.SetIcon(await Async.WaitFor(_downloadTextureUseCase.DownloadTexture(app.IconUrl ?? "", _dataDownload, Async.CancellationToken)));
    }

    /// <returns>The term of the button; none when the offer cannot be shown.</returns>
    private string? ShowRewards(CrossPromoOffer offer)
    {
        using var factory = new OfferFactory();
        switch (offer.OfferType)
        {
            case OfferType.InstallBonusSmallTile: return SpawnInstallBonusSmallTile(factory.CreateInstallBonusSmallTileOffer(offer));
            case OfferType.BonusClaimSmallTile: return SpawnBonusClaimSmallTileOffer(factory.CreateBonusClaimSmallTileOffer(offer));
            default:
                OVL.Error("Offer type is not supported", nameof(DisplayOffer));
                return null;
        }
    }

    private string? SpawnInstallBonusSmallTile(InstallBonusSmallTileOffer? offer)
    {
        if (offer is not null) _view.SetLotusAmount(offer.LotusAmountToClaim);
        return offer?.ActionButtonTerm;
    }

    private string? SpawnBonusClaimSmallTileOffer(BonusClaimSmallTileOffer? offer)
    {
        if (offer is null) return null;

        _view.SetCoinsAmount(offer.CoinsAmountToClaim);
        _view.SetExpAmount(offer.ExpAmountToClaim);
        _view.EnableGalleryIcon(offer.IsGalleryToClaim);
        if (offer is { IsGalleryToClaim: false, CoinsAmountToClaim: 0, ExpAmountToClaim: 0 }) _view.ShowUnknowReward();
        return offer.ActionButtonTerm;
    }
}
