namespace Orvane.Services;

/// <summary>An invitation to a sister game, as the backend has sent it.</summary>
public class CrossPromoOffer
{
    public OfferType OfferType { get; set; }
    public required ApplicationInfoDto ApplicationInfo { get; set; }
    public Dictionary<string, string> RequiredFields { get; set; } = [];
}

public interface ICrossPromoOfferProvider
{
    /// <summary>No value for a place that the backend has not named.</summary>
    Optional<List<CrossPromoOffer>> GetOffers(PlacementType placement);

    OrvaneEventSource OnOfferInitialized { get; set; }
    bool OffersInitialized { get; }
}

/// <summary>What a tap on an offer does: it opens the sister game, or its page in the store.</summary>
public interface IMultiAppFlowSelector : IDisposable
{
    Task RunFlow(CrossPromoOffer offer);
}
