namespace Orvane.Services;

/// <summary>When a gameplay is interrupted by an interstitial and what the player gets for it.</summary>
public readonly record struct AdBreakConfig(
    bool IsDisabled,
    AdBreakType AdBreakType,
    int TimeToNextBreakInSeconds,
    int AmountToCountDown,
    int CoinRewardAmount,
    bool IsInterstitialsLimitActive,
    int InterstitialsLimitCount,
    int TimeFreeFromInstallWithoutAdBreakInHours,
    int TimeToAddToTimerAfterRewardedVideoInSeconds,
    AdBreakPopupType AdBreakPopupType) : IConfig;

public enum AdBreakType
{
    Disabled = 0,
    Timer = 1,
    TimerWithCounter = 2,
}

public enum AdBreakPopupType
{
    Simple = 0,
    GreatJob = 1,
}
