/*
 * Charges the full price of a collection and then hands the giving over to the claim use case,
 * which records the collection and its arts as bought. Too few coins are an ordinary outcome here,
 * logged as information, and leave everything unchanged.
 */
using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Buys a collection with all its arts for coins; false when there are too few.</summary>
public interface IBuyCollection : IDisposable
{
    [LogEvent("PremiumCurrency", "GalleryBought", ["galleryID", "coins"])]
    OrvaneEventSource<string, int> OnCollectionBought { get; set; }

    bool Buy(IPlayableContentCollection collection);
}

/// <inheritdoc cref="IBuyCollection"/>
[AutoRegisterUseCase]
public class BuyCollection : Purchase, IBuyCollection
{
    public OrvaneEventSource<string, int> OnCollectionBought { get; set; } = new();

    public bool Buy(IPlayableContentCollection collection)
    {
        var price = _priceProvider.GetPrice(collection, isDiscounted: false);
        if (!TryPay(price, "GalleryBought"))
        {
            OVL.Info($"You dont have enough premium currency for buy {collection.Id} collection! Buy some coin in our shop");
            return false;
        }

        // Raised before the claim, so its listeners run while the collection is not yet recorded
        // as bought. The claim then raises its own event, with the source in place of the price.
        OnCollectionBought.Invoke(collection.Id, price);
        using var claim = CreateUseCase<IClaimCollection>();
        claim.Claim(collection, ClaimSource.Bought_For_Coins);
        return true;
    }
}
