namespace Orvane.Services;

/// <summary>An invitation to a sister game, as the backend has sent it.</summary>
public class CrossPromoOffer
{
    public OfferType OfferType { get; set; }
    public required ApplicationInfoDto ApplicationInfo { get; set; }
    public Dictionary<string, string> RequiredFields { get; set; } = [];
}
