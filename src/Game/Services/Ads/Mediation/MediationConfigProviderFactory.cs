namespace Orvane.Services;

/// <summary>Fills a new provider from the cache, then from the backend, which may hold up the start only so long.</summary>
public sealed class MediationConfigProviderFactory(MediationConfig settings, IMediationConfigDownloaderServiceInfo endpoint) : OrvaneObject
{
    private const string DEFAULT_FORMAT_VERSION = "v3";
    private const int DOWNLOADING_TIMEOUT = 3;
    private const int CANCEL_WAITING_TIMEOUT = 15;
    private const string Source = "[Downloading MediationConfig] ";

    [Inject] private readonly IUserIdProvider userIdProvider = null!;
    [Inject] private readonly ICountryCodeProvider countryCodeProvider = null!;
    [Inject] private readonly IAdsMediationEventsSender eventsSender = null!;
    private bool wasDownloaded;

    public async Task<MediationConfigProvider> Create(ITextFileAccess cache, IJSONDecoder decoder, IPluginConfig pluginConfig, bool forceHouseAds)
    {
        var provider = BuildProvider(cache, decoder, pluginConfig, forceHouseAds);
        // Whoever has the configuration of the last run need not wait for more than one try.
        var longestWait = LoadCachedConfigIfExists(provider, cache) ? DOWNLOADING_TIMEOUT : CANCEL_WAITING_TIMEOUT;
        await Async.WaitForAny(TryDownloadOnce(provider), Async.Delay(longestWait));
        if (!wasDownloaded)
        {
            OVL.Info(Source + "Mediation config not downloaded on first attempt - initializing without waiting, retrying in background");
            StartBackgroundRedownload(provider);
        }

        return provider;
    }

    private MediationConfigProvider BuildProvider(ITextFileAccess cache, IJSONDecoder decoder, IPluginConfig pluginConfig, bool forceHouseAds) =>
        new(decoder, cache, pluginConfig, shouldAddDummy: settings.EnabledProviders is [AdProviderType.Dummy], forceHouseAds);

    private void StartBackgroundRedownload(MediationConfigProvider provider) => Async.Run(() => TryDownloadOnce(provider));

    private bool LoadCachedConfigIfExists(MediationConfigProvider provider, ITextFileAccess cache)
    {
        if (cache.TryLoad() is { } text) return Report(provider.LoadConfigWithoutSaving(text), "cached mediation config");

        OVL.Info(Source + "No cached mediation config found - Skipp cached");
        return false;
    }

    private async Task TryDownloadOnce(MediationConfigProvider provider)
    {
        using var downloader = UsingObjectScope(() =>
            new MediationConfigDownloader(endpoint, userIdProvider, countryCodeProvider, settings.MediationVariantOverride, eventsSender));
        LoadConfigAfterDownload(provider, await Async.WaitFor(downloader.Download(DEFAULT_FORMAT_VERSION, DOWNLOADING_TIMEOUT)));
    }

    private void LoadConfigAfterDownload(MediationConfigProvider provider, string text)
    {
        wasDownloaded = true;
        Report(provider.LoadConfig(text), "mediation config after successful download");
    }

    private bool Report(LoadingConfigResult result, string what)
    {
        var isLoaded = result.Status == LoadingConfigStatus.Success;
        if (isLoaded) OVL.Info($"{Source}Successfully loaded {what}");
        else OVL.Fatal($"{Source}Failed to load {what}");
        return isLoaded;
    }
}

[AutoRegister]
public sealed class MediationConfigProviderService : OrvaneService<MediationConfigProvider>
{
    private MediationConfigProviderFactory? factory;

    public override Type[] Interfaces { get; } = [typeof(IMediationConfigProvider)];

    protected override bool PreloadSupported => true;

    protected override async Task OnPreload()
    {
        var settings = GetConfig<MediationConfig>();
        var endpoints = GetConfig<MediationEndpointsConfig>();
        factory = new MediationConfigProviderFactory(settings, endpoints.GetServiceInfo(settings.MediationEndpointType));
        Service = await factory.Create(
            new TextFileAccess(settings.CachedMediationConfigFileName),
            new JSONDecrypter(new AesDecoder(endpoints.AesConfigKey)),
            OrvaneAdsPluginConfig.Load(),
            GetConfig<OrvaneAdConfig>().AreOrvaneAdsEnabled);
    }

    protected override void OnStart() { }

    protected override void OnStop()
    {
        base.OnStop();
        factory?.Dispose();
    }
}
