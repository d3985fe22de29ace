using Orvane.Configuration;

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

public sealed class AnalyticsServiceSdkConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string EnvironmentKey = "FIREBASE_MESSAGES";

    private GenericConfigurationResult<AnalyticsServiceSdkConfig> config;

    public override void CreateConfig()
    {
        try
        {
            config = new(
                new AnalyticsServiceSdkConfig(
                    ShouldResolveDependencies: !Platform.IsEditor,
                    ShouldCallApi: !Platform.IsEditor,
                    Application.AppID.ToLowerInvariant(),
                    Platform.PlatformName.ToLowerInvariant(),
                    Environment.GetHost(EnvironmentKey) + "/api/v1",
                    Environment.GetApiKey(EnvironmentKey),
                    SKU.IsPushMessagingEnabled),
                false);
        }
        catch (Exception failure)
        {
            OVL.Error(failure.Message);
            config = new(default, true);
        }
    }

    public override IConfig GetConfig() => config.Value;

    public override bool CheckConfigResolveAsExpected() => !config.IsFallbackValue;
}
