using Orvane.Configuration;
using Orvane.Content;
using Orvane.Services;

namespace Orvane.BusinessLogic;

/// <summary>Collections are what is locked: their arts are open, all but the one that a like opens.</summary>
public class UnlockedWithPremiumCoinsAndAdsStrategy : OrvaneObject, ICalculateUnlockState
{
    [Inject] private readonly IDataAccess _dataAccess = null!;
    [Inject] private readonly IValidDateTimeProvider _validDateTime = null!;
    [AutoDispose] private readonly ArtLockTypeCalculator lockTypes = new();
    private readonly ArtUnlockStateCalculator dailyRule = new();

    public ArtUnlockState GetArtUnlockState(IPlayableItemInfo art) => art.CollectionInfo.IsDaily()
        ? dailyRule.GetDailyArtUnlockState(art, _dataAccess, _validDateTime)
        : CreateState(art, GetSingleArtLockType(art));

    public List<ArtUnlockState> GetCollectionUnlockStates(ICollectionInfo collection) => collection.IsDaily()
        ? [.. collection.Arts.Select(GetArtUnlockState)]
        : [.. collection.Arts.Select(art => CreateState(art, lockTypes.GetArtLockType(art)))];

    private ArtLockType GetSingleArtLockType(IPlayableItemInfo art)
    {
        // For the claim that a look at a finished Facebook art makes.
        foreach (var earlier in art.CollectionInfo.GetArtsBefore(art)) lockTypes.GetArtLockType(earlier);
        return lockTypes.GetArtLockType(art);
    }

    private ArtUnlockState CreateState(IPlayableItemInfo art, ArtLockType lockType)
    {
        var progress = _dataAccess.GetArtProgress(art.Id, art.CollectionInfo.Id);
        return new ArtUnlockState(art.Id, lockType, DateTimeMethods.OldDate, progress is { WasBought: true }, progress is { WasGiven: true });
    }
}

/// <summary>The lock of one art that is no daily one. A finished Facebook art is claimed by being looked at.</summary>
public class ArtLockTypeCalculator : OrvaneObject
{
    [Inject] private readonly IDataAccess _dataAccess = null!;
    private readonly bool isAllContentUnlocked = DBs.BuildSettingsDB.ContentSettings.AllContentUnlocked;

    public ArtLockType GetArtLockType(IPlayableItemInfo art)
    {
        if (isAllContentUnlocked || !art.IsForFacebookLike()) return ArtLockType.Unlocked;

        var progress = _dataAccess.GetArtProgress(art.Id, art.CollectionInfo.Id);
        if (progress is { WasAcquired: true }) return ArtLockType.Unlocked;

        using var claimer = CreateUseCase<IClaimFacebookArt>();
        if (!claimer.IsClaimed && progress is { IsFinished: true }) claimer.Claim();
        return claimer.IsClaimed ? ArtLockType.Unlocked : ArtLockType.FacebookLocked;
    }
}
