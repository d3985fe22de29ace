using Orvane.Content;
using Orvane.Services;

namespace Orvane.BusinessLogic;

public enum UnlockingArtResult
{
    /// <summary>The video ended without its reward.</summary>
    Failed = 0,

    Success = 1,
    NotLockedByAd = 2,
    AdNotReady = 3,
}

/// <summary>Opens an art for a rewarded video.</summary>
public interface IUnlockArtLockedByAd : IDisposable
{
    Task<UnlockingArtResult> UnlockWithRewardedAd(IPlayableContentItem playableContentItem, RewardedVideoAppContext context);
}

/// <inheritdoc cref="IUnlockArtLockedByAd"/>
[AutoRegisterUseCase]
public class UnlockArtLockedByAd : OrvaneUseCase, IUnlockArtLockedByAd
{
    [Inject] private readonly ICoreTransactionsManager _coreTransactionsManager = null!;
    [Inject] private readonly IRewardedVideoDisplay _rewardedVideoDisplay = null!;

    public async Task<UnlockingArtResult> UnlockWithRewardedAd(IPlayableContentItem playableContentItem, RewardedVideoAppContext context)
    {
        if (playableContentItem is null) throw new ArgumentException($"{nameof(IPlayableContentItem)} is null");
        if (playableContentItem.GetLockType() != ArtLockType.LockedByAd) return UnlockingArtResult.NotLockedByAd;
        if (!_rewardedVideoDisplay.IsRewardedVideoReady()) return UnlockingArtResult.AdNotReady;

        var closed = new AsyncTrigger<bool>();
        _rewardedVideoDisplay.ShowRewardedVideo(context, 0, closed.Invoke);
        if (!await Async.WaitFor(closed)) return UnlockingArtResult.Failed;

        _coreTransactionsManager.UnlockPlayableContentItem(playableContentItem, "UnlockWithAd");
        return UnlockingArtResult.Success;
    }
}
