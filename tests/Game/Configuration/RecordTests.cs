using Orvane.Configuration;

namespace Orvane.Game.Tests.Configuration;

public class RecordTests
{
    /// <summary>Remote values and developer message in, part of the record out. Apostrophes stand for quotes.</summary>
    [Theory]
    [InlineData("{'BannerAreaSizeIncrease':250}", "", "BannerAreaSizeIncreaseConfig", "'SizeIncrease':2}")]
    [InlineData("{'BannersConfigV6':[{'name':'a','weight':1,'position':'top','width':'fullWidth','provider':'max','adRefreshMode_v3':'manual','subproviders':[{'subprovider_name':'mediation','placement_uuid':'x'},{'subprovider_name':'2','placement_uuid':'y'}]}]}", "",
        "AdsBannerConfig", "'BannerPosition':'Top','WidthTypeForPhone':'FullWidth','BannerProviderType':'Max','BannerRefreshMode':'Manual','AdRefreshTime':0,'WaterfallPlacements':[],'SubproviderUUIDs':{'2':'y'}")]
    [InlineData("{'BannersConfigV6':[{'name':'a','weight':1,'position':'TOP','width':'fullWidth','provider':'max','adRefreshMode_v3':'manual'}]}", "",
        "AdsBannerConfig", "'PlacementName':'none','BannerPosition':'Bottom'")]
    [InlineData("{'RewardPopupVariants':[{'name':'a','weight':1,'coinsStage':10}]}", "", "CoinOffersGameplayRewardPopupVariantConfig", "[10,10,10,30]")]
    [InlineData("{'AdBreakTimerV2':[{'name':'a','weight':1,'coin_reward_amount':5,'time_to_ad_break':200,'time_to_reduce':50}],'AdBreakTypeV2':[{'name':'b','weight':1,'ad_break_type':'Timer','coin_reward_amount':8,'interstitials_limit':-3}]}", "",
        "AdBreakConfig", "'AdBreakType':'Timer','TimeToNextBreakInSeconds':150,'AmountToCountDown':10,'CoinRewardAmount':8,'IsInterstitialsLimitActive':false,'InterstitialsLimitCount':0")]
    [InlineData("{'AdBreakTimerV2':[{'name':'a','weight':1,'coin_reward_amount':5,'time_to_ad_break':200,'amount_to_count_down':3}],'AdBreakTypeV2':[{'name':'b','weight':1,'ad_break_type':'TimerWithCounter'}]}", "",
        "AdBreakConfig", "'IsDisabled':true")] // the colouring has no counter
    [InlineData("{'PreviewTextureConfig':[{'name':'a','weight':1,'visibility':50,'variant_alias':'soft'}],'ContentExpirationDate':{'expiration_date':'31/12/2025 23:59'}}", "",
        "ContentResourceConfig", "'UpdateDate':'2025-12-31T23:59:00','TextureVariantName':'soft','IsVariantSelected':true,'ArtVisibility':0.5")]
    [InlineData("{'LevelingStrategy':{'mode':'newnomigration'}}", "", "LevelingStrategyConfig", "'Mode':'NewNoMigration'")]
    [InlineData("{'LevelingStrategy':{'mode':'newnomigration'}}", "{'LevelingStrategy':'3'}", "LevelingStrategyConfig", "'Mode':'NewWithMigration','ShouldMigrate':true")]
    [InlineData("{'CloudDifferenceDetection':{'TransactionAmountLimit':'MAX','SimilarityLevelDifferenceThreshold':5}}", "",
        "DifferenceDetectionConfig", "'TransactionAmountLimit':2147483647,'LevelDifferenceThreshold':5,'ArtCountLimit':2147483647")]
    [InlineData("{'CloudDifferenceDetection':{'TransactionAmountLimit':3,'ArtCountLimit':'many','CollectionCountLimit':4}}", "",
        "DifferenceDetectionConfig", "'TransactionAmountLimit':3,'LevelDifferenceThreshold':2,'ArtCountLimit':2147483647,'CollectionCountLimit':2147483647")]
    [InlineData("{'DailyLoginRewardPopupVariants':[{'name':'a','weight':1,'isRewardEnable':true}]}", "",
        "DailyLoginRewardConfig", "'IsDailyRewardEnable':true,'AreExpRewardsAvailable':true,'DefaultWeeklyRewardsOldUser':{},'DefaultWeeklyRewards':{},'FreshUserWeeklyRewards':null,'MultiplierValue':2")]
    [InlineData("{'DailyLoginRewardPopupVariants':[{'name':'a','weight':1,'isRewardEnable':true,'weeklyRewardsValue':[{'type':'exp','value':1}]}]}", "",
        "DailyLoginRewardConfig", "'IsDailyRewardEnable':false")]
    [InlineData("{'DailyLoginRewardPopupVariants':[{'name':'a','weight':1,'isRewardEnable':true,'weeklyRewardsValue':[{'type':'exp','value':1},{'type':'exp','value':1},{'type':'exp','value':1},{'type':'exp','value':1},{'type':'exp','value':1},{'type':'coins','value':2},{'type':'expAndCoins','expValue':3,'coinsValue':4}]}]}", "",
        "DailyLoginRewardConfig", "'IsDailyRewardEnable':true")]
    [InlineData("{'DailyLoginRewardPopupVariants':[{'name':'a','weight':1,'isRewardEnable':true,'weeklyRewardsValue':[{'type':'exp','value':1},{'type':'exp','value':1},{'type':'exp','value':1},{'type':'exp','value':1},{'type':'exp','value':1},{'type':'coins','value':2},{'type':'exp','value':3}]}]}", "",
        "DailyLoginRewardConfig", "'IsDailyRewardEnable':false")] // the last tile shows both kinds
    [InlineData("{'GameEventDefinition':{'version':7,'gameEvents':[{'eventName':'e','start_date':'01/02/2026 10:00:00','end_date':'01/03/2026 10:00','shopPriceDiscount':'fifty_percent'}]}}", "",
        "GameEventDefinitionConfig", "'StartDate':'0001-01-01T00:00:00','EndDate':'2026-03-01T10:00:00','DaysBeforeEventReminder':0,'ExpMultiplier':0,'KindOfDiscount':'NONE'")]
    [InlineData("{'HomeTabColors':{'GradientLeftColorLight':'#FF0000','GradientRightColorLight':'no colour'}}", "",
        "HomeTabConfig", "'GradientColorLeft':{'R':1,'G':0,'B':0,'A':1},'GradientColorRight':{'R':0.31,'G':0.63,'B':0.95,'A':1}")]
    [InlineData("{'OrvaneInterstitialConfig':[{'name':'a','weight':1,'areOrvaneAdsEnabled':true,'definitions':[],'onboardingSequence':['x'],'segments':[{'segmentId':'s','maxActiveDays':0,'contentPool':['x']}]}]}", "",
        "OrvaneInterstitialConfig", "'AreOrvaneAdsEnabled':true,'ShowAdsToExistingUsers':false,'IsOrvaneInterstitialsEnabled':true,'InterstitialContentData':{},'OnboardingSequence':[],'Segments':[{'SegmentId':'s','MinActiveDays':0,'MaxActiveDays':0,'ShowInterstitialAd':false,'AdIntensityCap':null,'ContentPool':[]}]")]
    [InlineData("{'AppForceUpdate':[{'name':'a','weight':1,'isUpdateEnable':true,'app_id':'remote'}]}", "", "ForceUpdateConfig", "'ActiveState':'Enabled','IsForceUpdateEnabled':false,'IOSAppId':'IOS_APP_STORE_ID value 1'")]
    [InlineData("{'MultiMetaGameSecurityRollout':[{'name':'a','weight':1,'isEnabled':true}],'MultiMetaGameConfig':{'minutes_to_end_event_server_difference':5,'hours_between_rewards':2,'rollout_name':'r','delay_between_events_seconds':9,'minimum_level_ftue':3,'rewards_per_level':[{'level':1,'coins':2,'experience':3,'category_to_unlock':''}]}}", "",
        "MultiMetaGameConfig", "'DelayBetweenRewards':'02:00:00','RewardsPerLevel':[{'Level':1,'Coins':2,'Experience':3,'CategoryToUnlock':{'HasValue':true}}]")]
    [InlineData("{'MultiMetaGameSecurityRollout':[{'name':'a','weight':1,'isEnabled':true}],'MultiMetaGameConfig':{'hours_between_rewards':2}}", "", "MultiMetaGameConfig", "'IsMultiMetaEnabled':false")]
    [InlineData("{'FriendSuggestionsPopupConfig':{'IntervalSeconds':100000}}", "", "FriendSuggestionPopupConfig", "'IntervalSeconds':86400")]
    [InlineData("{'ApplicationsBaseInfo':[{'appName':'a','fullName':'Full'}]}", "", "ApplicationInfoConfig", "'FullName':'Full','ShortName':'Full'")]
    [InlineData("{'AnalyticsEventsRevenueMultiplierPercentage':{'RevenuePercentageMultiplier':101,'FacebookAnalyticsMultiplierIsEnabled':true}}", "",
        "AnalyticsConfig", "ForFacebook':false,'IsRevenueMultiplierPercentageEnabledForFirebase':false,'RevenueMultiplierInPercentage':100")]
    [InlineData("{'country':'UNKNOWN'}", "", "CountryCodeConfig", "'##'")]
    [InlineData("{}", "{'timeOffset':-30}", "OrvaneDateServiceConfig", "'OverrideEnable':true,'OverrideValue':'-00:30:00'")]
    [InlineData("{}", "{'countryTier':5}", "CountryTierConfig", "'ShouldUseCountryTier':true,'CountryTier':5")]
    [InlineData("{}", "{'contentBucketType':'Test'}", "ContentBucketConfig", "'ForcedContentBucketType':'Test','IsForcingContentBucket':true")]
    [InlineData("{}", "{'contentBucketType':'Tset'}", "ContentBucketConfig", "'ForcedContentBucketType':'Production','IsForcingContentBucket':false")]
    [InlineData("{}", "{'MediationEndpointType':'Development','MediationVariantOverride':'none'}", "MediationConfig", "'MediationVariantOverride':{'HasValue':false},'MediationEndpointType':'Development'")]
    public void A_value_from_outside_reaches_its_record(string remoteValues, string developerMessage, string record, string expected)
    {
        using var game = new TestGame();
        var sources = new TestSources(GameplayType.Coloring, remoteValues.Replace('\'', '"'), developerMessage.Replace('\'', '"'));

        Assert.Contains(expected.Replace('\'', '"'), sources.Build().Describe(Find(record)));
    }

    [Theory]
    [InlineData(GameplayType.BlockJigsaw, false, "InitialInputConfig", "'InitialInputScheme':'UserChoice','AllowSchemeChange':true")]
    [InlineData(GameplayType.BlockJigsaw, true, "InitialInputConfig", "'InitialInputScheme':'TwoHanded','AllowSchemeChange':false")]
    [InlineData(GameplayType.BlockJigsaw, false, "AdBreakConfig", "'IsDisabled':true,'AdBreakType':'Disabled','TimeToNextBreakInSeconds':0")]
    [InlineData(GameplayType.CrossStitch, false, "UserGiftConfig", "'GameID':'crossstitch'")]
    [InlineData(GameplayType.CrossStitch, false, "PatternShareConfig", "'SendPatternEnabled':true")]
    [InlineData(GameplayType.Jigsaw, true, "TextureResolutionConfig", "'ResolutionOffset':0")]
    public void Records_follow_the_game_and_the_device(GameplayType game, bool isTablet, string record, string expected)
    {
        using var running = new TestGame();
        var sources = new TestSources(game, """{"BlockJigsawInitialInputScheme":[{"name":"default","weight":1,"inputScheme":"UserChoice"}]}""") { IsTablet = !isTablet };
        var configurator = sources.Build();
        // A window changes its shape at any time.
        sources.IsTablet = isTablet;

        Assert.Contains(expected.Replace('\'', '"'), configurator.Describe(Find(record)));
    }

    [Fact]
    public void Asking_for_what_nobody_makes_tells_the_type()
    {
        using var game = new TestGame();
        var configurator = new TestSources().Build();

        Assert.EndsWith("Config of type Unknown not found", Assert.Throws<MissingConfigurationException>(() => configurator.CreateConfig<Unknown>()).Message);
        Assert.Throws<ArgumentException>(() => configurator.CreateConfig(typeof(string)));
        Assert.Throws<ArgumentException>(() => GameplaySkuTypeTranslator.GetSkuType((GameplayType)3));
    }

    private static Type Find(string record) => typeof(Configurator).Assembly.GetTypes().Single(type => type.IsAssignableTo(typeof(IConfig)) && type.Name == record);

    private readonly record struct Unknown : IConfig;
}
