using Orvane.Toolkit;

namespace Orvane.UI;

public interface IPremiumShopOpenUseCase : IDisposable
{
    /// <summary>Ends when the shop has closed.</summary>
    Task OpenPremiumShop();
}

[AutoRegisterUseCase]
public sealed class PremiumShopOpenUseCase : OrvaneUseCase, IPremiumShopOpenUseCase
{
    [Inject] private readonly IPopupsSpawn _popupsSpawn = null!;

    public Task OpenPremiumShop()
    {
        var closed = new AsyncTrigger();
        _popupsSpawn.PopupSystem.DisplayPopupOnDemand(PopupType.PremiumShopPopup, null, closed.Invoke);
        return Async.WaitFor(closed);
    }
}
