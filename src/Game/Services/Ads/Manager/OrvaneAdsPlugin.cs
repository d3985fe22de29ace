/*
 * Initialises the ad providers that have an app id for the current platform. The constructor does
 * this at once with the current configuration, and each later OnConfigLoaded runs the same steps
 * again.
 */
namespace Orvane.Services;

public interface IAdsPlugin
{
    bool IsInitialized { get; }

    /// <summary>Raised after each provider has been initialised.</summary>
    OrvaneEventSource OnPluginInitialized { get; set; }

    void SetConsent(bool isConsentGiven);
}

/// <summary>Starts the providers that have an app id: at once, and again with every configuration that is loaded.</summary>
public sealed class OrvaneAdsPlugin : OrvaneObject, IAdsPlugin
{
    [Inject] private readonly AdsManagerConfig config;
    private readonly IProviderManager providerManager;
    private readonly IMediationConfigProvider configProvider;
    private readonly IOrvaneAdsMediationEventsHandler eventsHandler;

    public OrvaneAdsPlugin(IProviderManager providerManager, IMediationConfigProvider configProvider, IOrvaneAdsMediationEventsHandler eventsHandler)
    {
        (this.providerManager, this.configProvider, this.eventsHandler) = (providerManager, configProvider, eventsHandler);
        configProvider.OnConfigLoaded += CreateHandler<string>(_ => InitializeMediationConfigProviders());
        InitializeMediationConfigProviders();
    }

    public bool IsInitialized { get; private set; }
    public OrvaneEventSource OnPluginInitialized { get; set; } = new();

    public void SetConsent(bool isConsentGiven) => providerManager.SetConsent(isConsentGiven);

    /// <summary>
    /// Runs more than once, so OnPluginInitialized can be raised repeatedly. The first run is
    /// inside the constructor, before anyone can subscribe, so a late listener has to look at
    /// IsInitialized.
    /// </summary>
    private void InitializeMediationConfigProviders()
    {
        OVL.Info("OrvaneAdsPlugin. OnMediationConfigProviderInitialized");
        var configs = configProvider.GetCurrentConfig().ProviderConfigs;
        var providers = GetProvidersWithOutEmptyAppID(configs);
        providerManager.InitializeAdditionalProviders(providers, configs);
        eventsHandler.OnInitializedProvidersSetup(providers);
        // Set before the event, so that listeners already find the plugin initialised.
        IsInitialized = true;
        OnPluginInitialized.Invoke();
    }

    /// <summary>
    /// A provider that has no entry in the configuration yields null here and is left out, just
    /// like one whose app id is empty.
    /// </summary>
    private List<AdProviderType> GetProvidersWithOutEmptyAppID(List<IProviderConfig> configs) => configProvider.AvailableProviders.FindAll(
        type => !string.IsNullOrEmpty(configs.Find(provider => provider.ProviderType == type)?.AppID(config.IsAndroid)));
}
