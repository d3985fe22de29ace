using Orvane.Configuration;
using Orvane.Content;
using Orvane.Framework;
using Orvane.Gameplays;
using Orvane.UI;

namespace Orvane.Bootstrap;

/// <summary>
/// The services of the application, in the order in which they start. A name alone holds the place of a service that is
/// not written yet: whoever writes it puts its registration there.
/// </summary>
public static class Services
{
    public static void Register(IAppDependencySpawner spawner)
    {
        // AnalyticsHubService

        spawner.RegisterPrefab<LocalizationGlobalParameters>(parameters => parameters.Initialize());
        spawner.RegisterSingleton(() => new DeveloperMode());
        spawner.RegisterSingleton<IDeveloperModeInfoProvider>(() => new DeveloperModeInfoProvider());
        spawner.RegisterSingleton<IPersistence>(() => new DevicePrefsPersistence());
        spawner.RegisterSingleton<ILegacyPersistence>(() => new DevicePrefsLegacyPersistence());
        spawner.RegisterService<ClockService>();
        spawner.RegisterService<UserStateProviderService>();

        // DebugOverlayInitializer, singleton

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

        // ANRWatchDog, template

        // ANRReporter, singleton

        // CommonsManager, template

        // HistoricalExitInfosBuilderService

        // ActivityStateChangedListenerManager, singleton

        spawner.RegisterPrefabAsync<InternetCheckerAndReporter>(checker => checker.Initialize(), typeof(IInternetChecker));
        spawner.RegisterService<ContentBucketProviderService>();
        spawner.RegisterSingleton(() =>
        {
            using var creator = new LocalizationUpdaterCreator();
            return creator.Create();
        });

        spawner.RegisterPrefab<TweenSettingsInitializer>(settings => settings.Initialize());

        spawner.RegisterPrefab<ContextMenuSpawner>(_ => { });

        // FacebookSdkManager, template, initialised only when AnalyticsConfig has EnableFacebookAnalytics

        spawner.RegisterService<MemoryAnalyzerService>();

        // IDFAProvider, template

        // IDFAUploader, template

        // DummyAds, template

        // RevenueLoggerService

        // ProviderEventsService

        // AdsStatusEventsService

        // AdsShowEventsService

        // AdsMediationEventsService

        // AdsWaterfallEventsService

        // AdsProviderService

        // BannerServices, singleton, also as IBannerService

        spawner.RegisterSingleton(() => new EnglishLanguageForceSelect());

        // OrvaneAnalytics, singleton made by a new OrvaneAnalyticsFactory, also as IAnalyticsProvider

        // TimeCounterAndRetentionReporter, template

        // AnalyticsHardwareReporter, template

        spawner.RegisterPrefab<SessionManager>(manager => manager.Initialize());

        spawner.RegisterPrefab<DailiesReleaseDateFixController>(controller => controller.Initialize());

        // ActivityEventsReporter, template

        spawner.RegisterPrefab<TestLanguageSelect>(select => select.Initialize());

        // PersonalizedAdsExperimentsManager, template

        spawner.RegisterSingleton(GameplayProgressApplyManager.ApplyPreviousGameplayProgress);

        // DebugConsoleManager, template

        spawner.RegisterService<ComponentsViewService>();
        spawner.RegisterPrefab<UIViewsFactoryDB>(views => views.RegisterViews(), typeof(IUIViewsFactoryDB));
        RegisterDeprecatedSingletons(spawner);
    }

    /// <summary>Registers all classes of the game that register themselves.</summary>
    public static void RegisterAutoServices(IAppDependencySpawner spawner) => spawner.RegisterAutoDiscoveryServices();

    private static void RegisterDeprecatedSingletons(IAppDependencySpawner spawner)
    {
        spawner.RegisterSingleton(() => new SessionActions());
        spawner.RegisterSingleton(() => new MainSceneFromArtSceneLoadingTimeReporter());
        spawner.RegisterSingleton(() => new PictureLoadingTimeReporter());

        spawner.RegisterSingleton(() => new ReviewAdapterProvider());

        // NativeCloudManagementData, singleton

        spawner.RegisterSingleton(() => new JigsawBehavioursSetupLoggedInfo());

        // DebugBannerInfo, singleton

        // OrvaneAssert, singleton

        spawner.RegisterSingleton(() => new CommonHelper_Android());

        // DebugConsoleAdsProvidersState, singleton
    }
}
