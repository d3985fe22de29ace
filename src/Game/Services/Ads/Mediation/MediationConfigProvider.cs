namespace Orvane.Services;

public interface IMediationConfigProvider
{
    /// <summary>With the name of the status.</summary>
    [LogEvent("MediationConfigProvider", "OnConfigFailedToLoad", ["reason"])]
    OrvaneEventSource<string> OnConfigFailedToLoad { get; set; }

    /// <summary>With the version.</summary>
    [LogEvent("MediationConfigProvider", "OnConfigLoaded", ["configVersion"])]
    OrvaneEventSource<string> OnConfigLoaded { get; set; }

    List<AdProviderType> AvailableProviders { get; }
    IMediationConfig GetCurrentConfig();
    LoadingConfigResult LoadConfig(string? configData);
    LoadingConfigResult LoadConfigWithoutSaving(string? configData);
}

public enum LoadingConfigStatus
{
    Success = 0,
    EmptyConfig = 1,
    ParsingError = 2,
}

public sealed record LoadingConfigResult(LoadingConfigStatus Status, List<AdProviderType>? AvailableProviders = null);

/// <summary>Holds the mediation configuration in use, and keeps the last good one for the next start.</summary>
public sealed class MediationConfigProvider(
    IJSONDecoder decoder, ITextFileAccess cache, IPluginConfig pluginConfig, bool shouldAddDummy, bool forceHouseAds)
    : OrvaneObject, IMediationConfigProvider
{
    private const float AnnouncementDelay = 2;
    private const string Source = "OrvaneAds. MediationConfigProvider. ";

    [Inject] private readonly AdsManagerConfig adsConfig;
    private Mediation.MediationConfig config = new();
    private List<AdProviderType> providersToInitialize = [];

    public OrvaneEventSource<string> OnConfigLoaded { get; set; } = new();
    public OrvaneEventSource<string> OnConfigFailedToLoad { get; set; } = new();
    public List<AdProviderType> AvailableProviders { get; } = pluginConfig.GetAllConfiguredProviderTypes();

    public IMediationConfig GetCurrentConfig()
    {
        OVL.Debug($"{Source}GetCurrentConfig. MediationConfig version: {config.Version}");
        return config.GetFilteredMediationConfigWithOnlyInitializedProviders(providersToInitialize);
    }

    public LoadingConfigResult LoadConfig(string? configData)
    {
        var result = LoadConfigWithoutSaving(configData);
        try
        {
            if (result.Status == LoadingConfigStatus.Success) cache.Save(configData!);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            OVL.Error($"{Source}LoadConfig. Could not write the cache: {failure.Message}");
        }

        return result;
    }

    public LoadingConfigResult LoadConfigWithoutSaving(string? configData)
    {
        if (string.IsNullOrEmpty(configData)) return Skip(LoadingConfigStatus.EmptyConfig, "empty config");

        try
        {
            config = new Mediation.MediationConfig(configData, decoder, pluginConfig, adsConfig.IsAndroid);
            if (forceHouseAds) config.AddOrvaneProvider();
            else if (shouldAddDummy) config.AddDummyProvider();

            new SafeModeStatePersistentContainer().Set(config.IsSafeMode, SafeModeStateProviderType.AdsConfig);
            providersToInitialize = config.GetAllConfiguredProviders().FindAll(AvailableProviders.Contains);
            if (providersToInitialize.Count == 0) OVL.Error(Source + "LoadConfig. Loaded config with empty providers list");
            Async.RunAfterTime(() => OnConfigLoaded.Invoke(config.Version), AnnouncementDelay);
            return new LoadingConfigResult(LoadingConfigStatus.Success, providersToInitialize);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            return Skip(LoadingConfigStatus.ParsingError, "parsing error");
        }
    }

    private LoadingConfigResult Skip(LoadingConfigStatus status, string cause)
    {
        Async.RunAfterTime(() => OnConfigFailedToLoad.Invoke(status.ToString()), AnnouncementDelay);
        OVL.Error($"{Source}LoadConfig. Skipped due to {cause}");
        return new LoadingConfigResult(status);
    }
}
