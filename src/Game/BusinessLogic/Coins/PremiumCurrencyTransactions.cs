using Orvane.Content;
using Orvane.Services;

namespace Orvane.BusinessLogic;

/// <summary>The coins of the player: a ledger of what came in and went out. What is there is its sum.</summary>
public interface IPremiumCurrencyTransactions
{
    /// <summary>With the amount and where it came from.</summary>
    OrvaneEventSource<int, string> CurrencyEarned { get; set; }

    /// <summary>With the amount, which is negative, and what it was spent on.</summary>
    OrvaneEventSource<int, string> CurrencySpent { get; set; }

    /// <summary>With the new sum.</summary>
    OrvaneEventSource<int> OnCurrencyValueChanged { get; set; }

    int CurrencyAmount { get; }

    /// <param name="source">Names where the coins come from or go to, for reports.</param>
    void AddTransaction(int amount, string source, string? guid = null);
}

/// <inheritdoc cref="IPremiumCurrencyTransactions"/>
public class PremiumCurrencyTransactions : OrvaneObject, IPremiumCurrencyTransactions
{
    // Stored in players' records as it is.
    private const string START_TRANSACTION_GUID = "start-transation";

    [Inject] private readonly IDataAccess _dataAccess = null!;
    [Inject] private readonly IDataModify _dataModify = null!;
    private int? _calculatedCurrencyAmount;

    public PremiumCurrencyTransactions(int coinsOnStart)
    {
        GetDependency<ICloudStatus>().OnCloudDataChanged += CreateHandler(RecalculateCurrentCurrencyAmount);
        TryTransferInitialCoins(coinsOnStart);
    }

    [LogEvent("PremiumCurrency", "Earned", ["ammount", "source"])]
    public OrvaneEventSource<int, string> CurrencyEarned { get; set; } = new();

    [LogEvent("PremiumCurrency", "Spent", ["ammount", "source"])]
    public OrvaneEventSource<int, string> CurrencySpent { get; set; } = new();

    public OrvaneEventSource<int> OnCurrencyValueChanged { get; set; } = new();

    public int CurrencyAmount
    {
        get
        {
            if (_calculatedCurrencyAmount is null) RecalculateCurrentCurrencyAmount();
            return _calculatedCurrencyAmount!.Value;
        }
    }

    public void AddTransaction(int amount, string source, string? guid = null)
    {
        if (amount == 0)
        {
            OVL.Error("Adding transaction with 0 amount");
            return;
        }

        _dataModify.AddPremiumCurrencyTransaction(amount, guid);
        RecalculateCurrentCurrencyAmount();
        (amount < 1 ? CurrencySpent : CurrencyEarned).Invoke(amount, source);
    }

    private void TryTransferInitialCoins(int coinsOnStart)
    {
        // The name says the opposite of the answer: true means that there is none.
        if (!_dataAccess.TransactionExist(START_TRANSACTION_GUID)) return;

        _dataModify.AddPremiumCurrencyTransaction(coinsOnStart, START_TRANSACTION_GUID);
        RecalculateCurrentCurrencyAmount();
    }

    private void RecalculateCurrentCurrencyAmount()
    {
        // Too many coins must not end in an error: the record keeps them, and the game would never start again.
        var sum = _dataAccess.GetPremiumCurrencyTransactions().Sum(transaction => (long)transaction.Amount);
        var amount = (int)Math.Clamp(sum, int.MinValue, int.MaxValue);
        if (amount == _calculatedCurrencyAmount) return;

        _calculatedCurrencyAmount = amount;
        OnCurrencyValueChanged.Invoke(amount);
    }
}

[AutoRegister]
public class PremiumCurrencyTransactionsService : OrvaneService<PremiumCurrencyTransactions>
{
    public override Type[] Interfaces { get; } = [typeof(IPremiumCurrencyTransactions)];

    protected override void OnStart() => Service = new PremiumCurrencyTransactions(GetConfig<PremiumCurrencyConfig>().CoinsOnStart);
}
