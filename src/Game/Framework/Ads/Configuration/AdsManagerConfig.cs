using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.Ads.Configuration;

/// <summary>How closely interstitials may follow each other and rewarded videos.</summary>
public readonly record struct AdsManagerConfig(
    int InterstitialDisplayIntervalSeconds,
    int SafeTimeWithoutShowingInterstitialAfterRewardedVideoSeconds,
    bool IsAndroid) : IConfig;
