using Orvane.MultiMetaGame;

namespace Orvane.Services;

public interface ICrossPromoOfferProvider
{
    /// <summary>No value for a place that the backend has not named.</summary>
    Optional<List<CrossPromoOffer>> GetOffers(PlacementType placement);

    /// <summary>For the first offers, and whenever others have taken their place.</summary>
    OrvaneEventSource OnOfferInitialized { get; set; }

    bool OffersInitialized { get; }
}

/// <summary>Keeps the offers of the sister games: those of the last run at once, fresh ones at the start and whenever the player comes back.</summary>
[AutoRegister(AutoStart.Enable)]
public sealed class CrossPromotion : OrvaneObject, ICrossPromoOfferProvider
{
    [Inject] private readonly CrossPromoConfig config;
    [Inject] private readonly IApplicationEvents applicationEvents = null!;
    [Inject] private readonly ICrossPromoOfferCache cache = null!;
    private Dictionary<PlacementType, List<CrossPromoOffer>> offers = [];
    private string takenAnswer = "";

    public CrossPromotion()
    {
        if (!config.IsCrossPromoEnabled) return;

        if (cache.Load().TryGetValue(out var answer)) Take(answer);
        applicationEvents.OnApplicationFocused += CreateHandler(RefreshOffers);
        // A new level of the journey brings gifts in all of them.
        GetDependency<IMultiMetaGame>().OnEventFinished += CreateHandler(RefreshOffers);
        RefreshOffers();
    }

    public OrvaneEventSource OnOfferInitialized { get; set; } = new();
    public bool OffersInitialized => takenAnswer.Length > 0;

    public Optional<List<CrossPromoOffer>> GetOffers(PlacementType placement) => new(offers.GetValueOrDefault(placement));

    public async Task RefreshOfferForPlacement(PlacementType placement)
    {
        using var downloader = CreateDownloader();
        var download = await Async.WaitFor(downloader.DownloadOffer(placement));
        if (download.TryGetValue(out var answer) && Parse(answer).TryGetValue(placement, out var fresh)) offers[placement] = fresh;
    }

    private void RefreshOffers() => Async.Run(RefreshOffersAsync, allowMultipleInvocations: true);

    private async Task RefreshOffersAsync()
    {
        using var downloader = CreateDownloader();
        var download = await Async.WaitFor(downloader.DownloadOffers(Enum.GetValues<PlacementType>()));
        if (!download.TryGetValue(out var answer)) return;

        cache.Save(answer);
        Take(answer);
    }

    // A download may outlast the scene in which it began.
    private ICrossPromoOfferDownloader CreateDownloader() => UsingObjectScope(CreateUseCase<ICrossPromoOfferDownloader>);

    private void Take(string answer)
    {
        var fresh = Parse(answer);
        if (fresh.Values.All(list => list.Count == 0)) return;

        offers = fresh;
        if (answer == takenAnswer) return;

        takenAnswer = answer;
        OnOfferInitialized.Invoke();
    }

    private Dictionary<PlacementType, List<CrossPromoOffer>> Parse(string answer)
    {
        using var parser = CreateUseCase<ICrossPromoResponseParser>();
        return parser.Parse(answer);
    }
}
