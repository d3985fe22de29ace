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
