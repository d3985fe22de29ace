namespace Orvane.Configuration;

/// <summary>Prices in coins and the pace of unlocking.</summary>
public interface ISKUEconomy
{
    bool DoesSupportExpLeveling { get; }
    bool UseHalfDailyLoginRewards { get; }
    ContentUnlockingScheme ContentUnlockingScheme { get; }
    bool UnlockAllContentDuringFTUE { get; }
    int NumberOfCollectionsUnlockedOnStart { get; }
    int CollectionsUnlockedPerLevel { get; }
    int Tier2CountriesExpMultiplier { get; }
    int CollectionPrice { get; }
    int CollectionItemPrice { get; }
    bool IsMultiMetaGameEnabled { get; }
    bool IsGameplayExpAnimationAvailable { get; }
    int MultiMetaGameSecondsPerOneExp { get; }
}
