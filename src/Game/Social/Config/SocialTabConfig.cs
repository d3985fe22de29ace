namespace Orvane.Social;

/// <summary>The social tab: its backend, how often it refreshes and how far it has to be pulled for that.</summary>
public readonly record struct SocialTabConfig(
    bool IsEnabled,
    bool IsRealRemoteDataEnabled,
    string BaseUrl,
    string GameId,
    string Platform,
    string HeaderApiKeyValue,
    string FriendsCategoriesBaseUrl,
    string FriendsCategoriesApiKey,
    float PreviewHeightToWidthRatio,
    int? ActivityRefreshIntervalInMinutes,
    int? ActivityFriendsThresholdInMinutes,
    float PullActivationThreshold,
    float PullMaxThreshold,
    float MinimumIndicatorDisplayTime,
    float ForceCooldownStep,
    float ForceCooldownMax,
    float ForceCooldownIdleReset,
    string FunFactKeyPrefix,
    int FunFactMaxKeyCount) : IConfig;
