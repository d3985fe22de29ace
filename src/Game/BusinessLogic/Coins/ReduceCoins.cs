namespace Orvane.BusinessLogic;

/// <summary>Takes coins from the player, whether there are enough or not.</summary>
public interface IReduceCoins : IDisposable
{
    void Reduce(int amount);
    void Reduce(int amount, string source);
}

/// <inheritdoc cref="IReduceCoins"/>
[AutoRegisterUseCase]
public class ReduceCoins : OrvaneUseCase, IReduceCoins
{
    [Inject] private readonly IPremiumCurrencyTransactions _premiumCurrencyTransactions = null!;

    public void Reduce(int amount) => Reduce(amount, "ReduceCoins");

    public void Reduce(int amount, string source) => _premiumCurrencyTransactions.AddTransaction(-amount, source);
}
