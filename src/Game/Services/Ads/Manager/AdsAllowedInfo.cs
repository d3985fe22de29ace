/*
 * Answers whether interstitials and rewarded videos are allowed at all, by combining the injected
 * config, the build settings and the manager's not-ready reason.
 */
using Orvane.Configuration;

namespace Orvane.Services;

public interface IAdsAllowedInfo
{
    bool AreInterstitialsAllowed { get; }
    bool AreRewardedVideosAllowed { get; }
}

/// <summary>Whether an ad type is allowed at all.</summary>
public sealed class AdsAllowedInfo(IAdsManager manager) : OrvaneObject, IAdsAllowedInfo
{
    [Inject] private readonly OrvaneAdConfig config;

    /// <summary>
    /// A missing reason or any reason but Disabled, such as NoFill, still counts as allowed.
    /// </summary>
    public bool AreInterstitialsAllowed => config.IsAdsEnabled && DBs.BuildSettingsDB.AdAdapterSettings.InterstitialsEnabled
        && manager.GetInterstitialNotReadyReason() != AdNotReadyReason.Disabled && !config.AreOrvaneAdsEnabled;

    public bool AreRewardedVideosAllowed => config.IsAdsEnabled && DBs.BuildSettingsDB.AdAdapterSettings.RewardedVideosEnabled
        && manager.GetRewardedVideoNotReadyReason() != AdNotReadyReason.Disabled;
}
