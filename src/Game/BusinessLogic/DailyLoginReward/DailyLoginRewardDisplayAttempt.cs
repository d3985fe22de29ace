using Orvane.Content;
using Orvane.Engine;

namespace Orvane.BusinessLogic;

/// <summary>Shows the week, if today's reward is still to be had, and pays it.</summary>
public interface IDailyLoginRewardDisplayAttempt : IDisposable
{
    [LogEvent("DailyLoginReward", "PopupDisplayed", ["dayOfWeek", "dayStreak", "lastClaimDate"])]
    OrvaneEventSource<int, int, string> OnUseCaseDialogDisplayed { get; set; }

    [LogEvent("DailyLoginReward", "RewardClaimed", ["rewardType", "value", "isDoubleReward"])]
    OrvaneEventSource<string, int, bool> OnClaimRewardRequested { get; set; }

    /// <returns>Whether a reward was claimed.</returns>
    Task<bool> Run(IWeeklyRewardsProvider provider);
}

/// <inheritdoc cref="IDailyLoginRewardDisplayAttempt"/>
[AutoRegisterUseCase]
public sealed class DailyLoginRewardDisplayAttempt : OrvaneUseCase, IDailyLoginRewardDisplayAttempt
{
    public const string ClaimedInWeekKey = "DailyLoginRewardPopupAlreadyClaimedRewardsInWeek";

    [Inject] private readonly IIsNewUserProvider newUserProvider = null!;
    [AutoDispose] private readonly DailyLoginChecker checker = new();
    [AutoDispose] private readonly IDoubleDailyRewardMultiplierUseCase multiplier;
    private readonly PrefsValue<int> claimedInWeek = new(ClaimedInWeekKey, 0);

    // Counts the day that is on offer, too.
    private readonly PrefsValue<int> streak = new("DailyLoginRewardPopupStreakClaimedDays", 1);

    public DailyLoginRewardDisplayAttempt() => multiplier = CreateUseCase<IDoubleDailyRewardMultiplierUseCase>();

    public OrvaneEventSource<int, int, string> OnUseCaseDialogDisplayed { get; set; } = new();
    public OrvaneEventSource<string, int, bool> OnClaimRewardRequested { get; set; } = new();

    public async Task<bool> Run(IWeeklyRewardsProvider provider)
    {
        if (checker.WasRewardClaimedTodayOrInFuture() || newUserProvider.IsNewUser) return false;
        if (checker.WasRewardClaimedYesterday()) streak.Value = 1;

        OnUseCaseDialogDisplayed.Invoke(claimedInWeek.Value + 1, streak.Value, checker.LastClaimDate);
        provider.Refresh();
        using var popup = UsingObjectScope(CreateComponent<IDailyLoginRewardComponent>);
        var choice = await Async.WaitFor(popup.Show(provider.GetRewards(), claimedInWeek.Value, streak.Value, provider.GetMultiplierForAdValue()));

        var reward = provider.GetRewards().GetReward(claimedInWeek.Value);
        using var claim = UsingObjectScope(CreateUseCase<IDailyLoginRewardClaimUseCase>);
        claim.OnClaimRewardRequested += CreateHandler(OnClaimRewardRequested);
        var isMultiplied = await Async.WaitFor(multiplier.Multiplayer(choice));
        claim.ClaimReward(reward, popup.RewardSpawnPosition, isMultiplied, provider.GetMultiplierForAdValue());
        KeepClaim();
        popup.Close();
        return true;
    }

    private void KeepClaim()
    {
        claimedInWeek.Value = (claimedInWeek.Value + 1) % WeeklyRewards.DaysOfWeek;
        streak.Value++;
        checker.SaveCurrentLocalDate();

        // The record lies among the preferences: one commit keeps the day and its reward, so a kill leaves both or neither.
        GetDependency<IPlayerDataManager>().SaveLocalData();
        Preferences.Flush();
    }
}
