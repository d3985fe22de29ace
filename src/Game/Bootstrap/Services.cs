using Orvane.ArtScene;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Services;
using Orvane.Toolkit;
using Orvane.Tools;
using Orvane.UI;

namespace Orvane.Bootstrap;

/// <summary>The services of the application, in the order in which they start.</summary>
public static class Services
{
    public static void Register(AppDependencySpawner spawner)
    {
        spawner.RegisterService<AnalyticsHubService>();
        spawner.RegisterPrefab<LocalizationGlobalParameters>(parameters => parameters.Initialize());
        spawner.RegisterSingleton(() => new DeveloperMode());
        spawner.RegisterSingleton<IDeveloperModeInfoProvider>(() => new DeveloperModeInfoProvider());
        spawner.RegisterSingleton<IPersistence>(() => new DevicePrefsPersistence());
        spawner.RegisterSingleton<ILegacyPersistence>(() => new DevicePrefsLegacyPersistence());
        spawner.RegisterService<ClockService>();
        spawner.RegisterService<UserStateProviderService>();
        spawner.RegisterSingleton(() => new DebugOverlayInitializer());
        spawner.RegisterService<OrvaneDateService>();
        spawner.RegisterPrefab<DeltaTimeFixer>(fixer => fixer.Initialize());
        spawner.RegisterSingleton(() => new OfflineContentModeHelper(), typeof(IOfflineContentModeHelper));
        spawner.RegisterPrefab<PerformanceTracker>(tracker => tracker.Initialize());
        spawner.RegisterPrefab<UIBump>(bump => bump.Initialize());
        spawner.RegisterPrefab<UIParticlesEngine>(engine => engine.Initialize());
        spawner.RegisterSingleton(() => new CachedResourceDatabaseManager());
        spawner.RegisterPrefab<DBs>(databases => databases.Initialize());
        spawner.RegisterPrefab<NativeCallbacksProvider>(provider => provider.Initialize());
        spawner.RegisterService<IntentService>();
        spawner.RegisterPrefab<ANRWatchDog>(watchDog => watchDog.Initialize());
        spawner.RegisterSingleton(() => new ANRReporter());
        spawner.RegisterPrefab<CommonsManager>(commons => commons.Initialize());
        spawner.RegisterService<HistoricalExitInfosBuilderService>();
        spawner.RegisterSingleton(() => new ActivityStateChangedListenerManager());
        spawner.RegisterPrefabAsync<InternetCheckerAndReporter>(checker => checker.Initialize(), typeof(IInternetChecker));
        spawner.RegisterService<ContentBucketProviderService>();
        spawner.RegisterSingleton(() =>
        {
            using var creator = new LocalizationUpdaterCreator();
            return creator.Create();
        });
        spawner.RegisterPrefab<TweenSettingsInitializer>(settings => settings.Initialize());
        spawner.RegisterPrefab<ContextMenuSpawner>(_ => { });
        spawner.RegisterSingleton(() => new FacebookSdkManager());
        spawner.RegisterService<MemoryAnalyzerService>();
        spawner.RegisterPrefab<IDFAProvider>(provider => provider.Initialize());
        spawner.RegisterSingleton(() => new Orvane.Services.AdvertisingId.IDFAUploader());
        spawner.RegisterPrefab<DummyAds>(ads => ads.Initialize());
        spawner.RegisterService<RevenueLoggerService>();
        spawner.RegisterService<ProviderEventsService>();
        spawner.RegisterService<AdsStatusEventsService>();
        spawner.RegisterService<AdsShowEventsService>();
        spawner.RegisterService<AdsMediationEventsService>();
        spawner.RegisterService<AdsWaterfallEventsService>();
        spawner.RegisterService<AdsProviderService>();
        spawner.RegisterService<AdsManagerService>();
        spawner.RegisterSingleton(() => new BannerServices(), typeof(IBannerService));
        spawner.RegisterSingleton(() => new EnglishLanguageForceSelect());
        spawner.RegisterSingleton(() => new OrvaneAnalyticsFactory().Create(), typeof(IAnalyticsProvider));
        spawner.RegisterSingleton(() => new TimeCounterAndRetentionReporter());
        spawner.RegisterSingleton(() => new AnalyticsHardwareReporter());
        spawner.RegisterPrefab<SessionManager>(manager => manager.Initialize());
        spawner.RegisterPrefab<DailiesReleaseDateFixController>(controller => controller.Initialize());
        spawner.RegisterSingleton(() => new ActivityEventsReporter());
        spawner.RegisterPrefab<TestLanguageSelect>(select => select.Initialize());
        spawner.RegisterPrefab<PersonalizedAdsExperimentsManager>(manager => manager.Initialize());
        spawner.RegisterSingleton(GameplayProgressApplyManager.ApplyPreviousGameplayProgress);
        spawner.RegisterPrefab<DebugConsoleManager>(console => console.Initialize());
        spawner.RegisterService<ComponentsViewService>();
        spawner.RegisterPrefab<UIViewsFactoryDB>(views => views.RegisterViews(), typeof(IUIViewsFactoryDB));
        RegisterDeprecatedSingletons(spawner);
    }

    /// <summary>Registers all classes of the game that register themselves.</summary>
    public static void RegisterAutoServices(AppDependencySpawner spawner) => spawner.RegisterAutoDiscoveryServices();

    private static void RegisterDeprecatedSingletons(AppDependencySpawner spawner)
    {
        spawner.RegisterSingleton(() => new SessionActions());
        spawner.RegisterSingleton(() => new MainSceneFromArtSceneLoadingTimeReporter());
        spawner.RegisterSingleton(() => new PictureLoadingTimeReporter());
        spawner.RegisterSingleton(() => new ReviewAdapterProvider());
        spawner.RegisterSingleton(() => new NativeCloudManagementData());
        spawner.RegisterSingleton(() => new JigsawBehavioursSetupLoggedInfo());
        spawner.RegisterSingleton(() => new DebugBannerInfo());
        spawner.RegisterSingleton(() => new OrvaneAssert());
        spawner.RegisterSingleton(() => new CommonHelper_Android());
        spawner.RegisterSingleton(() => new DebugConsoleAdsProvidersState());
    }
}
