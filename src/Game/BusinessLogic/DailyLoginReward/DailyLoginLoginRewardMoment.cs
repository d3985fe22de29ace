/*
 * Runs one attempt at the daily login reward and tells whether it was claimed. The constructor
 * builds the week's rewards from the config, the new-user state and the stored count of claimed
 * days, and passes the provider's events on to its own. Run checks the config's switches and hands
 * that provider to an attempt that lives for one call.
 */
namespace Orvane.BusinessLogic;

public interface IDailyLoginRewardMomentUseCase : IDisposable
{
    /// <returns>Whether a reward was claimed.</returns>
    Task<bool> Run();
}

public interface IDailyLoginInfoProvider
{
    [LogEvent("DailyLoginReward", "OldDataSaved", ["rewardsSaved"])]
    OrvaneEventSource<string> OnOldDataSaved { get; set; }

    [LogEvent("DailyLoginReward", "RewardsRefreshed", ["rewardsSaved"])]
    OrvaneEventSource<string> OnRewardsRefreshed { get; set; }

    [LogEvent("DailyLoginReward", "RewardsMissing")]
    OrvaneEventSource OnRewardsMissing { get; set; }
}

/// <summary>One occasion for the day's reward, in games that have it.</summary>
[AutoRegisterUseCase]
public sealed class DailyLoginLoginRewardMoment : OrvaneUseCase, IDailyLoginRewardMomentUseCase, IDailyLoginInfoProvider
{
    private readonly DailyLoginRewardConfig config;
    [AutoDispose] private readonly WeeklyRewardsProvider provider;

    public DailyLoginLoginRewardMoment()
    {
        config = GetConfig<DailyLoginRewardConfig>();
        // Read once, with 0 when nothing is stored; the provider keeps this count even if the
        // stored one changes later.
        var claimedDays = new PrefsValue<int>(DailyLoginRewardDisplayAttempt.ClaimedInWeekKey, 0).Value;
        provider = new WeeklyRewardsProvider(config, GetDependency<IIsNewUserProvider>(), claimedDays);
        provider.OnOldDataSaved += CreateHandler(OnOldDataSaved);
        provider.OnWeeklyRewardsRefreshed += CreateHandler(OnRewardsRefreshed);
        provider.OnRewardsValuesMissing += CreateHandler(() =>
        {
            OnRewardsMissing.Invoke();
            OVL.Fatal("Daily login rewards values are missing!");
        });
    }

    public OrvaneEventSource<string> OnOldDataSaved { get; set; } = new();
    public OrvaneEventSource<string> OnRewardsRefreshed { get; set; } = new();
    public OrvaneEventSource OnRewardsMissing { get; set; } = new();

    public async Task<bool> Run()
    {
        // Either switch being off ends the run before an attempt is created.
        if (!config.IsDailyRewardEnable || !config.AreExpRewardsAvailable) return false;

        using var attempt = UsingObjectScope(CreateUseCase<IDailyLoginRewardDisplayAttempt>);
        // Awaited here rather than returned as a task, because leaving the method disposes the
        // attempt.
        return await Async.WaitFor(attempt.Run(provider));
    }
}
