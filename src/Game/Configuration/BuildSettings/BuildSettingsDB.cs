/*
 * Holds the switches of a build as one data asset, with groups for ads, cloud, content and
 * debugging as nested objects. DBs hands the asset out, and DevelopersSettings passes part of it
 * on behind an interface.
 */
using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>
/// A field that is not set holds the member with value 0, here Production.
/// </summary>
public enum DateTimeServiceType
{
    Production = 0,
    Test = 1,
}

/// <summary>The country tier of a build; by the player's country unless one is set.</summary>
public enum CountryTierSetting
{
    Auto = 0,
    Tier01 = 1,
    Tier02 = 2,
}

/// <summary>
/// DevelopersSettings passes the member's name on as text, so renaming a member changes what its
/// readers receive.
/// </summary>
public enum ConfigDownloaderServiceType
{
    Production = 0,
    Development = 1,
}

/// <summary>The switches of a build, authored with it. A new asset is that of a build for players.</summary>
public class BuildSettingsDB : DataAsset
{
    [Field] public AdAdapterSettings AdAdapterSettings = new();
    [Field] public CloudSettings CloudSettings = new();
    [Field] public ContentSettings ContentSettings = new();
    [Field] public bool TestingExperiments;
    [Field] public bool LocalizationsEnabled = true;
    [Field] public bool AutomateBuild = true;
    [Field] public bool ScenePreloaderEnabled = true;
    [Field] public bool ValidDateTimeServiceDisabled;
    [Field] public DateTimeServiceType DateTimeServiceType;
    [Field] public bool ShowFPSOnStart;
    [Field] public CountryTierSetting CountryTier;
    [Field] public ConfigDownloaderServiceType OrvaneMediationConfigDownloaderServiceType;
    [Field] public OrvaneRVBucketType OrvaneRVBucketType;
    /// <summary>
    /// Readers of IDevelopersSettings see this inverted: false here gives IsDownloadingEnabled true
    /// there.
    /// </summary>
    [Field] public bool DisableRVv2Downloading;
    [Field] public bool DisableMediationConfigDownloading;
    [Field] public DebugSettings Debug = new();
    [Field] public bool UseDevLocalization;
    [Field] public bool UseFakeLocalMediationConfig;
    [Field] public bool UseLocalEnvironment;
    /// <summary>
    /// The loopback address means the device that the program itself runs on.
    /// </summary>
    [Field] public string LocalBackendIp = "127.0.0.1";
}

public class AdAdapterSettings
{
    [Field] public bool InterstitialsEnabled;
    [Field] public bool RewardedVideosEnabled;
}

public class CloudSettings
{
    [Field] public bool DisableCloud;
    [Field] public bool EnableAutoCloudSave = true;
    [Field] public bool EnableAutoCloudLoad = true;
}

public class DebugSettings
{
    [Field] public bool IsSecondEditorForTesting;
}
