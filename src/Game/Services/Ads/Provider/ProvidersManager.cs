/*
 * Starts the ad providers in two rounds and passes consent and disposal on to them. The service
 * builds the supplier and then the manager, whose constructor tries each configured provider with
 * the app id from the build. Those without an id wait for InitializeAdditionalProviders, which
 * stores the downloaded configs in the AppIdProvider before it tries again. Both rounds go through
 * InitializeProvider, which passes over a provider that is missing, starting or started, so a type
 * may come up twice.
 */
namespace Orvane.Services;

public interface IProviderManager
{
    IProviderSupplier ProviderSupplier { get; }
    void InitializeAdditionalProviders(List<AdProviderType> providersToInitialize, List<IProviderConfig> providersConfigs);
    void SetConsent(bool isConsentGiven);

    /// <exception cref="AppIdException">No app id is known for the provider.</exception>
    void InitializeProvider(AdProviderType type);
}

/// <summary>Starts each provider once, as soon as its app id is known.</summary>
public sealed class ProvidersManager : IProviderManager, IDisposable
{
    private readonly AppIdProvider appIds;
    private readonly IPluginConfig pluginConfig;
    private readonly IUserIdProvider userIdProvider;
    private readonly bool shouldEnableSubproviders;
    private readonly AdsManagerConfig config;

    public ProvidersManager(
        IProviderSupplier supplier, IPluginConfig pluginConfig, IUserIdProvider userIdProvider, bool shouldEnableSubproviders, AdsManagerConfig config)
    {
        ProviderSupplier = supplier;
        this.pluginConfig = pluginConfig;
        this.userIdProvider = userIdProvider;
        this.shouldEnableSubproviders = shouldEnableSubproviders;
        this.config = config;
        appIds = new AppIdProvider(pluginConfig);
        foreach (var type in pluginConfig.GetAllConfiguredProviderTypes())
        {
            try
            {
                InitializeProvider(type);
            }
            catch (AppIdException missing)
            {
                OVL.Info($"{missing.Message}. Waiting for the mediation config.");
            }
        }
    }

    public IProviderSupplier ProviderSupplier { get; }

    public void InitializeAdditionalProviders(List<AdProviderType> providersToInitialize, List<IProviderConfig> providersConfigs)
    {
        // Max is moved to the front of the caller's own list, so [Orvane, Max] becomes [Max,
        // Orvane]. Remove returns false when Max is absent, and then nothing is inserted.
        if (providersToInitialize.Remove(AdProviderType.Max)) providersToInitialize.Insert(0, AdProviderType.Max);
        ProviderSupplier.StartTimeInitialization();
        // Must be set before the loop, because GetAppId reads it for a provider whose id in the
        // build is empty.
        appIds.Downloaded = providersConfigs;
        foreach (var type in providersToInitialize) InitializeProvider(type);

        // Only the SDK asks for consent: without it, those who wait for the answer would wait for ever.
        if (ProviderSupplier.GetProviderSDK(AdProviderType.Max) is null or { IsInitialized: false, IsInitializing: false })
            Orl.Get<IGdprStatusUpdater>()!.ChangeGdprStatus(true);
    }

    public void InitializeProvider(AdProviderType type)
    {
        // The pattern also rejects null, so a type without a registered provider ends here, before
        // the app id lookup could throw.
        if (ProviderSupplier.GetProviderSDK(type) is not { IsInitialized: false, IsInitializing: false } provider) return;

        var appId = appIds.GetAppId(type, config.IsAndroid);
        // The config cannot be missing here in the normal course, because GetAppId has just thrown
        // if the build has none for this type.
        var subProviders = pluginConfig.GetProviderConfig(type)!.GetSubProviderConfigs();
        provider.Initialize(appId, subProviders, userIdProvider.GetUserId(), config.IsAndroid, shouldEnableSubproviders);
    }

    public void SetConsent(bool isConsentGiven)
    {
        foreach (var provider in ProviderSupplier.Providers.Values) provider.SetConsent(isConsentGiven);
    }

    public void Dispose()
    {
        foreach (var provider in ProviderSupplier.Providers.Values) provider.Dispose();
    }
}

/// <summary>The build says which providers are known; the download only fills empty ids.</summary>
public sealed class AppIdProvider(IPluginConfig pluginConfig)
{
    public List<IProviderConfig>? Downloaded { get; set; }

    public string GetAppId(AdProviderType type, bool isAndroid)
    {
        var id = (pluginConfig.GetProviderConfig(type) ?? throw new AppIdException($"No ProviderConfig for: {type}")).AppID(isAndroid);
        // An empty id in the build and a downloaded "abc" give "abc". With no download yet, or
        // none for this type, id becomes null and the next line throws.
        if (string.IsNullOrEmpty(id)) id = Downloaded?.Find(config => config.ProviderType == type)?.AppID(isAndroid);
        return string.IsNullOrEmpty(id) ? throw new AppIdException($"No appID is null or empty for: {type}") : id;
    }
}

public sealed class AppIdException(string message) : Exception(message);

public sealed class AdsProviderService : OrvaneService<IProviderManager>
{
    public override Type[] Interfaces { get; } = [typeof(IProviderManager)];

    protected override void OnStart()
    {
        var mediation = GetConfig<MediationConfig>();
        var houseAds = GetConfig<OrvaneAdConfig>();
        // Developer mode is on when production ads are off or debug mode is forced. Under house
        // ads, Orvane is appended to the enabled list because in developer mode the supplier
        // refuses a type that is not in it.
        var supplier = new ProviderSupplier(
            GetDependency<IProvidersEventsSender>(),
            GetDependency<ILifetimeScopeProvider>(),
            GetDependency<IClock>(),
            !mediation.ShouldUseProductionAds || GetConfig<DeveloperModeServiceConfig>().ForceDebugMode == true,
            houseAds.AreOrvaneAdsEnabled ? [.. mediation.EnabledProviders, AdProviderType.Orvane] : mediation.EnabledProviders,
            houseAds);
        Service = new ProvidersManager(
            supplier, OrvaneAdsPluginConfig.Load(), GetDependency<IUserIdProvider>(), mediation.ShouldUseOnlyDummy, GetConfig<AdsManagerConfig>());
    }
}
