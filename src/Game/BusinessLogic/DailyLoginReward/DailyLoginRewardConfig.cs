using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.BusinessLogic;

/// <summary>The weeks of rewards for coming back each day. None is set while the feature is off.</summary>
/// <param name="DefaultWeeklyRewardsOldUser">For a player who was in the middle of a week when weeks came to be stored.</param>
/// <param name="FreshUserWeeklyRewards">The week that the makers wrote themselves.</param>
/// <param name="MultiplierValue">By how much the claim multiplies the day's reward.</param>
public sealed record DailyLoginRewardConfig(
    bool IsDailyRewardEnable,
    bool AreExpRewardsAvailable,
    WeeklyRewards? DefaultWeeklyRewardsOldUser,
    WeeklyRewards? DefaultWeeklyRewards,
    WeeklyRewards? FreshUserWeeklyRewards,
    int MultiplierValue,
    bool AreFreshRewardsAvailable) : IConfig;

public sealed class DailyLoginRewardPopup(
    ISpecificConfiguratorProviders providers,
    IExperimentsProvider experiments,
    IConfiguratorEventsListener listener) : ConfigGenerator(providers)
{
    private const string CONFIG_KEY = "DailyLoginRewardPopupVariants";
    private const string DEFAULT_VARIANT_NAME = DefaultVariant;
    private const string IS_REWARD_ENABLE_KEY = "isRewardEnable";
    private const string IS_HALF_REWARD = "isHalfReward";
    private const string WEEKLY_REWARDS_KEY = "weeklyRewardsValue";
    private const string MULTIPLIER_FOR_AD = "multiplier_for_ad";

    private GenericConfigurationResult<JsonNode> rewards;

    public override void CreateConfig()
    {
        try
        {
            var variant = experiments.Choose(CONFIG_KEY, GetDeveloperOrRemoteJson(CONFIG_KEY), DEFAULT_VARIANT_NAME);
            listener.ReportFallback(variant, CONFIG_KEY);

            var data = variant.GetData();
            Validate(data);
            data[IS_HALF_REWARD] = Economy.UseHalfDailyLoginRewards;
            rewards = new(data, variant.IsFallback);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            var disabled = new JsonObject { ["name"] = DEFAULT_VARIANT_NAME, [IS_REWARD_ENABLE_KEY] = false, [IS_HALF_REWARD] = false };
            rewards = new(disabled, true);
        }
    }

    public override IConfig GetConfig()
    {
        var data = rewards.Value;
        if (!data[IS_REWARD_ENABLE_KEY].AsBool || !SKU.IsDailyLoginRewardEnabled)
            return new DailyLoginRewardConfig(false, Economy.DoesSupportExpLeveling, null, null, null, 0, false);

        var freshWeek = data.Has(WEEKLY_REWARDS_KEY) ? new WeeklyRewards(data[WEEKLY_REWARDS_KEY].AsArray) : null;
        return new DailyLoginRewardConfig(
            IsDailyRewardEnable: true,
            Economy.DoesSupportExpLeveling,
            DefaultWeeklyRewardsOldUser: data[IS_HALF_REWARD].AsBool ? CreateWeek() : CreateFormerWeek(),
            DefaultWeeklyRewards: CreateWeek(),
            FreshUserWeeklyRewards: freshWeek,
            data[MULTIPLIER_FOR_AD].AsInt,
            AreFreshRewardsAvailable: freshWeek is not null);
    }

    public override bool CheckConfigResolveAsExpected() => !rewards.IsFallbackValue;

    /// <summary>
    /// For all players, unless the remote values bring a week of their own. The claim doubles it. Each of the first six days brings
    /// experience or coins, the seventh both. A week that a player has begun stays as it was.
    /// </summary>
    private static WeeklyRewards CreateWeek() => new(
    [
        new ExpRewardType(25), new CoinsRewardType(5), new ExpRewardType(50), new CoinsRewardType(5),
        new ExpRewardType(100), new CoinsRewardType(10), new ExpAndCoinsRewardType(new CoinsRewardType(15), new ExpRewardType(150)),
    ]);

    /// <summary>Only lets players of an older version end the week that they had begun.</summary>
    private static WeeklyRewards CreateFormerWeek() => new(
    [
        new ExpRewardType(50), new CoinsRewardType(5), new ExpRewardType(100), new CoinsRewardType(10),
        new ExpRewardType(200), new CoinsRewardType(20), new ExpAndCoinsRewardType(new CoinsRewardType(30), new ExpRewardType(300)),
    ]);

    private static void Validate(JsonNode data)
    {
        if (!data.Has(IS_REWARD_ENABLE_KEY)) throw new InvalidOperationException($"Key {IS_REWARD_ENABLE_KEY} is not exist");

        if (data.Has(WEEKLY_REWARDS_KEY) && FindFault(data[WEEKLY_REWARDS_KEY]) is { } fault)
            throw new InvalidOperationException($"Daily login reward config: {WEEKLY_REWARDS_KEY} {fault}");

        if (data.Has(MULTIPLIER_FOR_AD)) return;

        OVL.Error($"Key {MULTIPLIER_FOR_AD} is not exist in daily login reward popup variant");
        data[MULTIPLIER_FOR_AD] = 2;
    }

    private static string? FindFault(JsonNode week)
    {
        if (week is not JsonArray { Count: 7 }) return $"Key {WEEKLY_REWARDS_KEY} should has 7 elements with type and values";

        if (!week.Children.All(day => day.Has("type") && (day.Has("value") || (day.Has("expValue") && day.Has("coinsValue")))))
            return $"Every element in {WEEKLY_REWARDS_KEY} should has type and value or expValue and coinsValue keys";

        return week.Children.SkipLast(1).All(day => day["type"].Value is "coins" or "exp") && week.Children.Last()["type"].Value == "expAndCoins"
            ? null
            : $"Every element in {WEEKLY_REWARDS_KEY} should has type coins or exp, and the last one expAndCoins";
    }
}
