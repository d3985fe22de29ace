using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Engine;

namespace Orvane.ArtScene.ExpBonus;

/// <summary>Decides when the bonus is offered: once a day, some minutes into an art, and never beside something else.</summary>
public sealed class Invoker : OrvaneObject
{
    private readonly IClueStatus _clueStatus;
    private readonly IClock _clock;
    private readonly ExpBonusRewardConfig _expBonusRewardConfig;
    private readonly Controller _controller;
    private readonly IGameEventHelper _gameEventHelper;
    private readonly List<IDisplayable> _otherDisplayableRewards = [];

    /// <summary>In local time.</summary>
    private readonly PrefsValue<DateTime> _nextRewardData = new("ExpReward_NextRewardDate", default);

    private DateTime _rewardDelay;
    private bool _isGranted;
    private bool _isClaimed;

    public Invoker(IClueStatus clueStatus, IClock clock, ExpBonusRewardConfig config, Controller controller, IGameEventHelper gameEventHelper)
    {
        _clueStatus = clueStatus;
        _clock = clock;
        _expBonusRewardConfig = config;
        _controller = controller;
        _gameEventHelper = gameEventHelper;
        controller.OnFinished += CreateHandler(OnFinished);
        controller.OnClaimed += CreateHandler(OnClaimed);
        if (_nextRewardData.Value == default) _nextRewardData.Value = clock.LocalTime;
        SetRewardDelay();
    }

    /// <summary>While the offer waits for its claim.</summary>
    public bool IsVisible => _isGranted && !_isClaimed;

    private bool HadTodaysReward =>
        _clock.LocalTime <= _nextRewardData.Value && _clock.LocalTime.IsWithin(TimeSpan.FromDays(1), of: _nextRewardData.Value);

    public bool IsReady() => _expBonusRewardConfig is { IsExpEnable: true, BehaviourType: not BehaviourType.None } && !_isGranted
        && !HadTodaysReward && _clock.UtcTime > _rewardDelay
        && !_otherDisplayableRewards.Exists(static other => other.IsVisible)
        && _clueStatus is { IsAvailableSoon: false, IsAvailable: false } && !_gameEventHelper.IsGameEventActive();

    public void Grant(Vector2 position)
    {
        _controller.Grant(position);
        _isGranted = true;
    }

    /// <summary>A bonus that still runs has counted on the day of its claim.</summary>
    public void CheckSavedState()
    {
        _isGranted = _controller.CheckSavedState();
        _controller.OnClaimed += CreateHandler(SetNextRewardDate);
    }

    public void AddDisplayable(IDisplayable displayable) => _otherDisplayableRewards.Add(displayable);

    private void OnClaimed() => _isClaimed = true;

    private void SetNextRewardDate() => _nextRewardData.Value = _clock.LocalTime.Date.AddDays(1);

    private void OnFinished()
    {
        SetRewardDelay();
        _isGranted = _isClaimed = false;
    }

    private void SetRewardDelay() =>
        _rewardDelay = _clock.UtcTime.AddMinutes(Chance.Shared.Range(_expBonusRewardConfig.TimeIntervalMinimum, _expBonusRewardConfig.TimeIntervalMaximum));
}
