namespace Orvane.Services;

/// <summary>Shows the videos that a player chooses to watch. Waiting times are seconds, and only go into analytics.</summary>
public interface IRewardedVideoDisplay
{
    bool IsRewardedVideoReady();

    /// <summary>The callback is told whether the video was watched to its end; false at once when none is ready.</summary>
    void ShowRewardedVideo(RewardedVideoAppContext appContext, float waitingTimeForAd, Action<bool> onAdClosedCustomCallback);

    Task<bool> ShowRewardedVideoAsync(RewardedVideoAppContext appContext, float waitingTimeForAd);
}
