using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Configuration;

/// <summary>Which offers of sibling applications may stand in which place.</summary>
public sealed class AvailableCrossPromoOffersDB : DataAsset
{
    [Field] private List<PlacementsOffersPair> offers = [];

    /// <exception cref="ArgumentException">A place is listed twice.</exception>
    public IReadOnlyDictionary<PlacementType, IReadOnlyList<OfferType>> AvailableOffers =>
        offers.ToDictionary(pair => pair.PlacementType, pair => pair.OfferList);
}

public sealed class PlacementsOffersPair
{
    [Field] public PlacementType PlacementType { get; private set; }
    [Field] public IReadOnlyList<OfferType> OfferList { get; private set; } = [];
}
