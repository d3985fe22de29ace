namespace Orvane.Services;

/// <summary>A rewarded video as one call. The reward is the caller's to grant.</summary>
public interface IShowRewardedVideoAdUseCase : IDisposable
{
    bool CanShowRewarded();

    /// <summary>True when the player has watched the video to its end.</summary>
    Task<bool> ShowRewarded(RewardedVideoAppContext videoAppContext, float waitTimeForAd);
}

/// <inheritdoc cref="IShowRewardedVideoAdUseCase"/>
[AutoRegisterUseCase]
public sealed class ShowRewardedVideoAdVideoAdUseCase : OrvaneUseCase, IShowRewardedVideoAdUseCase
{
    [Inject] private readonly IRewardedVideoDisplay display = null!;

    public bool CanShowRewarded() => display.IsRewardedVideoReady();

    public async Task<bool> ShowRewarded(RewardedVideoAppContext videoAppContext, float waitTimeForAd)
    {
        if (!CanShowRewarded()) return false;

        bool? wasFullyWatched = null;
        display.ShowRewardedVideo(videoAppContext, waitTimeForAd, watched => wasFullyWatched = watched);
        await Async.WaitUntil(() => wasFullyWatched.HasValue);
        return wasFullyWatched == true;
    }
}
