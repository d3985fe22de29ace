using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Services;
using Events = Orvane.Services.Offers.CoinsButtonInGameplay;

namespace Orvane.ArtScene.Coins;

/// <summary>One offer of coins, from its button to the payment: a free coin, or the amount of the present stage for a video.</summary>
public sealed class Controller : OrvaneSceneObject
{
    private const string COINS_REWARD_FOR_VIDEO_STAGE_KEY = "COINS_REWARD_FOR_VIDEO_STAGE_KEY";
    private const string FREE_COINS_REWARD_ACQUIRED_KEY = "FreeCoinsRewardAcquired_KEY";
    private const string REWARD_VARIANT_AD_FIRST = "ad_first";
    private const int REWARD_TIME_TO_DISPLAY_BEFORE_AUTO_CLOSE = 60;
    private const int REWARD_TIME_BLINKING = 10;
    private const float VIDEO_AD_PROBABILITY_IN_REWARD = 0.8f;
    private const int COINS_FOR_FREE_REWARD = 1;
    private const int RewardTimespanAfterFreeCoin = 60;
    private const int RewardTimespanAfterVideoAd = 100;
    private const RewardedVideoAppContext Context = RewardedVideoAppContext.GameplayCoinsReward;

    [Field] private UIRewardCoins _ui = null!;
    [Inject] private readonly IRewardedVideoDisplay _rewardedDisplay = null!;
    [Inject] private readonly IAdNotDisplayedInfo _notDisplayedInfo = null!;
    [Inject] private readonly CoinOffersGameplayRewardPopupVariantConfig _config;
    [AutoDispose] private IAddCoins _addCoins = null!;
    private Action _onClosedCallback = null!;
    private bool _wasFreeRewardLast = true;
    private double autoCloseTime = double.PositiveInfinity;

    /// <summary>Seconds from the end of this offer to the next.</summary>
    public int GetCurrentTimespan => _wasFreeRewardLast ? RewardTimespanAfterFreeCoin : RewardTimespanAfterVideoAd;

    private bool IsAdFirst => _config.VariantName == REWARD_VARIANT_AD_FIRST;
    private Stages Stages => new(Preferences.GetInt(COINS_REWARD_FOR_VIDEO_STAGE_KEY), _config.Stages);

    private static bool FreeRewardAcquired
    {
        get => Preferences.GetInt(FREE_COINS_REWARD_ACQUIRED_KEY) != 0;
        set => Preferences.SetInt(FREE_COINS_REWARD_ACQUIRED_KEY, value ? 1 : 0);
    }

    public void Initialize(Action onClosedCallback)
    {
        (_onClosedCallback, _addCoins) = (onClosedCallback, CreateUseCase<IAddCoins>());
        _ui.OnRewardVideoButtonClicked += CreateHandler(() => Async.Run(ShowAd));
        _ui.OnRewardCloseButtonClicked += CreateHandler(ClosePopup);
    }

    public void TryDisplayReward(Vector2 position)
    {
        var isForVideo = FreeRewardAcquired && (_wasFreeRewardLast || BoolMethods.RandomBool(VIDEO_AD_PROBABILITY_IN_REWARD));
        _wasFreeRewardLast = !isForVideo;
        if (isForVideo && !_rewardedDisplay.IsRewardedVideoReady())
        {
            _notDisplayedInfo.TryLogEventAboutRewardedVideoIsNotReady(Context, 0);
            _onClosedCallback();
            return;
        }

        Events.Displayed.LogEvent(isForVideo);
        if (isForVideo) _notDisplayedInfo.LogEventAboutRewardedVideoIsReady(Context, 0);
        autoCloseTime = GameTime.Now + REWARD_TIME_TO_DISPLAY_BEFORE_AUTO_CLOSE + REWARD_TIME_BLINKING;
        _ui.ShowButton(new RewardShowButtonParams(
            ChooseActionOnRewardButton(isForVideo), !isForVideo, GetCurrentReward(isForVideo),
            REWARD_TIME_TO_DISPLAY_BEFORE_AUTO_CLOSE, REWARD_TIME_BLINKING, position));
    }

    public void HideButton()
    {
        autoCloseTime = double.PositiveInfinity;
        _ui.HideButton();
    }

    protected override void OnUpdate()
    {
        if (GameTime.Now >= autoCloseTime) AutoCloseButton();
    }

    private Action ChooseActionOnRewardButton(bool isForVideo) => isForVideo ? OnVideoRewardButtonClicked : OnFreeRewardButtonClicked;

    private int GetCurrentReward(bool isForVideo) => isForVideo ? Stages.GetSuitableCoinsRewardForCurrentStage() : COINS_FOR_FREE_REWARD;

    private void AutoCloseButton()
    {
        Events.Skipped.LogEvent(!_wasFreeRewardLast, true);
        HideButton();
        _onClosedCallback();
    }

    private void OnFreeRewardButtonClicked()
    {
        Events.Collected.LogEvent(false, COINS_FOR_FREE_REWARD);
        FreeRewardAcquired = true;
        HideButton();
        _addCoins.AddWithAnimation(COINS_FOR_FREE_REWARD, "FreeRewardInArtScene", new Vector3(_ui.CoinsSpawnPosition, 0), useDelay: true);
        _onClosedCallback();
    }

    private void OnVideoRewardButtonClicked()
    {
        HideButton();
        if (IsAdFirst) Async.Run(ShowAd);
        else ShowPopup(RewardButtonType.VideoButton);
    }

    private void ShowPopup(RewardButtonType buttonType)
    {
        Events.PopupDisplayed.LogEvent(true);
        _ui.ShowPopup(new RewardPopupShowParams(Stages, OnPopupClosedButtonClick, buttonType));
    }

    private async Task ShowAd()
    {
        Events.WatchButtonClicked.LogEvent();
        if (await Async.WaitFor(_rewardedDisplay.ShowRewardedVideoAsync(Context, 0)))
        {
            await OnVideoWatched();
            return;
        }

        Events.Skipped.LogEvent(true, false);
        ClosePopup();
        PersonalizedAdsExperimentsManager.Instance!.OnSkippedOffer();
    }

    private async Task OnVideoWatched()
    {
        if (IsAdFirst) ShowPopup(RewardButtonType.CloseButton);
        else _ui.ChangeRewardPopupButton(RewardButtonType.CloseButton);
        AddCollectedCoins();
        await Async.WaitFor(_ui.UpgradeStage());
        if (!IsAdFirst) ClosePopup();
    }

    private void AddCollectedCoins()
    {
        var (stages, amount) = (Stages, GetCurrentReward(isForVideo: true));
        _addCoins.AddWithAnimation(amount, "CoinsRewardForVideoInArtScene", new Vector3(_ui.CoinsSpawnPositionDialog, 0), useDelay: true);
        Events.Collected.LogEvent(true, amount);
        Preferences.SetInt(COINS_REWARD_FOR_VIDEO_STAGE_KEY, (stages.CurrentStage + 1) % stages.GetStagesCount());
    }

    private void OnPopupClosedButtonClick()
    {
        if (!IsAdFirst) Events.Skipped.LogEvent(true, false);
        Events.PopupClosedFromCancelButton.LogEvent();
        ClosePopup();
    }

    private void ClosePopup()
    {
        _ui.ClosePopup();
        _onClosedCallback();
    }
}
