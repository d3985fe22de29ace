using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>Offers a locked collection for coins.</summary>
public sealed class UIBuyingCollectionPopup : UIPopup
{
    [Field] private UIShowItemImage _categoryPicture = null!;
    [Field] private Text[] _priceInPremiumCurrency = [];
    [Field] private LocalisedLabel _titleLocalization = null!;
    [Field] private LocalisedLabel _descLocalization = null!;
    [Field] private LocalisedLabel _levelLocalization = null!;
    [Inject] private readonly IResourcesHandlerFactory _resourcesHandlersFactory = null!;
    [Inject] private readonly IPriceProvider _priceProvider = null!;
    [Inject] private readonly ILoadingScreenManager _loadingScreenManager = null!;

    private readonly ResourceHandlersCleaner _handlersCleaner = new();
    private readonly AsyncTrigger<bool> _wasBoughtTrigger = new();
    private IPlayableContentCollection? _collectionInfo;
    private bool _wasBought;

    public void Initialize(IPlayableContentCollection collection) => _collectionInfo = collection;

    /// <summary>Ends when the popup has closed, and tells whether the collection was bought.</summary>
    public Task<bool> OpenAsync()
    {
        var collection = _collectionInfo!;
        GalleryBuyingPopup.Opened.LogEvent(collection.Id);
        Async.Run(() => ShowCover(collection.Id));
        _titleLocalization.Term = LocalizationTermsHelper.GetCollectionTitleTerm(collection.Id);
        _descLocalization.Term = LocalizationTermsHelper.GetCollectionDescriptionTerm(collection.Id);
        // Nobody should think that it has to be paid for.
        _levelLocalization.SetParameter("LEVEL", $"{collection.RequiredLevel()}");
        foreach (var label in _priceInPremiumCurrency) label.Content = $"{_priceProvider.GetPrice(collection, isDiscounted: false)}";
        return Async.WaitFor(_wasBoughtTrigger);
    }

    public void OnBuyForPremiumCurrencyButton()
    {
        if (IsClosing) return;

        using var purchase = CreateUseCase<ICollectionInteractivePurchaseUseCase>();
        _wasBought = purchase.OpenCollectionPurchasePopup(_collectionInfo!);
        if (!_wasBought) return;

        // The menu may have refused to reload: then no loading screen comes to take the popup away.
        SetWaitForFaderToClose(_loadingScreenManager.IsActive);
        ClosePopup();
    }

    protected override void Initialize() { }

    protected override void OnBackButton() { }

    protected override void OnFullyClosed()
    {
        _handlersCleaner.CleanUpHandlers();
        if (_collectionInfo is not null) GalleryBuyingPopup.Closed.LogEvent(_collectionInfo.Id);
        _wasBoughtTrigger.Invoke(_wasBought);
    }

    private async Task ShowCover(string id)
    {
        try
        {
            if (await Async.WaitFor(_resourcesHandlersFactory.GetCover(id, _handlersCleaner)) is { } cover) _categoryPicture.ShowImage(cover);
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            OVL.Error(new Exception("An exception has been caught in promise! Id: " + id, exception));
        }
    }
}
