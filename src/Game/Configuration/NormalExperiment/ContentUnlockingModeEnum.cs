namespace Orvane.Configuration;

public enum ContentUnlockingModeEnum
{
    SequentialWithCooldowns = 0,
    AllUnlocked = 1,
    UnlockAnyWithAd = 2,
    NoPadlocks = 3,
    RandomWithAds = 4,
}
