using System.Numerics;
using Orvane.BusinessLogic;

namespace Orvane.ArtScene.ExpBonus;

public interface IExpBonusState
{
    bool IsEnabled { get; }
}

/// <summary>The life of a bonus: offered, claimed, extended, over. Its end is stored, so that it goes on in the next art.</summary>
public sealed class Controller : OrvaneObject, IExpBonusState
{
    private readonly ExpBonusRewardConfig _expBonusRewardConfig;
    private readonly IClock _clock;
    private readonly IView _view;
    private readonly IExtender _viewExtend;
    private readonly ITimerDisplay _viewDateHandler;
    [AutoDispose] private readonly IAnalyticsRewardSystemLogger _analyticsRewardSystemLogger;
    private readonly PrefsValue<DateTime> _startDate = new("ExpReward_StartDate", default);
    private readonly PrefsValue<DateTime> _endDate = new("ExpReward_EndDate", default);
    private readonly PrefsValue<bool> _timeLimitReached = new("ExpReward_TimeLimit", false);
    private CancellationTokenSource? _timerClaimed;
    private CancellationTokenSource? _notClaimedTimer;
    private bool _isOutOfFocus;

    public Controller(
        IClock clock, ExpBonusRewardConfig config, IView view, IExtender viewExtend, IClaimer viewClaimable, ITimerDisplay viewDateHandler,
        IAnalyticsRewardSystemLogger analyticsRewardSystemLogger)
    {
        (_clock, _expBonusRewardConfig, _analyticsRewardSystemLogger) = (clock, config, analyticsRewardSystemLogger);
        (_view, _viewExtend, _viewDateHandler) = (view, viewExtend, viewDateHandler);
        viewClaimable.OnClaimed += CreateHandler(ClaimBonus);
        viewClaimable.OnDeclined += CreateHandler(ForceFinish);
        viewExtend.OnExtended += CreateHandler(ExtendDuration);
        view.OnFocusInGameplay += CreateHandler<bool>(OnFocus);
        // While the machine sleeps or the window is minimised, no time passes in the game.
        GetDependency<IApplicationEvents>().OnApplicationFocused += CreateHandler(RefreshTimer);
    }

    public OrvaneEventSource OnClaimed { get; set; } = new();
    public OrvaneEventSource OnFinished { get; set; } = new();
    public bool IsEnabled { get; private set; }

    public DateTime GetEndDate() => _endDate.Value;

    /// <returns>Whether a bonus of an earlier art still runs.</returns>
    public bool CheckSavedState()
    {
        if (GetTimeLeft() > TimeSpan.Zero)
        {
            Begin();
            CheckTimeLimit();
            return true;
        }

        if (GetEndDate() > default(DateTime)) _analyticsRewardSystemLogger.LogFinished(GetEndDate());
        // One that was claimed while the clock was ahead would run when its hour comes round.
        if (GetEndDate() > _clock.UtcTime) (_startDate.Value, _endDate.Value) = (default, default);
        _timeLimitReached.Value = false;
        return false;
    }

    public void Grant(Vector2 touchPosition)
    {
        _view.StartView(touchPosition);
        SetGrantedTimeout();
        _analyticsRewardSystemLogger.LogGranted();
    }

    /// <summary>Ends it for this art; what is stored stays.</summary>
    public void ForceFinish()
    {
        CancelTimers();
        IsEnabled = false;
        _view.StopView();
        OnFinished.Invoke();
    }

    protected override void OnDispose()
    {
        CancelTimers();
        base.OnDispose();
    }

    private void CancelTimers()
    {
        Timers.Cancel(ref _timerClaimed);
        ClearGrantedTimeout();
    }

    private void SetGrantedTimeout() =>
        _notClaimedTimer = _clock.CallAfterTime(ForceFinish, TimeSpan.FromSeconds(_expBonusRewardConfig.GrantedTimeoutInSeconds));

    private void ClearGrantedTimeout() => Timers.Cancel(ref _notClaimedTimer);

    /// <summary>None where the claim lies more than an hour ahead: that comes from a clock that was changed.</summary>
    private TimeSpan GetTimeLeft() => _startDate.Value - _clock.UtcTime > TimeSpan.FromHours(1) ? TimeSpan.Zero : GetEndDate() - _clock.UtcTime;

    private void ClaimBonus()
    {
        var config = _expBonusRewardConfig;
        _startDate.Value = _clock.UtcTime;
        var minutes = config.BehaviourType == BehaviourType.RewardedOnly ? config.DurationOfSingleIteration : config.DurationOfFreeBonus;
        _endDate.Value = _startDate.Value.AddMinutes(minutes);
        _viewDateHandler.RefreshEndDate(GetEndDate());
        ClearGrantedTimeout();
        Begin();
    }

    private void Begin()
    {
        IsEnabled = true;
        RefreshTimer();
        OnClaimed.Invoke();
    }

    private void ExtendDuration()
    {
        if (_timeLimitReached.Value) return;

        // Beside an open popup the bonus may have run out: then it begins anew, as does its limit.
        if (GetTimeLeft() <= TimeSpan.Zero) _startDate.Value = _endDate.Value = _clock.UtcTime;
        _endDate.Value = GetEndDate().AddMinutes(_expBonusRewardConfig.DurationOfSingleIteration);
        _viewDateHandler.RefreshEndDate(GetEndDate());
        _analyticsRewardSystemLogger.LogExtendedEvent(GetEndDate());
        RefreshTimer();
        CheckTimeLimit();
    }

    private void CheckTimeLimit()
    {
        if (!_timeLimitReached.Value && (GetEndDate() - _startDate.Value).TotalMinutes < _expBonusRewardConfig.DurationLimit) return;

        _viewExtend.DisableExtending();
        _timeLimitReached.Value = true;
    }

    /// <summary>A bonus does not end behind one of its own popups, where the player may be about to extend it.</summary>
    private void OnFocus(bool hasFocus)
    {
        _isOutOfFocus = !hasFocus;
        RefreshTimer();
    }

    private void RefreshTimer()
    {
        if (!IsEnabled || _isOutOfFocus) return;

        Timers.Cancel(ref _timerClaimed);
        if (GetTimeLeft() is { Ticks: > 0 } left) _timerClaimed = _clock.CallAfterTime(RefreshTimer, left);
        else Finish();
    }

    private void Finish()
    {
        _analyticsRewardSystemLogger.LogFinished(GetEndDate());
        (_startDate.Value, _endDate.Value, _timeLimitReached.Value) = (default, default, false);
        ForceFinish();
    }
}

internal static class Timers
{
    public static void Cancel(ref CancellationTokenSource? timer)
    {
        timer?.Cancel();
        timer = null;
    }
}
