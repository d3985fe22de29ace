using Orvane.Content;
using Orvane.Services;

namespace Orvane.BusinessLogic;

/// <summary>Each art has the lock that the makers gave it, until the player has opened it.</summary>
public class UnlockedWithCoinsAndAdsStrategy : OrvaneObject, ICalculateUnlockState
{
    [Inject] private readonly IDataAccess _dataAccess = null!;
    [Inject] private readonly IValidDateTimeProvider _validDateTime = null!;
    private readonly ArtUnlockStateCalculator dailyRule = new();

    public ArtUnlockState GetArtUnlockState(IPlayableItemInfo art)
    {
        if (art.CollectionInfo.IsDaily()) return dailyRule.GetDailyArtUnlockState(art, _dataAccess, _validDateTime);

        var progress = _dataAccess.GetArtProgress(art.Id, art.CollectionInfo.Id);
        var isOpen = art.CollectionInfo.IsHidden() || progress is { WasAcquired: true } or { WasUnlockedByAd: true };
        var lockType = isOpen ? ArtLockType.Unlocked : GetMakersLock(art.GetLockType());
        return new ArtUnlockState(art.Id, lockType, DateTimeMethods.OldDate, progress is { WasBought: true }, isGiven: false);
    }

    public List<ArtUnlockState> GetCollectionUnlockStates(ICollectionInfo collection) => [.. collection.Arts.Select(GetArtUnlockState)];

    private ArtLockType GetMakersLock(ArtLockedType lockedType)
    {
        switch (lockedType)
        {
            case ArtLockedType.Unlocked: return ArtLockType.Unlocked;
            case ArtLockedType.LockedByAd: return ArtLockType.LockedByAd;
            case ArtLockedType.CoinLocked: return ArtLockType.LockedByCoin;
            default:
                OVL.Fatal("Unexpected lock type: " + lockedType);
                return ArtLockType.LockedByAd;
        }
    }
}
