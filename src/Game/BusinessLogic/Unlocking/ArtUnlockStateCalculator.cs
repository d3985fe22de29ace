using Orvane.Content;
using Orvane.Services;

namespace Orvane.BusinessLogic;

/// <summary>The rule for daily arts: today's waits for its claim, later ones wait for their day, earlier ones are open.</summary>
public class ArtUnlockStateCalculator
{
    public ArtUnlockState GetDailyArtUnlockState(IPlayableItemInfo art, IDataAccess dataAccess, IValidDateTimeProvider validDateTime)
    {
        var today = validDateTime.LastValidLocalDateTime;
        var lockType = dataAccess.GetArtProgress(art.Id, art.CollectionInfo.Id) is { WasClaimed: true } ? ArtLockType.Unlocked
            : art.IsDailyForToday(today) ? ArtLockType.DailyToClaim
            : art.IsDailyForFuture(today) ? ArtLockType.LockedByClaim
            : ArtLockType.Unlocked;
        return new ArtUnlockState(art.Id, lockType, DateTimeMethods.DateYear2100, isBought: false, isGiven: false);
    }
}
