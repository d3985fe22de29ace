/*
 * Sells single arts, or all arts of a collection at once, with the payment taken by the base
 * class. Each purchase asks for the price, pays, writes the ownership, refreshes the unlock state
 * and only then raises its event. A failed payment ends the purchase before anything is written or
 * reported.
 */
using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Buys arts for coins; false when there are too few. What the player owns already is charged again: do not offer it.</summary>
public interface IBuyArt : IDisposable
{
    [LogEvent("PremiumCurrency", "ArtBought", ["artID", "coins", "wasOnSale"])]
    OrvaneEventSource<string, int, bool> OnArtBought { get; set; }

    [LogEvent("PremiumCurrency", "AllArtsInCategoryBought", ["categoryID", "price"])]
    OrvaneEventSource<string, int> OnAllArtBought { get; set; }

    bool Buy(IPlayableContentItem item);

    /// <summary>At the discounted price of the collection.</summary>
    bool BuyAllArts(IPlayableContentCollection collection);
}

/// <inheritdoc cref="IBuyArt"/>
[AutoRegisterUseCase]
public class BuyArt : Purchase, IBuyArt
{
    [Inject] private readonly IDataModify _dataModify = null!;
    [Inject] private readonly IContentUnlockStateManager _unlockStates = null!;

    public OrvaneEventSource<string, int, bool> OnArtBought { get; set; } = new();
    public OrvaneEventSource<string, int> OnAllArtBought { get; set; } = new();

    public bool Buy(IPlayableContentItem item)
    {
        // Read once, so that the amount paid and the amount reported are the same.
        var price = _priceProvider.GetPrice(item);
        if (!TryPay(price, "ArtBought"))
        {
            OVL.Error($"Not enough premium currency to buy art: {item.Id}!");
            return false;
        }

        MarkAsBought(item);
        // The last value is wasOnSale; this path always reports false.
        OnArtBought.Invoke(item.Id, price, false);
        return true;
    }

    public bool BuyAllArts(IPlayableContentCollection collection)
    {
        var price = _priceProvider.GetPrice(collection, isDiscounted: true);
        if (!TryPay(price, "AllArtsInCollectionBought"))
        {
            OVL.Error($"Not enough premium currency to buy all art in collection: {collection.Id}!");
            return false;
        }

        // Goes through all items, also those owned before, and does not mark the collection itself
        // as bought; BuyCollection does that through the claim.
        foreach (var item in collection.Items) MarkAsBought(item);
        OnAllArtBought.Invoke(collection.Id, price);
        return true;
    }

    private void MarkAsBought(IPlayableContentItem item)
    {
        // The ownership is written first, so that the refresh of this art already finds it.
        _dataModify.Buy(item);
        _unlockStates.RefreshArt(item);
    }
}
