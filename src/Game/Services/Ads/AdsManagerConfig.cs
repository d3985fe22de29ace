namespace Orvane.Services;

/// <summary>How closely interstitials may follow each other and rewarded videos.</summary>
public readonly record struct AdsManagerConfig(
    int InterstitialDisplayIntervalSeconds,
    int SafeTimeWithoutShowingInterstitialAfterRewardedVideoSeconds,
    bool IsAndroid) : IConfig;
