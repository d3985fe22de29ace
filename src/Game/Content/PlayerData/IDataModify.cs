namespace Orvane.Content;

/// <summary>Changes the player's record. Saving follows by itself.</summary>
public interface IDataModify
{
    void Buy(IPlayableContentItem item);
    void Claim(IPlayableContentItem item);
    void SetNextArtUnlockTime(IPlayableContentItem item, DateTime utcTime);
    void Give(IPlayableContentItem item);
    void Give(IPlayableContentCollection collection);

    /// <param name="progress">From 0 to 1; with 1 the art also counts as finished for ever.</param>
    void SetProgress(IPlayableContentItem item, float progress);

    void UnlockByAd(IPlayableContentItem item);
    void DiscardCooldown(IPlayableContentCollection collection);
    void SetFinishTimeInMillis(IPlayableContentItem item, double millis);
    void Buy(IPlayableContentCollection collection);
    void AddLevel(int amount);
    void SetExp(int amount);
    void SetCountryTier(int tier);
    void SetEconomy(int economy);
    void UsedSocialInvitation();
    void UnlockFacebookArt();

    /// <param name="amount">Coins; below 0 when they are spent.</param>
    /// <param name="guid">A new one unless it is given.</param>
    void AddPremiumCurrencyTransaction(int amount, string? guid = null);

    void SetLevel(int level);
    void SetExperimentVariation(int variation);
    void SetWasFinished(IPlayableContentItem item, bool wasFinished);
    void UnlockByLevel(IPlayableContentCollection collection);
    void ChangeUnlockOrder(IPlayableContentCollection collection, int order);

    /// <summary>Is saved with the next other change only.</summary>
    void ChangeUnlockTime(IPlayableContentCollection collection, DateTime utcTime);

    /// <summary>Stamps the collection with the time and order of its unlocking.</summary>
    void SelectUnlockInfo(IPlayableContentCollection collection);
}
