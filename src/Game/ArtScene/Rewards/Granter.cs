using System.Numerics;

namespace Orvane.ArtScene;

/// <summary>An offer that others keep out of the way of while it is on the screen, or waits for the player.</summary>
public interface IDisplayable
{
    bool IsVisible { get; }
}

/// <param name="rewardMomentProvider">The gameplay's.</param>
/// <param name="rewards">In the order in which they are asked; empty places are left out.</param>
public sealed class RewardSystemFactory(IRewardMomentProvider rewardMomentProvider, IReward?[] rewards)
{
    public Granter CreateGranter() => new([.. rewards.OfType<IReward>()], rewardMomentProvider);
}

/// <summary>Turns each reward moment into at most one reward.</summary>
public sealed class Granter : OrvaneObject
{
    public Granter(IReward[] rewards, IRewardMomentProvider rewardMomentProvider) =>
        rewardMomentProvider.OnRewardMomentOccured += CreateHandler<Vector2>(position => Chooser.PickReward(rewards)?.Grant(position));
}

public static class Chooser
{
    /// <summary>The first that is ready; those after it are not asked.</summary>
    public static IReward? PickReward(IReward[] rewardControllers) => Array.Find(rewardControllers, static reward => reward.IsReady());
}
