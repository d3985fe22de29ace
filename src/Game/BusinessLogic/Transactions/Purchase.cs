/*
 * Offers the payment step shared by BuyArt and BuyCollection, which ask for the price first and
 * give the goods only after true.
 */
using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>A use case that takes coins for something.</summary>
public abstract class Purchase : OrvaneUseCase
{
    [Inject] protected readonly IPriceProvider _priceProvider = null!;

    protected bool TryPay(int price, string source)
    {
        using var coins = CreateUseCase<ICoinAmount>();
        // Having exactly the price is enough: 100 coins pay for 100. On false nothing has been
        // taken.
        if (coins.Amount < price) return false;

        using var reduceCoins = CreateUseCase<IReduceCoins>();
        reduceCoins.Reduce(price, source);
        return true;
    }
}
