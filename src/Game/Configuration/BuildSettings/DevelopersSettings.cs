/*
 * Presents the build settings as IDevelopersSettings, so that readers depend on the interface and
 * not on the asset. Each property reads the asset at the moment it is asked, and
 * DevelopersSettingsService creates the object when it starts and names the interface it serves.
 */
namespace Orvane.Configuration;

public class DevelopersSettings : IDevelopersSettings
{
    /// <summary>
    /// Gives the member's name, "Production" or "Development".
    /// </summary>
    public string OrvaneMediationConfigDownloaderServiceType => Settings.OrvaneMediationConfigDownloaderServiceType.ToString();
    public string ContentBucketUrlType => Settings.ContentSettings.ContentBucketUrlType.ToString();
    public OrvaneRVBucketType OrvaneRVBucketType => Settings.OrvaneRVBucketType;
    /// <summary>
    /// The asset stores the opposite, so an untouched switch means that downloading is on.
    /// </summary>
    public bool IsDownloadingEnabled => !Settings.DisableRVv2Downloading;
    public bool IsFakeMediationConfigEnabled => Settings.UseFakeLocalMediationConfig;
    public CountryTierSetting CountryTier => Settings.CountryTier;
    public bool UseAutoResolution => Settings.ContentSettings.UseAutoResolution();
    public int GetForceResolution => Settings.ContentSettings.GetForceResolution();
    /// <summary>
    /// Reads the same flag as AddingNewContent, so the two names agree.
    /// </summary>
    public bool IsAddingNewContent => Settings.ContentSettings.AddingNewContent;
    public bool TestingExperiments => Settings.TestingExperiments;
    public bool AddingNewContent => Settings.ContentSettings.AddingNewContent;
    public bool AllContentUnlocked => Settings.ContentSettings.AllContentUnlocked;
    public bool UseLocalEnvironment => Settings.UseLocalEnvironment;
    public string LocalBackendIp => Settings.LocalBackendIp;

    /// <summary>
    /// Fetched at each access, so a missing asset throws at the first property read and not on
    /// construction.
    /// </summary>
    private static BuildSettingsDB Settings => DBs.BuildSettingsDB;
}

[AutoRegister]
public class DevelopersSettingsService : OrvaneService<DevelopersSettings>
{
    public override Type[] Interfaces { get; } = [typeof(IDevelopersSettings)];

    protected override void OnStart() => Service = new DevelopersSettings();
}
