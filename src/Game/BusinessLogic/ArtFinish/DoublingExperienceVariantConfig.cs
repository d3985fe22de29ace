using Orvane.Engine;

namespace Orvane.BusinessLogic;

/// <summary>The offer to double the reward of a finished art.</summary>
public readonly struct DoublingExperienceVariantConfig(string variant, bool isAvailable, int minimumCoinsReward, int maximumCoinsReward)
    : IConfig
{
    public string Variant => variant;
    public bool IsAvailable => isAvailable;

    /// <summary>Drawn anew at each read.</summary>
    public int CoinsRewardValue => GetRandomRewardValue(minimumCoinsReward, maximumCoinsReward);

    public int GetRandomRewardValue(int minimum, int maximum) =>
        Chance.Shared.Range(Math.Min(minimum, maximum), Math.Max(minimum, maximum));
}
