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

/// <inheritdoc cref="ISKUEconomy"/>
public sealed class SKUEconomy : ISKUEconomy
{
    public SKUEconomy(IGameplayTypeProvider gameplayTypeProvider)
    {
        switch (gameplayTypeProvider.GameplayType)
        {
            case GameplayType.Coloring:
                MultiMetaGameSecondsPerOneExp = 20;
                break;

            case GameplayType.Jigsaw:
                UseHalfDailyLoginRewards = true;
                MultiMetaGameSecondsPerOneExp = 28;
                break;

            case GameplayType.BlockJigsaw:
                ContentUnlockingScheme = ContentUnlockingScheme.PremiumCoinsAndRandomAds;
                NumberOfCollectionsUnlockedOnStart = 2;
                CollectionsUnlockedPerLevel = 2;
                Tier2CountriesExpMultiplier = 1;
                CollectionPrice = 100;
                CollectionItemPrice = 20;
                MultiMetaGameSecondsPerOneExp = 20;
                break;

            case GameplayType.DiamondPainting or GameplayType.CrossStitch:
                CollectionPrice = 900;
                CollectionItemPrice = 150;
                IsGameplayExpAnimationAvailable = false;
                MultiMetaGameSecondsPerOneExp = 30;
                break;
        }
    }

    public bool DoesSupportExpLeveling => true;
    public bool UseHalfDailyLoginRewards { get; }
    public ContentUnlockingScheme ContentUnlockingScheme { get; } = ContentUnlockingScheme.PremiumCoinsAndAds;
    public bool UnlockAllContentDuringFTUE => false;
    public int NumberOfCollectionsUnlockedOnStart { get; }
    public int CollectionsUnlockedPerLevel { get; } = 1;
    public int Tier2CountriesExpMultiplier { get; } = 2;
    public int CollectionPrice { get; } = 300;
    public int CollectionItemPrice { get; } = 50;
    public bool IsMultiMetaGameEnabled { get; private set; } = true;
    public bool IsGameplayExpAnimationAvailable { get; } = true;
    public int MultiMetaGameSecondsPerOneExp { get; }

    public void ApplyMinimalSKUDisables() => IsMultiMetaGameEnabled = false;
}
