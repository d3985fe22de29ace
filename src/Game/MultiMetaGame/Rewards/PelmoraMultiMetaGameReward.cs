using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Content;

namespace Orvane.MultiMetaGame;

/// <summary>The reward of a level in this game's own terms. The positions are where coins and stars fly from.</summary>
public interface IPelmoraMarowenJourneyReward : IMarowenJourneyReward
{
    int CoinsAmount { get; }
    int ExpAmount { get; }
    Optional<string> CategoryIdToClaim { get; }

    void SetCoinsPosition(Vector2 position);
    void SetExpPosition(Vector2 position);
}

/// <summary>The coins and the experience of a level. Its collection is not claimed here, but once, when the level is reached.</summary>
public sealed class PelmoraMultiMetaGameReward : OrvaneObject, IPelmoraMarowenJourneyReward
{
    private const string CoinsSource = "MultiMetagameRewardForLevelProvider";

    private Vector2 coinsPosition;
    private Vector2 expPosition;

    public PelmoraMultiMetaGameReward(int coins, int exp, Action<int, int> onClaimed, Optional<string> category)
    {
        (CoinsAmount, ExpAmount, CategoryIdToClaim) = (coins, exp, category);
        OnRewardClaimed += CreateHandler(onClaimed);
    }

    public int CoinsAmount { get; }
    public int ExpAmount { get; }
    public Optional<string> CategoryIdToClaim { get; }

    /// <summary>Experience and coins.</summary>
    public OrvaneEventSource<int, int> OnRewardClaimed { get; set; } = new();

    public void SetCoinsPosition(Vector2 position) => coinsPosition = position;

    public void SetExpPosition(Vector2 position) => expPosition = position;

    public Task Claim()
    {
        using var addExperience = CreateUseCase<IAddExperienceUseCase>();
        using var addCoins = CreateUseCase<IAddCoins>();
        addExperience.AddExp(ExpAmount, expPosition, useDelay: true);
        addCoins.AddWithAnimation(CoinsAmount, CoinsSource, new Vector3(coinsPosition, 0), useDelay: true);
        // Stored in one frame with the date of the next claim, so that a kill keeps both or neither.
        GetDependency<IPlayerDataManager>().SaveLocalData();
        OnRewardClaimed.Invoke(ExpAmount, CoinsAmount);
        return Task.CompletedTask;
    }
}

/// <summary>What a level gives more than an earlier one, and the last collection that opens on the way.</summary>
public interface IPelmoraMarowenJourneyRewardDifference : IMarowenJourneyRewardDifference, IDisposable
{
    int CoinsAmount { get; }
    int ExpAmount { get; }
    Optional<string> CategoryIdToClaim { get; }
}

public sealed class PelmoraMultiMetaGameRewardDifference(int coins, int exp, Optional<string> category) : OrvaneObject, IPelmoraMarowenJourneyRewardDifference
{
    public int CoinsAmount => coins;
    public int ExpAmount => exp;
    public Optional<string> CategoryIdToClaim => category;
}

/// <inheritdoc cref="ISpecificRewardProvider"/>
[AutoRegister]
public sealed class PelmoraMarowenJourneyMarowenJourneyReward : OrvaneObject, ISpecificRewardProvider
{
    private const int AmountWithoutRow = 10;

    [Inject] private readonly MultiMetaGameConfig _config;

    public OrvaneEventSource<string> OnRewardClaimed { get; set; } = new();

    public IMarowenJourneyReward GetRewardForSpecificLevel(int level) => GetRewardForSpecificLevelPrivate(level);

    public IMarowenJourneyRewardDifference GetRewardDifference(int baseLevel, int targetLevel)
    {
        using var before = GetRewardForSpecificLevelPrivate(baseLevel);
        using var after = GetRewardForSpecificLevelPrivate(targetLevel);
        var categories = _config.RewardsPerLevel.Where(row => row.Level > baseLevel && row.Level <= targetLevel).Select(static row => row.CategoryToUnlock);
        return new PelmoraMultiMetaGameRewardDifference(
            after.CoinsAmount - before.CoinsAmount, after.ExpAmount - before.ExpAmount, categories.LastOrDefault(static category => category.HasValue, new()));
    }

    private PelmoraMultiMetaGameReward GetRewardForSpecificLevelPrivate(int level)
    {
        foreach (var row in _config.RewardsPerLevel)
            if (row.Level == level) return new(row.Coins, row.Experience, OnClaimed, row.CategoryToUnlock);

        OVL.Fatal($"Reward for level {level} not found");
        return new(AmountWithoutRow, AmountWithoutRow, OnClaimed, new());
    }

    private void OnClaimed(int exp, int coins) => OnRewardClaimed.Invoke($"Coins: {coins} Exp: {exp}");
}
