using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.MultiMetaGame;

public interface IMultiMetaGameLevelUpView : IJourneyPopupView
{
    Vector2 CoinPosition { get; }
    Vector2 ExpPosition { get; }

    /// <summary>The amounts count up from the base values, which are those of the level before.</summary>
    void Initialize(
        string collectionId, int levelRewardLevel, MultiMetaGameSources look, int exp, int coins, int baseExpValue, int baseCoinsValue,
        bool showCustomBackground);

    Task WaitForClaim();
}

[AutoRegisterPopupView(nameof(PopupType.MultiMetaGameLevelUpPopup))]
public sealed class MultiMetaGameLevelUpPopup : JourneyPopupView, IMultiMetaGameLevelUpView
{
    private const string LEVEL_UP_INFO = "MultiMetaGame/LEVEL_UP_INFO";
    private const string EVENT_CURRENT_LEVEL_KEY = LevelLabel.Term;
    private const string REWARDS_HAVE_BEEN_UPGRADED = "MultiMetaGame/LEVEL_UP_REWARDS_UPGRADED";
    private const string BONUS_GALLERY_GRANTED = "MultiMetaGame/LEVEL_UP_BONUS_GALLERY";
    private const float SecondsBeforeCounting = 0.5f;

    [Field] private LocalisedLabel _levelText = null!;
    [Field("levelUpInfo")] private Text _LevelUpInfo = null!;
    [Field] private RewardElement _expReward = null!;
    [Field] private Node _expTransform = null!;
    [Field] private RewardElement _coinReward = null!;
    [Field] private Node _coinTransform = null!;
    [Field] private Node _bonusGallerySection = null!;
    [Field] private Button _claimButton = null!;
    [Field] private Image _customImage = null!;
    [Field] private LocalisedLabel _additionalLevelInformation = null!;
    [Field] private Node _upgradeRewardsSection = null!;
    [Field] private MultiMetaGameHeaderView headerView = null!;
    [Field] private int _animationStep = 4;
    [Field] private float _animationTime = 0.3f;
    [Field] private float _animationTimeModifier = 0.2f;
    [Field] private float _showClaimButtonAnimationTime = 0.5f;
    [Field] private Vector3 _animationScale = new(1.1f);
    [Field] private UIShowItemImage _collectionImage = null!;
    [Field] private Text _collectionName = null!;
    [Field] private ConfettiAnimation confetti = null!;
    [Inject] private readonly IResourcesHandlerFactory _resourcesHandlersFactory = null!;
    private readonly ResourceHandlersCleaner _handlersCleaner = new();

    public Vector2 CoinPosition => PositionOf(_coinTransform);
    public Vector2 ExpPosition => PositionOf(_expTransform);

    public void Initialize(
        string collectionId, int levelRewardLevel, MultiMetaGameSources look, int exp, int coins, int baseExpValue, int baseCoinsValue,
        bool showCustomBackground)
    {
        _LevelUpInfo.Content = Translate(LEVEL_UP_INFO, levelRewardLevel);
        _customImage.Node.SetActive(showCustomBackground);
        _levelText.SetLevel(levelRewardLevel);
        _levelText.Term = EVENT_CURRENT_LEVEL_KEY;
        headerView.SetMultiMetaGameHeaderContent(look);
        ShowBase(_expReward, baseExpValue, exp);
        ShowBase(_coinReward, baseCoinsValue, coins);
        confetti.Initialize([look.TextColor, look.LeftLotusGradient, look.RightLotusGradient, look.LeftBackgroundGradient]);
        UsingObjectScope(confetti.StartAnimation);

        var hasGallery = collectionId.Length > 0;
        _additionalLevelInformation.Term = hasGallery ? BONUS_GALLERY_GRANTED : REWARDS_HAVE_BEEN_UPGRADED;
        _upgradeRewardsSection.SetActive(!hasGallery);
        _bonusGallerySection.SetActive(hasGallery);
        if (hasGallery) Async.Run(() => SetupBonusGallery(collectionId));
        // The button does not wait for counters that nobody sees.
        Async.Run(() => RunAnimationPopup(exp, coins, hasGallery ? 0 : exp - baseExpValue, hasGallery ? 0 : coins - baseCoinsValue));
    }

    public Task WaitForClaim() => WaitForPress(_claimButton);

    protected override void OnDispose()
    {
        base.OnDispose();
        _handlersCleaner.CleanUpHandlers();
    }

    private static void ShowBase(RewardElement element, int baseValue, int value)
    {
        element.SetRewardValue(baseValue, showRewardUpIcon: value > baseValue);
        if (value <= baseValue) element.Node.SetActive(false);
    }

    private async Task RunAnimationPopup(int exp, int coins, int expDifference, int coinsDifference)
    {
        if (expDifference >= 1)
        {
            await Async.Delay(SecondsBeforeCounting);
            await CountUp(_expReward, _expTransform, exp, expDifference);
        }

        if (coinsDifference >= 1) await CountUp(_coinReward, _coinTransform, coins, coinsDifference);
        _ = _claimButton.Node.TweenScale(1, _showClaimButtonAnimationTime).Ease(Easing.OutBack);
    }

    private async Task CountUp(RewardElement element, Node node, int value, int difference)
    {
        var pulse = _animationTime * _animationTimeModifier;
        for (var step = 1; step <= _animationStep; step++)
        {
            await Async.Delay(_animationTime);
            element.SetRewardValue(step < _animationStep ? element.GetRewardValue() + difference / _animationStep : value, showRewardUpIcon: true);
            _ = node.TweenScale(_animationScale, pulse).Ease(Easing.InOutQuart).Loop(2, Repeat.Yoyo);
        }

        await Async.Delay(2 * pulse);
    }

    private async Task SetupBonusGallery(string collectionId)
    {
        _collectionName.Content = Terms.Translate(LocalizationTermsHelper.GetCollectionTitleTerm(collectionId));
        try
        {
            if (await Async.WaitFor(_resourcesHandlersFactory.GetCover(collectionId, _handlersCleaner)) is { } cover) _collectionImage.ShowImage(cover);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            OVL.Warning($"The cover of {collectionId} stays empty: {error.Message}");
        }
    }
}
