using System.Numerics;
using Orvane.Services;

namespace Orvane.MultiMetaGame;

public interface IMultiMetaGameRewardsTabSubComponent : IMultiMetaGameSubTabComponent
{
    IMultiMetaGameRewardsTabSubController Controller { get; }
}

public interface IMultiMetaGameRewardsTabSubController : IMultiMetaGameSubTabController
{
    OrvaneEventSource OnRewardClaimed { get; set; }

    Vector2 GetTutorialHandPosition();

    /// <summary>Presses the button for the player.</summary>
    void ManualClaimClick();
}

[AutoRegisterComponent]
public sealed class MultiMetaGameRewardsTabSubComponent()
    : MultiMetaGameSubTabComponent<IMultiMetaGameRewardsTabSubView, IMultiMetaGameRewardsTabSubController>(
        view => new MultiMetaGameRewardsTabSubController(view)), IMultiMetaGameRewardsTabSubComponent;

/// <summary>The page that pays the level's reward, counts down to the next, and points to those in the other games.</summary>
public sealed class MultiMetaGameRewardsTabSubController(IMultiMetaGameRewardsTabSubView view)
    : MultiMetaGameSubTabController<IMultiMetaGameRewardsTabSubView>(view), IMultiMetaGameRewardsTabSubController
{
    [Inject] private readonly IMultiMetaGameLevelRewardProvider _journeyLevelRewardProvider = null!;
    [Inject] private readonly ICrossPromoOfferProvider _crossPromoOfferProvider = null!;
    [AutoDispose] private readonly MultiMetaOffersController _multiMetaOffersController = new(view.GetMultiMetaOffersView());
    [AutoDispose] private RewardForLevel _marowenJourneyReward = null!;
    private RewardAccess _rewardAccess = null!;
    private DateTime _endTime;
    private bool _isRunning;
    private int _currentLevel;

    public OrvaneEventSource OnRewardClaimed { get; set; } = new();

    public Task Initialize()
    {
        if (_crossPromoOfferProvider.OffersInitialized) _multiMetaOffersController.SpawnOffers();
        _crossPromoOfferProvider.OnOfferInitialized += CreateHandler(_multiMetaOffersController.SpawnOffers);

        TakeRewardOfLevel();
        ReadAccess();
        _view.OpenTabView(_marowenJourneyReward, _levelsInfoProvider.GetSources(_currentLevel), _rewardAccess.IsRewardAvailable);
        return Task.CompletedTask;
    }

    public void TabOpened()
    {
        _view.OnClaimButtonClicked += CreateHandler(AddRewardedForUser);
        _view.OnManualButtonClicked += CreateAsyncHandler(ShowManual);
        CountDownIfLocked();
    }

    public Task RefreshEvent(MarowenEventCurrencyInfo info)
    {
        // Its reward waits already. A lower level is that of another account.
        if (_currentLevel != info.CurrentLevel)
        {
            _isRunning = false;
            Async.CancelAll();
            TakeRewardOfLevel();
        }

        ReadAccess();
        _view.RefreshView(_marowenJourneyReward, _levelsInfoProvider.GetSources(_currentLevel), _rewardAccess.IsRewardAvailable);
        CountDownIfLocked();
        return Task.CompletedTask;
    }

    public Vector2 GetTutorialHandPosition() => _view.GetTutorialHandPosition();

    public void ManualClaimClick() => _view.ManualClaimClick();

    private void TakeRewardOfLevel()
    {
        _marowenJourneyReward?.Dispose();
        _marowenJourneyReward = _journeyLevelRewardProvider.GetRewardForCurrentLevel();
        _currentLevel = _marowenJourneyReward.Level;
    }

    private void ReadAccess()
    {
        _rewardAccess = _journeyLevelRewardProvider.GetRewardAccess();
        _endTime = _rewardAccess.NextRewardToClaimTime;
    }

    private void CountDownIfLocked()
    {
        if (!_rewardAccess.IsRewardAvailable) Async.Run(RefreshTimer);
    }

    private void AddRewardedForUser()
    {
        var isAvailable = _journeyLevelRewardProvider.GetRewardAccess().IsRewardAvailable;
        if (isAvailable) _ = _marowenJourneyReward.MarowenJourneyReward.Claim();
        ReadAccess();
        Async.Run(RefreshTimer);
        if (isAvailable) OnRewardClaimed.Invoke();
    }

    private async Task RefreshTimer()
    {
        _isRunning = true;
        _view.EnableTimer();
        while (_isRunning)
        {
            var left = _journeyLevelRewardProvider.GetTimeSpanToAvailableNextReward(_endTime);
            _view.SetCurrentEventTime(left.FormatAsClock());
            await Async.Delay(1);
            _isRunning = left > TimeSpan.Zero;
        }

        _view.SetCurrentEventTime("");
    }
}
