namespace Orvane.Services;

/// <summary>Tells analytics what became of offers.</summary>
public interface ICrossPromoReporter
{
    void ReportOfferDisplayed(string offerType, string placement);
    void ReportNoOffersDisplayed(string placement);
    void ReportSkipped(string reason, string artId, string artSource);
    void ReportArtUserAction(string actionType, string artId, string artSource);
    void ReportOfferUserAction(string offerType);
}
