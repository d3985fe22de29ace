using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>Offers all arts of a collection that cost coins, together and for less.</summary>
public sealed class UIBuyingAllLockedArtsPopup : UIPopup
{
    [Field] private UIShowItemImage _mainArtPicture = null!;
    [Field] private UIShowItemImage[] _otherArtPictures = [];
    [Field] private Text _priceInPremiumCurrency = null!;
    [Field] private LocalisedLabel _titleText = null!;
    [Field] private Text _priceToSaveText = null!;
    [Field] private Node _saveInfoHolder = null!;
    [Inject] private readonly IPriceProvider _priceProvider = null!;

    [AutoDispose] private PopupPreviews _previews = null!;
    private IPlayableContentCollection _collectionInfo = null!;

    public void Initialize(IPlayableContentCollection collection)
    {
        _collectionInfo = collection;
        var boughtableArts = collection.Items.ThatAreBuyable().ToList();
        BuyingAllLockedArtsPopup.Opened.LogEvent(collection.Id);
        Terms.LanguageChanged += OnLanguageChanged;
        OnLanguageChanged();

        if (boughtableArts is [var first, ..]) Show(first, _mainArtPicture);
        IEnumerable<IPlayableContentItem> others = boughtableArts.Count > 3 ? boughtableArts : collection.Items;
        foreach (var (art, picture) in others.Skip(1).Zip(_otherArtPictures)) Show(art, picture);

        var price = _priceProvider.GetPrice(collection, isDiscounted: true);
        var saving = boughtableArts.Sum(_priceProvider.GetPrice) - price;
        _priceInPremiumCurrency.Content = $"{price}";
        _priceToSaveText.Content = $"{saving}";
        _saveInfoHolder.SetActive(saving > 0);
    }

    public void OnLanguageChanged()
    {
        GetDependency<LocalizationGlobalParameters>().CollectionTitle = LocalizationHelper.GetCategoryTitleTranslation(_collectionInfo);
        _titleText.Localise();
    }

    public void OnBuyForPremiumCurrencyButton()
    {
        if (IsClosing) return;

        using var buyArt = CreateUseCase<IBuyArt>();
        var haveEnoughCoins = buyArt.BuyAllArts(_collectionInfo);
        if (haveEnoughCoins) ClosePopup();
        else
        {
            using var prices = CreateUseCase<IPriceProvider>();
            using var shop = CreateUseCase<IPremiumShopOpenUseCase>();
            shop.OpenPremiumShop(prices.GetPrice(_collectionInfo, isDiscounted: true));
        }

        BuyingAllLockedArtsPopup.BuyButtonClicked.LogEvent(_collectionInfo.Id, haveEnoughCoins);
    }

    protected override void Initialize() => _previews = new PopupPreviews();

    protected override void OnBackButton() { }

    protected override void OnFullyClosed() { }

    protected override void OnDispose()
    {
        Terms.LanguageChanged -= OnLanguageChanged;
        base.OnDispose();
    }

    private void Show(IPlayableContentItem art, UIShowItemImage picture) =>
        _previews.Show(art, asFinished: false, picture.Image, onShown: picture.ShowImage);
}
