using Orvane.Engine.Json;

namespace Orvane.BusinessLogic;

public interface IWeeklyRewards
{
    /// <param name="index">0 is the first day.</param>
    IRewardType GetReward(int index);

    JsonArray ToJson();
}

/// <summary>One reward for each day of a week.</summary>
public sealed class WeeklyRewards : IWeeklyRewards, IEquatable<WeeklyRewards>
{
    public const int DaysOfWeek = 7;

    private readonly IRewardType[] rewards;

    public WeeklyRewards(IRewardType[] rewards)
    {
        if (rewards.Length != DaysOfWeek) throw new RewardsUnexpectedCountException(rewards.Length);

        this.rewards = rewards;
    }

    public WeeklyRewards(JsonArray json) : this([.. json.Select(Read)])
    {
    }

    public IRewardType GetReward(int index) => index is >= 0 and < DaysOfWeek
        ? rewards[index]
        : throw new ArgumentException($"Index: {index} is out of rewards scope, please use index between 0 and 6");

    public JsonArray ToJson()
    {
        var json = new JsonArray();
        foreach (var reward in rewards)
        {
            json.Add(reward switch
            {
                CoinsRewardType coins => new JsonObject { ["type"] = "coins", ["value"] = coins.Value },
                ExpRewardType exp => new JsonObject { ["type"] = "exp", ["value"] = exp.Value },
                ExpAndCoinsRewardType both => new JsonObject
                {
                    ["type"] = "expAndCoins",
                    ["coinsValue"] = both.CoinsRewardType.Value,
                    ["expValue"] = both.ExpRewardType.Value,
                },
                _ => throw new InvalidCastException("Unexpected type of reward"),
            });
        }

        return json;
    }

    public bool Equals(WeeklyRewards? other) =>
        other is not null && rewards.Zip(other.rewards).All(pair => pair.First.IsRewardEqual(pair.Second));

    public override bool Equals(object? obj) => Equals(obj as WeeklyRewards);

    public override int GetHashCode() => rewards.Aggregate(0, HashCode.Combine);

    private static IRewardType Read(JsonNode reward) => reward["type"].Value switch
    {
        "coins" => new CoinsRewardType(reward["value"].AsInt),
        "exp" => new ExpRewardType(reward["value"].AsInt),
        "expAndCoins" => new ExpAndCoinsRewardType(new(reward["coinsValue"].AsInt), new(reward["expValue"].AsInt)),
        var type => throw new UnexpectedRewardTypeException(type),
    };
}

public sealed class RewardsUnexpectedCountException(int count) : Exception($"Rewards count is {count} but should be 7");

public sealed class UnexpectedRewardTypeException(string type) : Exception($"Unexpected reward type: {type}")
{
    public UnexpectedRewardTypeException(Type type) : this(type.Name)
    {
    }
}
