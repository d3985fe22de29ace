using System.Numerics;

namespace Orvane.MultiMetaGame;

public interface IMarowenJourneyReward : IDisposable
{
    Task Claim();
}

/// <summary>The reward of a level in this game's own terms. The positions are where coins and stars fly from.</summary>
public interface IPelmoraMarowenJourneyReward : IMarowenJourneyReward
{
    int CoinsAmount { get; }
    int ExpAmount { get; }
    Optional<string> CategoryIdToClaim { get; }

    void SetCoinsPosition(Vector2 position);
    void SetExpPosition(Vector2 position);
}

public interface IMarowenJourneyRewardDifference;

/// <summary>What a level gives more than another, and the collection that it opens.</summary>
public interface IPelmoraMarowenJourneyRewardDifference : IMarowenJourneyRewardDifference, IDisposable
{
    int CoinsAmount { get; }
    int ExpAmount { get; }
    Optional<string> CategoryIdToClaim { get; }
}

/// <summary>What this game gives for a level of the journey. Each reward is a new object, for the caller to dispose.</summary>
public interface ISpecificRewardProvider
{
    OrvaneEventSource<string> OnRewardClaimed { get; set; }

    IMarowenJourneyReward GetRewardForSpecificLevel(int level);
    IMarowenJourneyRewardDifference GetRewardDifference(int baseLevel, int targetLevel);
}
