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
