namespace Orvane.BusinessLogic;

public interface IRewardType
{
    bool IsRewardEqual(IRewardType other);
    IRewardType Times(int factor);
}

public sealed record CoinsRewardType(int Value) : IRewardType
{
    public bool IsRewardEqual(IRewardType other) => Equals(other);

    public IRewardType Times(int factor) => new CoinsRewardType(Value * factor);
}

public sealed record ExpRewardType(int Value) : IRewardType
{
    public bool IsRewardEqual(IRewardType other) => Equals(other);

    public IRewardType Times(int factor) => new ExpRewardType(Value * factor);
}

public sealed record ExpAndCoinsRewardType(CoinsRewardType CoinsRewardType, ExpRewardType ExpRewardType) : IRewardType
{
    public bool IsRewardEqual(IRewardType other) => Equals(other);

    public IRewardType Times(int factor) => new ExpAndCoinsRewardType(new(CoinsRewardType.Value * factor), new(ExpRewardType.Value * factor));
}
