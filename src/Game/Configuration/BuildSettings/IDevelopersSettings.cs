namespace Orvane.Configuration;

/// <summary>What developers have switched in this build.</summary>
public interface IDevelopersSettings
{
    string OrvaneMediationConfigDownloaderServiceType { get; }
    string ContentBucketUrlType { get; }
    OrvaneRVBucketType OrvaneRVBucketType { get; }
    bool IsDownloadingEnabled { get; }
    bool IsFakeMediationConfigEnabled { get; }
    CountryTierSetting CountryTier { get; }
    bool UseAutoResolution { get; }

    /// <summary>0 when the resolution is chosen by the device.</summary>
    int GetForceResolution { get; }

    bool IsAddingNewContent { get; }
    bool TestingExperiments { get; }
    bool AddingNewContent { get; }
    bool AllContentUnlocked { get; }
    bool UseLocalEnvironment { get; }
    string LocalBackendIp { get; }
}
