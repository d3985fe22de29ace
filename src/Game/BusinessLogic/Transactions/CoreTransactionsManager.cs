/*
 * Writes progress and unlocks to the player's data and tells the rest of the game through events.
 * An unlock first finds the way that fits the art's lock, then reports the source, refreshes the
 * unlock state and announces the art. If no way fits, a failure event and a fatal log entry
 * follow, and the state is not refreshed.
 */
using Orvane.Content;

namespace Orvane.BusinessLogic;

public interface ICoreTransactionsEvents
{
    OrvaneEventSource<IPlayableContentItem> OnPlayableItemCompletionChanged { get; set; }
    OrvaneEventSource<IPlayableContentItem> OnPlayableItemUnlock { get; set; }
    OrvaneEventSource<IPlayableContentItem> OnDailyItemClaim { get; set; }

    /// <summary>With the source and the id of the art.</summary>
    [LogEvent("CoreTransactions", "Unlock", ["source", "artId"])]
    OrvaneEventSource<string, string> OnArtUnlockedFromSource { get; set; }

    /// <inheritdoc cref="OnArtUnlockedFromSource"/>
    [LogEvent("CoreTransactions", "FailedToUnlock", ["source", "artId"])]
    OrvaneEventSource<string, string> OnArtFailedToUnlockFromSource { get; set; }
}

/// <inheritdoc cref="ICoreTransactionsManager"/>
public class CoreTransactionsManager : OrvaneObject, ICoreTransactionsManager, ICoreTransactionsEvents
{
    [Inject] private readonly IPlayableItemProgressInfo _playableItemProgressInfo = null!;
    [Inject] private readonly IContentUnlockStateManager _contentUnlockStateManager = null!;
    [Inject] private readonly IDataModify _dataModify = null!;
    [Inject] private readonly IDailyChecker _dailyChecker = null!;

    public OrvaneEventSource<IPlayableContentItem> OnPlayableItemCompletionChanged { get; set; } = new();
    public OrvaneEventSource<IPlayableContentItem> OnPlayableItemUnlock { get; set; } = new();
    public OrvaneEventSource<IPlayableContentItem> OnDailyItemClaim { get; set; } = new();
    public OrvaneEventSource<string, string> OnArtUnlockedFromSource { get; set; } = new();
    public OrvaneEventSource<string, string> OnArtFailedToUnlockFromSource { get; set; } = new();

    public void ChangePlayableItemCompletion(IPlayableContentItem item, float normalizedProgress)
    {
        // Written before the event, so that listeners who read the progress find the new value.
        // ContentReset comes through here as well, with 0.
        _dataModify.SetProgress(item, normalizedProgress);
        OnPlayableItemCompletionChanged.Invoke(item);
    }

    public void UnlockPlayableContentItem(IPlayableContentItem item, string source)
    {
        if (TryUnlock(item))
        {
            OnArtUnlockedFromSource.Invoke(source, item.Id);
            // Comes before OnPlayableItemUnlock, so that its listeners see the refreshed state.
            // Listeners of OnArtUnlockedFromSource run before the refresh.
            _contentUnlockStateManager.RefreshArt(item);
            OnPlayableItemUnlock.Invoke(item);
            return;
        }

        OnArtFailedToUnlockFromSource.Invoke(source, item.Id);
        OVL.Fatal($"Unlock attempt failed for item: {item.Id} for collection {item.Collection.Id}");
    }

    public void UpdateLastOpenTime(IPlayableContentItem item, DateTime utcTime) => _playableItemProgressInfo.UpdateLastOpenTime(item, utcTime);

    /// <summary>
    /// Tries the ways in a fixed order: ad, daily, Facebook. The first that fits decides, and false
    /// means that nothing was changed.
    /// </summary>
    private bool TryUnlock(IPlayableContentItem item)
    {
        var lockType = _contentUnlockStateManager.GetArtUnlockState(item.Id).LockType;
        // The ad lock goes first, so an art with this lock in a daily collection is unlocked by ad
        // and raises no OnDailyItemClaim.
        if (lockType == ArtLockType.LockedByAd)
        {
            _dataModify.UnlockByAd(item);
            OVL.Info($"LockedByAd art: {item.Id} - unlocked");
            return true;
        }

        // Decided by the collection and not by the lock type, so an art of a daily collection is
        // claimed here whatever other lock it has.
        if (_dailyChecker.IsDaily(item.Collection))
        {
            _dataModify.Claim(item);
            // Raised inside the attempt, so it comes before the source report, the refresh and
            // OnPlayableItemUnlock.
            OnDailyItemClaim.Invoke(item);
            OVL.Info($"Locked by Daily art: {item.Id} - claimed (unlocked)");
            return true;
        }

        if (lockType != ArtLockType.FacebookLocked) return false;

        using var claimer = CreateUseCase<IClaimFacebookArt>();
        // The Facebook art can be claimed once; a further attempt counts as failed and leads to
        // the fatal log entry in the caller.
        if (claimer.IsClaimed) return false;

        claimer.Claim();
        OVL.Info($"Locked by Facebook art: {item.Id} - claimed (unlocked)");
        return true;
    }
}
