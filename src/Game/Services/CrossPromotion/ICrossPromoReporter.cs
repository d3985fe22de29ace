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

/// <summary>Tells the backend what the player has done here, for the offers of the sister games. Nobody waits for it.</summary>
public interface ICrossPromoDataReporter
{
    void SendDailyClaim(string dailyID, DateTime releaseDate);
    void SendAppStarted();
    void SendMarowenRewardClaimed(int rewardCoinsAmount, int rewardExpAmount, string rewardCategoryIdToClaim, DateTime nextRewardDate);
}
