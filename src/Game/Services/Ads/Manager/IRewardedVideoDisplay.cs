namespace Orvane.Services;

/// <summary>Shows the videos that a player chooses to watch. Waiting times are seconds, and only go into analytics.</summary>
public interface IRewardedVideoDisplay
{
    bool IsRewardedVideoReady();

    /// <summary>The callback is told whether the video was watched to its end; false at once when none is ready.</summary>
    void ShowRewardedVideo(RewardedVideoAppContext appContext, float waitingTimeForAd, Action<bool> onAdClosedCustomCallback);

    Task<bool> ShowRewardedVideoAsync(RewardedVideoAppContext appContext, float waitingTimeForAd);
}

public interface IInterstitialDisplay
{
    bool IsInterstitialReady();

    /// <summary>Ends when the ad is closed, and tells whether one was shown.</summary>
    Task<bool> ShowInterstitialAsync(InterstitialAppContext appContext, float waitingTimeForAd);
}

/// <summary>Reports the chances for an ad that were used or missed.</summary>
public interface IAdNotDisplayedInfo
{
    void TryLogEventAboutNotDisplayedAd<TAppContext>(TAppContext appContext, AdType adType, float waitingTimeForAd) where TAppContext : struct, Enum;
    void LogEventAboutRewardedVideoIsReady(RewardedVideoAppContext appContext, float waitingTimeForAd);
    void TryLogEventAboutRewardedVideoIsNotReady(RewardedVideoAppContext appContext, float waitingTimeForAd);
}

/// <summary>Shows ads for the developer console, whatever pacing and settings say.</summary>
public interface IAdAdapterDebug
{
    bool Debug_IsRewardedVideoReady();
    void Debug_ShowRewardedVideo(Action<bool> onClosedCustomCallback);
    bool Debug_IsInterstitialReady();
    void Debug_ShowInterstitial(Action<bool> onClosedCustomCallback);
}
