namespace Orvane.BusinessLogic;

/// <summary>The player's coins, for those who only show them.</summary>
public interface ICoinAmount : IDisposable
{
    int Amount { get; }

    /// <summary>With the new amount.</summary>
    OrvaneEventSource<int> OnAmountChanged { get; set; }
}

/// <inheritdoc cref="ICoinAmount"/>
[AutoRegisterUseCase]
public class CoinAmountProvider : OrvaneUseCase, ICoinAmount
{
    [Inject] private readonly IPremiumCurrencyTransactions _premiumCurrencyTransactions = null!;

    public CoinAmountProvider() =>
        _premiumCurrencyTransactions.OnCurrencyValueChanged += CreateHandler<int>(amount => OnAmountChanged.Invoke(amount));

    public OrvaneEventSource<int> OnAmountChanged { get; set; } = new();

    public int Amount => _premiumCurrencyTransactions.CurrencyAmount;
}
