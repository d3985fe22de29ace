namespace Orvane.BusinessLogic;

/// <summary>Why an art cannot be opened. The numbers are compared and reported; 1 to 3 are no longer given.</summary>
public enum ArtLockType
{
    Unlocked = 0,
    Cooldown = 1,
    FreemiumLocked = 2,
    PremiumLocked = 3,
    FacebookLocked = 4,
    LockedByAd = 5,

    /// <summary>Today's art, waiting to be claimed.</summary>
    DailyToClaim = 6,

    /// <summary>The art of a day to come.</summary>
    LockedByClaim = 7,

    LockedByCoin = 8,
}

/// <summary>Whether the player can open an art. A change makes a new state.</summary>
public class ArtUnlockState(string id, ArtLockType lockType, DateTime cooldownEndTime, bool isBought, bool isGiven)
{
    public string ID { get; } = id;
    public ArtLockType LockType { get; } = lockType;
    public DateTime CooldownEndTime { get; } = cooldownEndTime;
    public bool IsBought { get; } = isBought;
    public bool IsGiven { get; } = isGiven;
    public bool IsAcquired => IsBought || IsGiven;
}

/// <summary>Whether the player can open a collection. A change makes a new state.</summary>
public class CollectionUnlockState(bool isLocked, bool isHidden, int requiredLevel, bool isPremiumCollection = false)
{
    public bool IsUnlocked => !isLocked;
    public bool IsHidden => isHidden;

    /// <summary>The player level that opens it.</summary>
    public int RequiredLevel { get; } = requiredLevel;

    public bool IsPremiumCollection { get; } = isPremiumCollection;
}
