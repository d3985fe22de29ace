namespace Orvane.Content;

/// <summary>Reads the player's record.</summary>
public interface IDataAccess
{
    OrvaneEventSource OnChanged { get; set; }
    int PlayerLevel { get; }
    int PlayerExp { get; }
    bool WasFacebookPictureGranted { get; }
    string UserID { get; }
    bool HasUsedSocialInvitation { get; }
    int ExperimentVariation { get; }
    CountryTierData UserCountryTier { get; }

    /// <summary>What the player's coins are the sum of.</summary>
    List<PremiumCurrencyTransaction> GetPremiumCurrencyTransactions();

    /// <summary>Mind the name: true when there is <em>no</em> such transaction.</summary>
    bool TransactionExist(string guid);

    /// <summary>Whether the date below is one that a server has confirmed.</summary>
    bool HasFirstValidDateTimeDownloaded { get; }

    DateTime FirstValidDateTimeDownloaded { get; }

    /// <summary>None for a collection that the player has not touched. A merge replaces the object: keep none.</summary>
    ICollectionProgress? GetCollectionProgress(string collectionId);

    /// <inheritdoc cref="GetCollectionProgress"/>
    IPlayableItemProgress? GetArtProgress(string artId, string collectionId);
}

/// <param name="Tier">0 until it is known.</param>
public sealed record CountryTierData(int Tier, int EconomyVersion);

public sealed record PremiumCurrencyTransaction(int Amount);
