using Orvane.Bootstrap;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Services;
using Orvane.Social;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface ICollectionPurchaseConfirmationUseCase : IDisposable
{
    /// <summary>Offers the collection, and tells whether the player has bought it.</summary>
    Task<bool> ConfirmPurchaseAsync(IPlayableContentCollection collection);
}

public interface ICollectionInteractivePurchaseUseCase : IDisposable
{
    /// <summary>Buys the collection and shows it; without enough coins it opens the shop, and says no.</summary>
    bool OpenCollectionPurchasePopup(IPlayableContentCollection collection);
}

public interface IReloadMainSceneToCollectionUseCase : IDisposable
{
    void ReloadSceneToCollection(IPlayableContentCollection collection);
}

[AutoRegisterUseCase]
public sealed class CollectionPurchaseConfirmationUseCase : OrvaneUseCase, ICollectionPurchaseConfirmationUseCase
{
    [Inject] private readonly IPopupsSpawn _popupSpawn = null!;

    public async Task<bool> ConfirmPurchaseAsync(IPlayableContentCollection collection)
    {
        var popup = await Async.WaitFor(_popupSpawn.PopupSystem.SpawnOnDemandAsync<UIBuyingCollectionPopup>(PopupType.BuyingCollectionPopup));
        if (popup == null) return false;

        popup.Initialize(collection);
        return await Async.WaitFor(popup.OpenAsync());
    }
}

[AutoRegisterUseCase]
public sealed class CollectionInteractivePurchaseUseCase : OrvaneUseCase, ICollectionInteractivePurchaseUseCase
{
    public bool OpenCollectionPurchasePopup(IPlayableContentCollection collection)
    {
        using var buyCollection = CreateUseCase<IBuyCollection>();
        // A friend may have given it while its popup was open.
        var isOwned = collection.IsUnlocked();
        var wasBought = isOwned || buyCollection.Buy(collection);
        GalleryBuyingPopup.BuyButtonClicked.ForPremiumCurrency.LogEvent(collection.Id, wasBought);
        if (wasBought)
        {
            if (!isOwned) GetDependency<IGenerateCoupon>().Generate(CouponType.Collection, collection.Id);
            using var reload = CreateUseCase<IReloadMainSceneToCollectionUseCase>();
            reload.ReloadSceneToCollection(collection);
        }
        else
        {
            using var prices = CreateUseCase<IPriceProvider>();
            using var shop = CreateUseCase<IPremiumShopOpenUseCase>();
            shop.OpenPremiumShop(prices.GetPrice(collection, isDiscounted: false));
        }

        return wasBought;
    }
}

[AutoRegisterUseCase]
public sealed class ReloadMainSceneToCollectionUseCase : OrvaneUseCase, IReloadMainSceneToCollectionUseCase
{
    public void ReloadSceneToCollection(IPlayableContentCollection collection)
    {
        GetDependency<IOpenedCollectionPersistence>().SetCollection(collection);
        GetDependency<IMainSceneReloader>().RequestReload(allowReloadEvenIfPopupOpened: true);
    }
}
