/*
 * Pairs each configuration record type with the generator that makes it, and hands the whole set
 * to the caller. GetServiceResolversObjects drives everything: it registers the generators, lets
 * them create their configs in that order, asks whether they resolved as expected and tells the
 * listener if they all did. The constructor's arguments are shared among the generators, which
 * receive only the ones they ask for. The state kept here is one ordered map, filled during that
 * call, so an instance serves a single call.
 */
using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.MultiMetaGame;
using Orvane.Services;
using Orvane.Services.DeviceInfo;
using Orvane.Social;
using Orvane.Toolkit;
using Orvane.Tools;
using Orvane.UI;

namespace Orvane.Configuration;

/// <summary>Which generator makes which configuration record.</summary>
public sealed class GenericConfigurationResolver(
    ISpecificConfiguratorProviders providers,
    IConfiguratorEventsListener listener,
    IExperimentsProvider experiments,
    string remoteValuesBucket,
    ICountryCodeEvent countryCodeEvent) : OrvaneObject, IConfigurationDefinition
{
    // Resolved in the order of registration: a later generator of the same experiment replaces the selection of an earlier one.
    private readonly OrderedDictionary<Type, IConfigGenerator> configs = [];

    /// <summary>
    /// Call this once for each instance: a second call would register UserGiftConfig again, and Add
    /// throws for a key that is already there. The values of the returned map are generators, not
    /// records; the record itself comes from a generator's GetConfig.
    /// </summary>
    public IReadOnlyDictionary<Type, IConfigGenerator> GetServiceResolversObjects()
    {
        // Has to finish before the loop, which runs over whatever the map holds. Up to this point
        // the generators are only constructed; their CreateConfig has not been called.
        RegisterAll();
        // Nothing is caught here, so a generator that throws ends the loop: those after it are not
        // created, the listener hears nothing and the caller gets no map.
        // CloudDifferenceDetectionInfo, for example, catches its own failure and takes built-in
        // values, which lets the loop go on.
        foreach (var generator in configs.Values) generator.CreateConfig();
        // Comes after the loop because a generator's answer can depend on how its CreateConfig
        // went. A single fallback is enough to keep the listener from being called, but the map is
        // returned all the same.
        if (CheckConfigObjectResolving()) listener.OnExpectedResolved();

        // A copy, so adding or removing entries in it does not touch configs, though the
        // generators inside are the same objects. Dictionary promises no order, so callers must
        // not rely on the order of registration.
        return new Dictionary<Type, IConfigGenerator>(configs);
    }

    /// <summary>
    /// All stops at the first generator that answers false, so the later ones are not asked. An
    /// empty map gives true, so the answer means something only once the generators are registered
    /// and created.
    /// </summary>
    public bool CheckConfigObjectResolving() => configs.Values.All(generator => generator.CheckConfigResolveAsExpected());

    /// <summary>
    /// A new configuration needs one line here, with its record type and its generator. Its place
    /// matters when it shares an experiment with another generator, because the later one wins; put
    /// it after those it should override. The arguments differ from one constructor to the next, in
    /// number and in order.
    /// </summary>
    private void RegisterAll()
    {
        Register<UserGiftConfig>(new UserGift(providers));
        Register<ContentResourceConfig>(new ContentTexturesProvider(providers, experiments, listener));
        Register<PremiumCurrencyConfig>(new PremiumCurrencyInfo(providers));
        Register<EconomyConfig>(new EconomyConfigProvider(providers));
        Register<ApplicationRestartRequestConfig>(new AutoRestartRequestInfo(providers));
        Register<NormalExperimentConfig>(new NormalExperimentInfo(providers));
        Register<ResourceDefinitionConfig>(new ResourceDefinitionConfigGeneratorProvider(providers));
        Register<CollectionPreviewPathConfig>(new CollectionPreviewPathConfigGeneratorProvider(providers));
        Register<TextureResolutionConfig>(new TextureResolutionConfigGeneratorProvider(providers));
        Register<CountryTierConfig>(new CountryTierDefinition(providers));
        // Some generators are nested in the record type they make, as here, and are reached
        // through its name.
        Register<AdsManagerConfig>(new AdsManagerConfig.AdsManager(providers, experiments));
        Register<SocialLinksConfig>(new SocialLinksProvider(providers));
        Register<UnlockStateConfig>(new ContentUnlockingStrategyConfiguration(providers, experiments));
        Register<LevelUpPopupConfig>(new LevelUpPopup(providers));
        Register<AnalyticsConfig>(new AnalyticsConfigProvider(providers));
        Register<CommonLinksConfig>(new CommonLinksConfiguration(providers));
        Register<ForceUpdateConfig>(new ForceUpdateAppProvider(providers, experiments, listener));
        Register<ExpBonusRewardConfig>(new ExpBonusReward(providers, experiments, listener));
        Register<ContentAPIConfig>(new ContentAPIConfigProvider(providers));
        Register<LevelAndExpVisualConfig>(new LevelAndExpVisual(providers));
        Register<ExpInGameplayManagerConfig>(new ExpInGameplayManager(providers));
        Register<HomeTabConfig>(new HomeTab(providers));
        Register<TagsConfig>(new TagsConfigGenerator(providers, experiments, listener));
        Register<MenuTabTypesConfig>(new MenuTabsProvider(providers));
        Register<HeaderViewConfig>(new HeaderViewConfig.HeaderView(providers));
        Register<ArtPreviewConfig>(new ArtPreview(providers, experiments, listener));
        // The only generator that is given remoteValuesBucket.
        Register<GameEventDefinitionConfig>(new GameEventDefinition(providers, listener, remoteValuesBucket));
        Register<AdBreakConfig>(new AdBreakConfig.AdBreak(providers, experiments, listener));
        Register<DailyLoginRewardConfig>(new DailyLoginRewardPopup(providers, experiments, listener));
        Register<DoublingExperienceVariantConfig>(new FinishedArtDoublingExperience(providers, experiments, listener));
        Register<CoinOffersGameplayRewardPopupVariantConfig>(new CoinsOfferGameplayRewardProvider(providers, experiments));
        // The only generator that is given countryCodeEvent.
        Register<CountryCodeConfig>(new CountryCodeGenericConfigGenerator(providers, listener, countryCodeEvent));
        Register<AdsBannerConfig>(new AdsBanners(providers, listener, experiments));
        Register<MediationConfig>(new MediationConfigGeneratorSelection(providers));
        Register<MediationEndpointsConfig>(new MediationEndpointsConfigProvider(providers));
        Register<OrvaneDateServiceConfig>(new OrvaneDateOffsetIsEnable(providers, listener));
        Register<ContentBucketConfig>(new ContentBucketTypeProvider(providers));
        Register<DeveloperModeServiceConfig>(new DeveloperModeServiceConfig.DeveloperMode(providers));
        Register<DebugConsoleConfig>(new DebugConsoleConfigProvider(providers));
        Register<MakersWishesConfig>(new MakersWishesConfigProvider(providers));
        Register<NotificationsConfig>(new NotificationsConfig.Notifications(providers, listener, experiments));
        Register<LoginReminderServiceConfig>(new FbLoginReminderDayInCohortConfigProvider(providers, listener));
        Register<RevenueLoggerServiceConfig>(new AdsRevenueLogger(providers, listener));
        Register<PlayerDataConfig>(new PlayerDataConfiguration(providers));
        Register<NewUserContentUnlockerConfig>(new NewUserContentUnlockerProvider(providers));
        Register<CloudConfig>(new CloudConfigProvider(providers, experiments));
        Register<CredentialsProviderConfig>(new CredentialsProviderConfigProvider(providers));
        Register<CloudVersionConfig>(new CloudVersionInfo(providers));
        Register<HapticsConfig>(new HapticConfigProvider(providers));
        Register<AdsSdkConfig>(new AdsSdkConfigProvider(providers));
        Register<BannerAreaSizeIncreaseConfig>(new BannerAreaSizeIncrease(providers));
        Register<CredentialsBinderConfig>(new CredentialsBinder(providers));
        Register<ZipFilePathConfig>(new ZipFilePathConfigBinder(providers));
        Register<AppOpenerConfig>(new AppOpenerConfigResolver(providers));
        // Mind the names: this resolver is registered for the placement after a finished art,
        // while CrossPromoConfig has CrossPromoInfo as its generator further down. It is
        // constructed without providers.
        Register<FinishArtPlacementConfig>(new CrossPromoConfigResolver());
        Register<DifferenceDetectionConfig>(new CloudDifferenceDetectionInfo(providers));
        Register<AppSetIdConfig>(new AppSetIdConfigResolver(providers));
        Register<OrvaneAdConfig>(new OrvaneAdConfig.OrvaneAdProvider(providers));
        Register<RewardSystemConfig>(new RewardSystemProvider(providers));
        Register<ApplicationInfoConfig>(new ApplicationsBaseInfoConfigProvider(providers));
        Register<LevelingEconomyConfig>(new LevelingEconomyConfigProvider(providers));
        Register<MultiMetaGameConfig>(new MultiMetaGameConfigProvider(providers, experiments, listener));
        Register<HapticHintsConfig>(new HapticHintsConfigProvider(providers, experiments));
        Register<InitialInputConfig>(new InitialInputConfigProvider(providers, experiments));
        Register<TutorialConfig>(new TutorialConfigProvider(providers, experiments));
        Register<FirstRunArtSceneOpenConfig>(new FirstRunArtSceneOpenConfigProvider(providers, experiments));
        Register<ValidDateTimeConfig>(new ValidDateTimeConfigProvider(providers));
        // The generator nested in ContentConfig, which is a different class from the top-level
        // ContentConfigProvider.
        Register<ContentConfig>(new ContentConfig.ContentConfigProvider(providers));
        Register<DownloadedDataCacheConfig>(new DownloadedDataCacheConfigProvider(providers));
        Register<CrossPromoConfig>(new CrossPromoInfo(providers));
        Register<MultiMetaLotusesPerArtConfig>(new MultiMetaGameLotusesPerArtProvider(providers));
        Register<FeaturedGalleryFromOfferConfig>(new FeaturedGalleryInfo(providers));
        Register<DeviceTypeConfig>(new DeviceTypeProvider(providers));
        Register<MultiAppEasyAccessConfig>(new MultiAppEasyAccessProvider(providers));
        Register<MultiMetaGameTutorialConfig>(new MultiMetaTutorialProvider(providers));
        Register<DeepLinksConfig>(new DeepLinksConfigProvider(providers));
        Register<AppEntryConfig>(new AppEntryConfigProvider(providers));
        Register<GoogleAuthConfig>(new GoogleAuthConfigProvider(providers));
        Register<ApplePencilConfig>(new ApplePencilConfigProvider(providers));
        Register<LoadingScreenConfig>(new LoadingScreenConfigProvider(providers));
        Register<ConfettiAnimationConfig>(new ConfettiAnimationConfigProvider(providers));
        Register<BackButtonConfig>(new BackButtonConfigProvider(providers));
        Register<ShareConfig>(new ShareConfigProvider(providers, listener));
        Register<AttributionInfoAdServiceProviderConfig>(new AttributionInfoAdServiceConfigProvider(providers));
        Register<CouponConfig>(new CouponConfigGenerator(providers));
        Register<PatternShareConfig>(new PatternShareConfigGenerator(providers));
        Register<LevelingStrategyConfig>(new LevelingStrategyConfigGenerator(providers));
        Register<UserTimeLimitedGestureLoggerConfig>(new UserTimeLimitedGestureLoggerConfigProvider(providers));
        Register<FbGroupCollectionConfig>(new FbGroupCollectionInfo(providers));
        Register<SocialTabConfig>(new SocialTabConfigProvider(providers));
        Register<SocialMessagesConfig>(new SocialMessagesConfigProvider());
        Register<FriendSuggestionsConfig>(new FriendSuggestionsConfigProvider(providers));
        Register<FriendSuggestionPopupConfig>(new FriendSuggestionPopupConfigProvider(providers));
        Register<AnalyticsServiceSdkConfig>(new AnalyticsServiceSdkConfigProvider(providers));
        Register<AttributionConfig>(new AttributionConfigProvider(providers));
        Register<DarkModeConfiguration>(new DarkModeConfigProvider(providers));
        Register<LocalizationsUrlConfig>(new LocalizationsUrlConfigProvider(providers));
        Register<ContentBucketUrlsConfig>(new ContentBucketUrlsConfigProvider(providers));
        Register<OrvaneInterstitialConfig>(new OrvaneInterstitialConfigProvider(providers, experiments, listener));
        Register<PersistenceConfig>(new PersistenceConfigProvider(providers));
        Register<AdsPersonalizationConfig>(new AdsPersonalizationConfigProvider(providers));
        Register<DeviceInfoConfig>(new DeviceInfoConfigProvider(providers));
        // Needs no providers, since it asks the hardware directly when its config is created.
        Register<InputCapabilitiesConfig>(new InputCapabilitiesConfigProvider());
        Register<ContentImageLoaderConfig>(new ContentImageLoaderConfigProvider(providers));
        Register<GridPaintingGameplayConfig>(new GridPaintingGameplayConfigProvider(providers));
    }

    /// <summary>
    /// Add throws on a type that is already registered, so a duplicate line shows up at the first
    /// run instead of quietly replacing the earlier generator. T serves only as the key and only
    /// has to be an IConfig. The compiler does not check that the generator's GetConfig returns a
    /// T, so a mismatched pair would still build; keep the two in step by hand.
    /// </summary>
    private void Register<T>(IConfigGenerator generator) where T : IConfig => configs.Add(typeof(T), generator);
}
