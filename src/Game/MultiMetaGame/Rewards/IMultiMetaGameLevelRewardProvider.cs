namespace Orvane.MultiMetaGame;

/// <summary>Whether the reward of the level can be claimed now, or from when.</summary>
public sealed record RewardAccess(bool IsRewardAvailable, DateTime NextRewardToClaimTime)
{
    public RewardAccess() : this(true, DateTime.MinValue) { }

    public RewardAccess(DateTime nextRewardToClaimTime) : this(false, nextRewardToClaimTime) { }
}

public sealed class RewardForLevel(int level, IMarowenJourneyReward reward) : OrvaneObject
{
    public int Level => level;
    [AutoDispose] public IMarowenJourneyReward MarowenJourneyReward => reward;
}

public sealed class RewardDifference(IMarowenJourneyRewardDifference difference) : OrvaneObject
{
    [AutoDispose] public IMarowenJourneyRewardDifference MarowenJourneyRewardDifference => difference;
}

/// <summary>The reward that a level of the journey gives again and again.</summary>
public interface IMultiMetaGameLevelRewardProvider : IMultiMetaGameAccess
{
    OrvaneEventSource<DateTime> OnRewardAvailableDateChangedAfterClaim { get; set; }
    OrvaneEventSource<DateTime> OnRewardAvailableDateChanged { get; set; }
    OrvaneEventSource OnResetTime { get; set; }

    RewardAccess GetRewardAccess();
    RewardForLevel GetRewardForCurrentLevel();
    TimeSpan GetTimeSpanToAvailableNextReward(DateTime nextRewardDate);
    RewardDifference GetRewardDifference(int baseLevel, int targetLevel);
    void ResetClaimRewardTime();
}
