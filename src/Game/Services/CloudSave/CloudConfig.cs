using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Where the player record is saved and which older saves are taken over.</summary>
public readonly record struct CloudConfig(
    bool IsFallbackCloudEnabled,
    string FallbackCloudUrlFormat,
    string AppID,
    bool IsOrvaneCloudAsDefault,
    string OrvaneCloudDefaultBaseEndpoint,
    string OrvaneCloudDefaultAuthorizationToken,
    string OrvaneCloudDefaultBaseEndpointLegacy,
    string OrvaneCloudDefaultAuthorizationTokenLegacy,
    bool IsOrvaneCloudEditor,
    string PlatformString,
    bool IsNewOrvaneCloudEnabled,
    bool ImportLegacyDataFromNativeCloud,
    bool ImportLegacyDataFromLegacyOrvaneCloud,
    ConflictResolveMethod ConflictResolutionMethod,
    bool IsNativeAutoLoginEnabled,
    bool IsCloudEnabled) : IConfig
{
    public bool ImportLegacyData => ImportLegacyDataFromNativeCloud || ImportLegacyDataFromLegacyOrvaneCloud;
}

/// <summary>Who decides between two saves that differ.</summary>
public enum ConflictResolveMethod
{
    Manual = 0,
    AutomaticLevelBased = 1,
}

public sealed class CloudConfigProvider(ISpecificConfiguratorProviders providers, IExperimentsProvider experiments)
    : ConfigGenerator(providers)
{
    private const string NewCloudKey = "NewOrvaneCloudConfig";
    private const string ConflictKey = "CloudConflictResolutionConfig";

    private GenericConfigurationResult<bool> isFallbackCloudEnabled;
    private string fallbackCloudUrlFormat = "";
    private GenericConfigurationResult<(bool IsEnabled, bool ImportNative, bool ImportLegacy)> newCloud;
    private GenericConfigurationResult<ConflictResolveMethod> conflictResolution;

    public override void CreateConfig()
    {
        isFallbackCloudEnabled = ResolveFallbackCloud();
        fallbackCloudUrlFormat = Environment.GetHost("CLOUD_FALLBACK") + "/api/v1/fallback_cloud/{0}/cloud_fallback_data_v2/{1}.zip";
        newCloud = ResolveNewCloud();
        conflictResolution = ResolveConflictResolution();
    }

    public override IConfig GetConfig() => new CloudConfig(
        isFallbackCloudEnabled.Value,
        fallbackCloudUrlFormat,
        Application.AppID,
        SKU.IsOrvaneCloudAsDefault,
        Environment.GetHost("CLOUD") + "/v6",
        Environment.GetApiKey("CLOUD"),
        Environment.GetValue("CLOUD_LEGACY_ENDPOINT"),
        Environment.GetApiKey("CLOUD_LEGACY"),
        IsOrvaneCloudEditor: Platform.IsEditor && !Environment.IsEnvironmentSimulated,
        Platform.PlatformName,
        newCloud.Value.IsEnabled,
        newCloud.Value.ImportNative,
        newCloud.Value.ImportLegacy,
        conflictResolution.Value,
        SKU.IsAutoNativeCloudLoginEnabled,
        SKU.IsCloudLoginEnabled);

    public override bool CheckConfigResolveAsExpected() =>
        !isFallbackCloudEnabled.IsFallbackValue
        && !newCloud.IsFallbackValue
        && !conflictResolution.IsFallbackValue;

    private GenericConfigurationResult<bool> ResolveFallbackCloud()
    {
        try
        {
            var isEnabled = RemoteValues.GetBool("EnableCloudFallback");
            if (Preferences.GetText("ShouldUseFallbackCloudDebug") != "false") return new(isEnabled, false);

            OVL.Warning("Cloud fallback is disabled by debug console!");
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
        }

        return new(false, true);
    }

    private GenericConfigurationResult<(bool, bool, bool)> ResolveNewCloud()
    {
        try
        {
            var variant = experiments.Choose(NewCloudKey, RemoteValues.GetJson(NewCloudKey), "legacy");
            var data = variant.GetData();
            return new((data["is_enabled"].AsBool, data["import_native_data"].AsBool, data["import_orvane_data"].AsBool), variant.IsFallback);
        }
        catch (Exception failure)
        {
            OVL.Error($"Error while resolving {NewCloudKey}: {failure}");
            return new(default, true);
        }
    }

    private GenericConfigurationResult<ConflictResolveMethod> ResolveConflictResolution()
    {
        try
        {
            var variant = experiments.Choose(ConflictKey, RemoteValues.GetJson(ConflictKey), "manual");
            return variant.GetData()["resolution_method"].Value switch
            {
                "manual" => new(ConflictResolveMethod.Manual, variant.IsFallback),
                "auto_level" => new(ConflictResolveMethod.AutomaticLevelBased, variant.IsFallback),
                _ => new(ConflictResolveMethod.Manual, true),
            };
        }
        catch (Exception failure)
        {
            OVL.Error($"Error while resolving {ConflictKey}: {failure}");
            return new(ConflictResolveMethod.Manual, true);
        }
    }
}
