using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

public enum PremiumShopItemType
{
    VideoAd = 2,
}

public enum PremiumShopItemDiscountType
{
    Percentage = 0,
    BestOffer = 1,
    None = 2,
}

public sealed class PremiumShopItemInfo
{
    [Field] public PremiumShopItemType premiumShopItemType;
    [Field] public Color frameColor = new(0, 1, 0);
    [Field] public Color buttonColor = new(0, 1, 0);
    [Field] public PremiumShopItemDiscountType discoutType;
    public int ammount;

    /// <summary>In percent.</summary>
    public int discout;

    public void SetData(int amount, int bonus) => (ammount, discout) = (amount, bonus);
}

/// <summary>Coins for a film.</summary>
public sealed class PremiumShopItem : OrvaneSceneObject
{
    private const float RefreshSeconds = 2;
    private const float PauseAfterVideo = 0.3f;

    [Field] private List<Image> _imagesWithFrameColor = [];
    [Field] private List<Image> _imagesWithButtonColor = [];
    [Field] private Text _discountValue = null!;
    [Field] private Node _videoAdHolder = null!;
    [Field] private Node _discountBadge = null!;
    [Field] private Node _bestOfferDiscount = null!;
    [Field] private UIButtonWithMultipleGraphicsController _buttonController = null!;
    [Field] private Node _videoButtonShinningEffectHolder = null!;
    [Inject] private readonly IRewardedVideoDisplay _rewardedAds = null!;

    private PremiumShopItemInfo _info = null!;
    private Action _hideShopAction = null!;
    private Action _onBuyButtonClicked = null!;

    private bool IsVideoReady => _info.premiumShopItemType == PremiumShopItemType.VideoAd && _rewardedAds.IsRewardedVideoReady();

    public void Initialize(PremiumShopItemInfo info, Action onBuyButtonClicked, Action hideShopAction)
    {
        Initialize();
        (_info, _onBuyButtonClicked, _hideShopAction) = (info, onBuyButtonClicked, hideShopAction);
        DisableProps();
        SetupVisual();
    }

    public void DisableProps()
    {
        _discountBadge.SetActive(false);
        _bestOfferDiscount.SetActive(false);
    }

    public void SetupVisual()
    {
        if (_info.premiumShopItemType == PremiumShopItemType.VideoAd)
        {
            GetDependency<LocalizationGlobalParameters>().CoinsForVideoAd = _info.ammount;
            Async.Run(TryRefreshVideoAdButton);
        }
        else OVL.Error("Not supported premium shop item type!");

        _videoAdHolder.SetActive(_info.premiumShopItemType == PremiumShopItemType.VideoAd);
        _bestOfferDiscount.SetActive(_info.discoutType == PremiumShopItemDiscountType.BestOffer);
        if (_info.discoutType != PremiumShopItemDiscountType.None) DisplayDiscountBadge();
        foreach (var image in _imagesWithFrameColor) image.Color = _info.frameColor;
        foreach (var image in _imagesWithButtonColor) image.Color = _info.buttonColor;
    }

    public void DisplayDiscountBadge()
    {
        _discountBadge.SetActive(true);
        _discountValue.Content = $"+{_info.discout}%";
    }

    public async Task TryRefreshVideoAdButton()
    {
        while (true)
        {
            RefreshVideoAdButton();
            await Async.Delay(RefreshSeconds);
        }
    }

    public void RefreshVideoAdButton() => _videoButtonShinningEffectHolder.SetActive(_buttonController.Interactable = IsVideoReady);

    public void OnButton()
    {
        _onBuyButtonClicked();
        if (IsVideoReady) Async.Run(WatchVideo);
    }

    /// <summary>Waits for nothing through this object: coins that are earned come even if the shop has gone.</summary>
    private async Task WatchVideo()
    {
        var source = _buttonController.Position;
        if (await _rewardedAds.ShowRewardedVideoAsync(RewardedVideoAppContext.PremiumShop, 0))
        {
            await Waits.Time(TimeSpan.FromSeconds(PauseAfterVideo));
            using var addCoins = CreateUseCase<IAddCoins>();
            addCoins.AddWithAnimation(_info.ammount, "ShopVideoAd", source, useDelay: true);
            PremiumCurrency.VideoForCoinsWatched.LogEvent(_info.ammount);
            if (this != null) _hideShopAction();
        }
        else OVL.Debug("Video was not fully watched");

        if (this != null) RefreshVideoAdButton();
    }
}
