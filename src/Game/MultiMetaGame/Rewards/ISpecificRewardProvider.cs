namespace Orvane.MultiMetaGame;

public interface IMarowenJourneyReward : IDisposable
{
    Task Claim();
}

public interface IMarowenJourneyRewardDifference;

/// <summary>What this game gives for a level of the journey. Each reward is a new object, for the caller to dispose.</summary>
public interface ISpecificRewardProvider
{
    OrvaneEventSource<string> OnRewardClaimed { get; set; }

    IMarowenJourneyReward GetRewardForSpecificLevel(int level);
    IMarowenJourneyRewardDifference GetRewardDifference(int baseLevel, int targetLevel);
}
