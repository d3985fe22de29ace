using Orvane.Configuration;

namespace Orvane.Services;

public readonly record struct CloudVersionConfig(
    string CloudVersionEndpoint,
    string CurrentPlatform,
    string AppID,
    string APIAuth) : IConfig;

public sealed class CloudVersionInfo(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string ENV_KEY = "CLOUD_VERSION";

    private string endpoint = "";

    public override void CreateConfig()
    {
        try
        {
            endpoint = Environment.GetHost(ENV_KEY);
            OVL.Info("CloudVersionEndpoint acquired successfully");
        }
        catch (Exception failure)
        {
            OVL.Error($"Failed to acquire CloudVersionEndpoint - using default {failure}");
            throw;
        }
    }

    public override IConfig GetConfig() => new CloudVersionConfig(
        endpoint, Platform.IsAndroidDevice ? "Android" : "iOS", Application.AppID, Environment.GetApiKey(ENV_KEY));
}
