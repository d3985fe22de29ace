namespace Orvane.Services;

/// <summary>How the analytics and push-message kit starts. Without its backend every text is missing.</summary>
public readonly record struct AnalyticsServiceSdkConfig(
    bool ShouldResolveDependencies,
    bool ShouldCallApi,
    string? GameId,
    string? Platform,
    string? URL,
    string? APIKey,
    bool IsPushMessagingEnabled) : IConfig;
