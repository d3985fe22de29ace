using System.Globalization;
using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

public interface IMultiMetaGameRewardsTabSubView : IMultiMetaGameSubTabView
{
    OrvaneEventSource OnManualButtonClicked { get; set; }
    OrvaneEventSource OnClaimButtonClicked { get; set; }

    void OpenTabView(RewardForLevel reward, MultiMetaGameSources look, bool isRewardAvailable);
    void RefreshView(RewardForLevel reward, MultiMetaGameSources look, bool isRewardAvailable);

    /// <summary>An empty text ends the countdown, and the button works again.</summary>
    void SetCurrentEventTime(string? time);

    void EnableTimer();
    MultiMetaOffersView GetMultiMetaOffersView();
    Vector2 GetTutorialHandPosition();
    void ManualClaimClick();
}

public sealed class MultiMetaGameRewardsTabSubView : MultiMetaGameSubTabView, IMultiMetaGameRewardsTabSubView
{
    [Field] private MultiMetaGameHeaderView headerView = null!;
    [Field] private LocalisedLabel _levelUpText = null!;
    [Field] private MarowenRewardsWithTime _rewardsWithTime = null!;
    [Field] private MultiMetaOffersView _multiMetaOffersView = null!;
    [Field] private List<Node> _nonActiveObjects = [];

    public OrvaneEventSource OnManualButtonClicked { get; set; } = new();
    public OrvaneEventSource OnClaimButtonClicked { get; set; } = new();

    public void OpenTabView(RewardForLevel reward, MultiMetaGameSources look, bool isRewardAvailable)
    {
        foreach (var node in _nonActiveObjects) node.SetActive(false);
        _rewardsWithTime.OnClaimButtonClicked += CreateHandler(ClaimButtonClickedHandler);
        RefreshView(reward, look, isRewardAvailable);
        _levelUpText.Term = LevelLabel.Term;
        OnOpened(TransitionReason.ChangedTab);
    }

    public void RefreshView(RewardForLevel reward, MultiMetaGameSources look, bool isRewardAvailable)
    {
        _levelUpText.SetLevel(reward.Level);
        _rewardsWithTime.Initialize(reward.MarowenJourneyReward);
        headerView.SetMultiMetaGameHeaderContent(look);
        if (isRewardAvailable) SetCurrentEventTime("");
        else EnableTimer();
    }

    public void SetCurrentEventTime(string? time)
    {
        _rewardsWithTime.SetCurrentEventTime(time);
        if (string.IsNullOrEmpty(time)) _rewardsWithTime.EnableClaimButton();
    }

    public void EnableTimer() => _rewardsWithTime.DisableClaimButton();

    public MultiMetaOffersView GetMultiMetaOffersView() => _multiMetaOffersView;

    public Vector2 GetTutorialHandPosition() => _rewardsWithTime.GetTutorialHandPosition();

    public void ManualClaimClick() => _rewardsWithTime.ManualClaimClick();

    public void ManualButtonClickedHandler() => OnManualButtonClicked.Invoke();

    private void ClaimButtonClickedHandler() => OnClaimButtonClicked.Invoke();
}

/// <summary>A reward and its button, on which a countdown stands while it cannot be claimed.</summary>
public sealed class MarowenRewardsWithTime : OrvaneSceneObject
{
    private const string REWARD_AVAILABLE_IN_KEY = "MultiMetaGame/TAB_REWARDS_AVAILABLE_IN";

    [Field] private RewardSection _rewardSection = null!;
    [Field] private Text _timeText = null!;
    [Field] private List<Node> shownWhileAvailable = [];
    [Field] private List<Node> shownWhileWaiting = [];
    private IPelmoraMarowenJourneyReward _reward = null!;

    public OrvaneEventSource OnClaimButtonClicked { get; set; } = new();

    public void Initialize(IMarowenJourneyReward reward)
    {
        _reward = (IPelmoraMarowenJourneyReward)reward;
        _rewardSection.Fill(_reward.ExpAmount, _reward.CoinsAmount, lotusFlowers: 0);
        _rewardSection.EnableButton(useClaimAllButton: false);
    }

    public void SetCurrentEventTime(string? time) =>
        _timeText.Content = string.IsNullOrEmpty(time) ? "" : string.Format(CultureInfo.InvariantCulture, Terms.Translate(REWARD_AVAILABLE_IN_KEY), time);

    /// <summary>However often this is called, there is one wait, so one press claims once.</summary>
    public void EnableClaimButton()
    {
        SetAvailable(true);
        Async.Run(WaitForClaim);
    }

    public void DisableClaimButton() => SetAvailable(false);

    public Vector2 GetTutorialHandPosition() => _rewardSection.GetTutorialHandPosition();

    public void ManualClaimClick() => _rewardSection.ManualClaimClick();

    private void SetAvailable(bool isAvailable)
    {
        _rewardSection.InteractableButton(isAvailable);
        foreach (var node in shownWhileAvailable) node.SetActive(isAvailable);
        foreach (var node in shownWhileWaiting) node.SetActive(!isAvailable);
    }

    private async Task WaitForClaim()
    {
        await Async.WaitFor(_rewardSection.OnClaimClick());
        _reward.SetExpPosition(_rewardSection.ExpPosition);
        _reward.SetCoinsPosition(_rewardSection.CoinPosition);
        OnClaimButtonClicked.Invoke();
    }
}
