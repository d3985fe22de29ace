/*
 * Pays out a daily reward and reports each part of it, and answers separately whether a claim is
 * to be multiplied. ClaimReward scales the reward, splits it into coins and experience, and sends
 * each part through its own use case. Multiplayer's answer has the form of the useMultiplier
 * argument, but the caller has to carry it over.
 */
using System.Numerics;

namespace Orvane.BusinessLogic;

/// <summary>The claim that the player has chosen.</summary>
public enum DailyRewardType
{
    Normal = 0,
    DoubledClaim = 2,
}

public interface IDailyLoginRewardClaimUseCase : IDisposable
{
    /// <summary>For each kind of reward: its name, the amount paid, and whether that was multiplied.</summary>
    OrvaneEventSource<string, int, bool> OnClaimRewardRequested { get; set; }

    void ClaimReward(IRewardType rewardToClaim, Vector2 rewardSpawnPosition, bool useMultiplier, int multiplierValue);
}

/// <summary>Pays a day's reward, and lets it fly into the counters.</summary>
[AutoRegisterUseCase]
public sealed class DailyLoginRewardClaimUseCase : OrvaneUseCase, IDailyLoginRewardClaimUseCase
{
    public OrvaneEventSource<string, int, bool> OnClaimRewardRequested { get; set; } = new();

    public void ClaimReward(IRewardType rewardToClaim, Vector2 rewardSpawnPosition, bool useMultiplier, int multiplierValue)
    {
        // Scaling comes before the split, so both parts of a combined reward come from the scaled
        // one. Without the multiplier the factor is 1, whatever multiplierValue holds. A kind of
        // reward not listed here throws before anything is paid.
        var (coins, experience) = rewardToClaim.Times(useMultiplier ? multiplierValue : 1) switch
        {
            CoinsRewardType only => (only, null),
            ExpRewardType only => (null, only),
            ExpAndCoinsRewardType both => (both.CoinsRewardType, both.ExpRewardType),
            _ => throw new UnexpectedRewardTypeException(rewardToClaim.GetType()),
        };
        // A part that the reward lacks is null and is neither paid nor reported; a combined reward
        // raises the event twice, coins first.
        if (coins is not null) GrantCoins(coins.Value, rewardSpawnPosition, useMultiplier);
        if (experience is not null) GrantExperience(experience.Value, rewardSpawnPosition, useMultiplier);
    }

    private void GrantCoins(int amount, Vector2 from, bool isMultiplied)
    {
        using var coins = CreateUseCase<IAddCoins>();
        // The transaction is recorded within this call, so the coins are the player's before they
        // land in the counter. No transaction id is given, so each call pays, and calling once per
        // claim is up to the caller.
        coins.AddWithAnimation(amount, "DailyLoginReward", new Vector3(from, 0), useDelay: true);
        // The amount is already multiplied; the flag only says so and must not lead to a second
        // multiplication.
        OnClaimRewardRequested.Invoke("coins", amount, isMultiplied);
    }

    private void GrantExperience(int amount, Vector2 from, bool isMultiplied)
    {
        using var experience = CreateUseCase<IAddExperienceUseCase>();
        experience.AddExp(amount, from, useDelay: true);
        OnClaimRewardRequested.Invoke("experience", amount, isMultiplied);
    }
}

public interface IDoubleDailyRewardMultiplierUseCase : IDisposable
{
    bool IsDoubleRewardAvailable();

    /// <returns>Whether the reward is to be multiplied.</returns>
    Task<bool> Multiplayer(DailyRewardType type);
}

/// <summary>The multiplied reward costs nothing, not even a film.</summary>
[AutoRegisterUseCase]
public sealed class DoubleDailyRewardMultiplierUseCase : OrvaneUseCase, IDoubleDailyRewardMultiplierUseCase
{
    public bool IsDoubleRewardAvailable() => true;

    public Task<bool> Multiplayer(DailyRewardType type)
    {
        // The value 1, for example, is no member of the enum: it is logged and then answered with
        // false, as Normal is.
        if (!Enum.IsDefined(type)) OVL.Error("Unsupported reward type");
        return Task.FromResult(type == DailyRewardType.DoubledClaim && IsDoubleRewardAvailable());
    }
}
