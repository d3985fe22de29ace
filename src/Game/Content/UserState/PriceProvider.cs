using Orvane.BusinessLogic;

namespace Orvane.Content;

/// <summary>Prices in coins.</summary>
public interface IPriceProvider : IDisposable
{
    int GetPrice(IPlayableContentItem item);

    /// <param name="isDiscounted">Less for a collection of which the player owns a part.</param>
    int GetPrice(IPlayableContentCollection collection, bool isDiscounted);
}

/// <inheritdoc cref="IPriceProvider"/>
[AutoRegisterUseCase]
public class PriceProvider : OrvaneUseCase, IPriceProvider
{
    private const int PriceGranulation = 5;

    [Inject] private readonly EconomyConfig _config;

    public int GetPrice(IPlayableContentItem item) => _config.CollectionItemPrice;

    public int GetPrice(IPlayableContentCollection collection, bool isDiscounted)
    {
        var count = collection.Items.Count();
        if (!isDiscounted || count == 0) return _config.CollectionPrice;

        var buyableCount = collection.Items.ThatAreBuyable().Count();
        var share = count == 1 ? 0 : (buyableCount - 1f) / (count - 1f);
        var price = _config.CollectionItemPrice + (int)(share * (_config.CollectionPrice - _config.CollectionItemPrice));
        // With nothing left to buy the sum would fall below the price of a single art, or below 0.
        return Math.Max(_config.CollectionItemPrice, Math.Min(_config.CollectionPrice, price.RoundWithGranulation(PriceGranulation)));
    }
}
