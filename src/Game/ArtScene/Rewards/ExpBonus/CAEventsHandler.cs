using Orvane.BusinessLogic;
using Events = Orvane.Services.Offers.ExpBonus;

namespace Orvane.ArtScene.ExpBonus;

public interface IAnalyticsRewardSystemLogger : IDisposable
{
    void LogGranted();
    void LogFinished(DateTime endDate);
    void LogExtendedEvent(DateTime endDate);
}

/// <summary>Reports the life of a bonus.</summary>
public sealed class CAEventsHandler : OrvaneObject, IAnalyticsRewardSystemLogger
{
    private readonly IClock _clock;
    private readonly PrefsValue<DateTime> _startDate = new("ExpRewardCA_StartDate", default);

    public CAEventsHandler(IClaimer claimer, IClock clock)
    {
        _clock = clock;
        claimer.OnClaimed += CreateHandler(() =>
        {
            _startDate.Value = clock.UtcTime;
            Events.Claimed.LogEvent();
        });
        claimer.OnDeclined += CreateHandler(() => Events.Declined.LogEvent());
    }

    private bool HasStarted => _startDate.Value > default(DateTime);
    private double MinutesSpent => (_clock.UtcTime - _startDate.Value).TotalMinutes;

    public void LogGranted() => Events.Granted.LogEvent();

    public void LogFinished(DateTime endDate)
    {
        if (!HasStarted) return;

        Events.Finished.LogEvent((endDate - _startDate.Value).TotalMinutes);
        _startDate.Value = default;
    }

    public void LogExtendedEvent(DateTime endDate)
    {
        if (HasStarted) Events.Extended.LogEvent(MinutesSpent, (endDate - _clock.UtcTime).TotalMinutes);
    }

    public void LogAdWatchedExtendedNotExecuted(DateTime endDate)
    {
        if (HasStarted) Events.AdWatchedExtendedNotExecuted.LogEvent(MinutesSpent, (endDate - _clock.UtcTime).TotalMinutes);
    }
}

/// <summary>Reports, when the art is left, how much of it was done with a bonus.</summary>
public sealed class CASessionHandler : OrvaneObject
{
    private readonly IExpContainer _expContainer;
    private readonly IClock _clock;
    private readonly IExpDataProvider _expDataProvider;
    private DateTime? _startDate;

    public CASessionHandler(IExpContainer expContainer, IClock clock, IExpDataProvider expDataProvider, Controller controller)
    {
        (_expContainer, _clock, _expDataProvider) = (expContainer, clock, expDataProvider);
        controller.OnClaimed += CreateHandler(() => _startDate ??= clock.UtcTime);
    }

    protected override void OnDispose()
    {
        if (_startDate is { } start)
        {
            var share = _expContainer.GetCurrentExp() / _expContainer.GetCurrentModifier() / Math.Max(_expDataProvider.GetBaseArtExpReward(false), 1);
            Events.SessionEnded.LogEvent((_clock.UtcTime - start).TotalMinutes, share * 100);
        }

        base.OnDispose();
    }
}

public interface IAnalyticsViewLogger
{
    void LogFirstPopupEvent();
    void LogPopupEvent();
    void LogRewardedClickedEvent();
}

public sealed class CAViewEventsHandler : IAnalyticsViewLogger
{
    public void LogFirstPopupEvent() => Events.PopupOpened.LogEvent("ClaimButton");
    public void LogPopupEvent() => Events.PopupOpened.LogEvent("TimerButton");
    public void LogRewardedClickedEvent() => Events.WatchButtonClicked.LogEvent();
}
