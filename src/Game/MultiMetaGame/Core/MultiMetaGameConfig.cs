using Orvane.Configuration;

namespace Orvane.MultiMetaGame;

/// <summary>Backend, times and rewards of the levels that all applications of the family share.</summary>
public readonly record struct MultiMetaGameConfig(
    bool IsMultiMetaEnabled,
    string StartNewEventURL,
    string SubmitPointsURL,
    string GetStatusURL,
    string GetEventStatusURL,
    string ApiKey,
    string Platform,
    string GameId,
    bool IsConnectionDummy,
    string AssetsLevelsPathURL,
    string RankingsURL,
    TimeSpan DifferenceBetweenReturnedAndRealEventEnd,
    TimeSpan DelayBetweenRewards,
    IReadOnlyList<RewardsPerLevel> RewardsPerLevel,
    string FailedEventsBonusDataURL,
    int DelayBetweenEventsSeconds,
    string OnClaimRewardTimeURL,
    string LastClaimedRewardTimeURL,
    string RolloutURL,
    string RolloutAPIKey,
    string RolloutName,
    string BonusPointsForLevelURL,
    int MinLevelForFTUE,
    string ForceValueGetURL,
    string ForceValueSetEventTimeURL,
    string ForceValueRemoveURL,
    string ForceValueSetLevelURL,
    string InvalidatePlayerInAllSkusURL) : IConfig;
