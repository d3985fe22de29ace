/*
 * Reports the player's current coin amount through a logged event, once for each call of Run.
 */
namespace Orvane.BusinessLogic;

/// <summary>Reports how many coins the player has.</summary>
public interface ICoinsAmountLog : IDisposable
{
    void Run();
}

/// <inheritdoc cref="ICoinsAmountLog"/>
[AutoRegisterUseCase]
public class CoinsAmountLog : OrvaneUseCase, ICoinsAmountLog
{
    [LogEvent("PremiumCurrency", "SessionStartAmount", ["amount"])]
    public OrvaneEventSource<int> OnAmountChecked { get; set; } = new();

    public void Run()
    {
        // Needed for a single reading, so it is disposed when Run ends.
        using var coins = CreateUseCase<ICoinAmount>();
        OnAmountChecked.Invoke(coins.Amount);
    }
}
