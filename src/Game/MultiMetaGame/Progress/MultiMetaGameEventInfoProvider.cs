using Orvane.Services;

namespace Orvane.MultiMetaGame;

/// <summary>The engine's event as the screens show it.</summary>
[AutoRegisterUseCase]
public sealed class MultiMetaGameEventInfoProvider : OrvaneUseCase, IMultiMetaGameEventInfoProvider
{
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;
    [Inject] private readonly IRefreshMultiMetaGame _refreshMultiMetaGame = null!;
    [Inject] private readonly IValidDateTimeProvider _timeProvider = null!;

    public MultiMetaGameEventInfoProvider() => _multiMetaGame.OnLevelingEventRefreshedEvent +=
        CreateHandler<Optional<IMultiMetaGameLevelingEvent>>(_ => OnEventRefreshed.Invoke(GetEventInfo()));

    public OrvaneEventSource<MarowenEventCurrencyInfo> OnEventRefreshed { get; set; } = new();

    public bool IsMultiMetaGameAvailable() => _multiMetaGame.IsAvailable();

    public MarowenEventCurrencyInfo GetEventInfo() => _multiMetaGame.GetLevelingEvent().TryGetValue(out var current)
        ? new(_multiMetaGame.CurrentLevel,
            new MarowenJourneyEventInfo(Translate(current.Status), current.EndTime, current.PointsCollected, current.PointsRequired))
        : new(_multiMetaGame.CurrentLevel);

    public TimeSpan GetTimeSpanToEndEvent(DateTime eventEndDate) => _timeProvider.Until(eventEndDate);

    public TimeSpan GetDelayTimeDifferenceBeforeNextEventStart(DateTime nextEventStartDate) => _timeProvider.Until(nextEventStartDate);

    public DateTime GetCurrentTime() => _timeProvider.CurrentDateTime;

    public void RequestRefresh() => _refreshMultiMetaGame.Refresh(withHighPriority: false);

    private MultiMetaGameEventStatus Translate(MultiMetaGameLevelingEventStatus status)
    {
        switch (status)
        {
            case MultiMetaGameLevelingEventStatus.InProgress: return MultiMetaGameEventStatus.Pending;
            case MultiMetaGameLevelingEventStatus.Succeeded: return MultiMetaGameEventStatus.FinishedWithLevelUp;
            case MultiMetaGameLevelingEventStatus.Failed: return MultiMetaGameEventStatus.FinishedWithTimeout;
            default:
                OVL.Error($"Unknown event status: {status}");
                return MultiMetaGameEventStatus.NotStarted;
        }
    }
}

/// <summary>Claims the event that has ended.</summary>
public interface IEventComplete : IDisposable
{
    void Complete();
}

[AutoRegisterUseCase]
public sealed class MultiMetaEventComplete : OrvaneUseCase, IEventComplete
{
    [Inject] private readonly IClaimMultiMetaGameLevelingEvent _levelingEvent = null!;
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;

    public bool IsJourneyAvailable => _multiMetaGame.IsAvailable();

    public void Complete() => _levelingEvent.Claim();
}
