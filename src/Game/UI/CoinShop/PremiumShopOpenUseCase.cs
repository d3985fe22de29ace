using Orvane.BusinessLogic;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface IPremiumShopOpenUseCase : IDisposable
{
    /// <summary>Ends when the shop has closed.</summary>
    /// <param name="price">Of what the player could not buy: the shop tells how much is missing.</param>
    Task OpenPremiumShop(int price = 0);
}

[AutoRegisterUseCase]
public sealed class PremiumShopOpenUseCase : OrvaneUseCase, IPremiumShopOpenUseCase
{
    [Inject] private readonly IPopupsSpawn _popupsSpawn = null!;

    public Task OpenPremiumShop(int price)
    {
        var closed = new AsyncTrigger();
        using var coins = CreateUseCase<ICoinAmount>();
        var missing = price - coins.Amount;
        _popupsSpawn.PopupSystem.DisplayPopupOnDemand(PopupType.PremiumShopPopup, popup =>
        {
            if (missing > 0 && popup is PremiumShopPopup shop) shop.TellMissing(missing);
        }, closed.Invoke);
        return Async.WaitFor(closed);
    }
}
