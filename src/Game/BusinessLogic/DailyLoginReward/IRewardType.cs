namespace Orvane.BusinessLogic;

public interface IRewardType
{
    bool IsRewardEqual(IRewardType other);
}

public sealed record CoinsRewardType(int Value) : IRewardType
{
    public bool IsRewardEqual(IRewardType other) => Equals(other);
}

public sealed record ExpRewardType(int Value) : IRewardType
{
    public bool IsRewardEqual(IRewardType other) => Equals(other);
}

public sealed record ExpAndCoinsRewardType(CoinsRewardType CoinsRewardType, ExpRewardType ExpRewardType) : IRewardType
{
    public bool IsRewardEqual(IRewardType other) => Equals(other);
}
